#include "games/fish/brindor2/weapons/drill.h"

#include "games/fish/brindor2/rules/own_sounds.h"

REGISTER_COMPONENT(BD2::BD2_Bullet_Drill)

namespace BD2 {

std::optional<DrillWalls::Hit> DrillWalls::next() {
  if (m_iCanHitTimes >= 0) {
    if (--m_iCanHitTimes > 0) return Hit{DRILL, DEF_DIE_HIT_TIMES + m_iCanHitTimes};
    return Hit{DRILL_GOING_EXPLO, DEF_DIE_HIT_TIMES};
  }
  if (--m_iDieHitTimes < 0) return {};
  return Hit{m_iDieHitTimes == 0 ? DRILL_EXPLO : DRILL_GOING_EXPLO, m_iDieHitTimes};
}

void BD2_Bullet_Drill::Launch(Vec2 way, int32_t times) {
  constexpr float DEF_SPEED = 1000;
  m_walls = DrillWalls(times);
  m_way = unit(way) * DEF_SPEED;
  m_met.clear();
  m_told.clear();
  m_spin = 0;
  m_rests = false;
  m_aniToExplo->setActive(false);
  object().setAngles({0, 0, UpAngle(m_way)});
  m_hum.Play(*stage().sound, OwnSfx::DRILL_FLY, Channel::BonusLoop, OffsetOf(isLocalPlayer()));
  Move();
}

void BD2_Bullet_Drill::UpdateMove(float deltaTime) {
  if (m_rests) return;
  const Vec2 step = m_way * deltaTime, bound = m_FishSystem->field().half;
  Vec2 at = position() + step;
  const Vec2 before = m_way;
  if (std::abs(at.x) > bound.x && at.x * m_way.x > 0) m_way.x *= -1;
  if (std::abs(at.y) > bound.y && at.y * m_way.y > 0) m_way.y *= -1;
  at = {std::clamp(at.x, -bound.x, bound.x), std::clamp(at.y, -bound.y, bound.y)};
  if (m_walls.drills()) drillOn(step);
  object().setPos(vec3(at));
  if (!m_walls.drills()) object().setAngles(object().angles() + Vec3{0, 0, m_spin * deltaTime});
  if (m_way != before) hitWall();
}

void BD2_Bullet_Drill::drillOn(Vec2 step) {
  constexpr float kRadius = 34;
  for (const int16_t sid : m_FishSystem->fishOnTheWay(position(), kRadius, step, Rank::Bonus)) {
    if (m_told.contains(sid) || !m_met.insert(sid).second) continue;
    stage().effects->Create("drill_hit", position(), 0, 1);
    m_FishSystem->HitFish(DRILL, {sid});
  }
}

void BD2_Bullet_Drill::hitWall() {
  constexpr float kSpins = 900, kLastWait = 0.3f;
  const std::optional<DrillWalls::Hit> hit = m_walls.next();
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  stage().sound->PlaySFX(OwnSfx::DRILL_WALL, OffsetOf(isLocalPlayer()));
  object().setAngles({0, 0, UpAngle(m_way)});
  if (!hit) return;
  if (hit->phase != DRILL) {
    m_aniToExplo->setActive(true);
    m_spin = kSpins;
    if (hit->wallsLeft == DrillWalls::DEF_DIE_HIT_TIMES)
      m_hum.Play(*stage().sound, OwnSfx::DRILL_ALARM, Channel::BonusLoop, OffsetOf(isLocalPlayer()));
  }
  if (onWall) onWall(*hit);
  if (hit->phase != DRILL_EXPLO) return;
  m_rests = true;
  tween::call(this, kLastWait, {this, [this] {
                                  if (onWall) onWall({DRILL_EXPLO, 0, true});
                                }});
}

std::vector<int16_t> BD2_Bullet_Drill::takeMet() {
  std::vector<int16_t> met(m_met.begin(), m_met.end());
  m_told.insert(met.begin(), met.end());
  m_met.clear();
  return met;
}

void BD2_Bullet_Drill::showExplo() {
  stage().effects->Create("bomb_blast", position());
  stage().sound->PlaySFX(Sfx::SFX_BONUS_TORPEDO_EXPLOSION, OffsetOf(isLocalPlayer()));
  enter(RELEASE);
}

void BD2_Bullet_Drill::onDisable() {
  tween::killOn(this);
  m_hum.Stop();
  onWall = {};
}

}  // namespace BD2
