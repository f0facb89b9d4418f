/*
 * Flies the drill across the field, mirrors its way at the edges and reports each counted wall
 * through onWall. While DrillWalls says that it drills, UpdateMove() also sweeps each step for
 * fish and gathers them for takeMet(). After that it spins on towards its last wall, flies a
 * little further and comes to rest. Launch() resets the state of a flight, and onDisable() drops
 * its tweens and callbacks.
 */
#include "games/fish/brindor2/weapons/drill.h"

#include "games/fish/brindor2/rules/own_sounds.h"

REGISTER_COMPONENT(BD2::BD2_Bullet_Drill)

namespace BD2 {

// The first counter runs down to -1, not 0, so the wall count of five is told twice. Ten walls
// give 9, 8, 7, 6, 5, 5, 4, 3, 2, 1, 0; with fewer than five the first counter starts below zero
// and is skipped.
std::optional<DrillWalls::Hit> DrillWalls::next() {
  if (m_iCanHitTimes >= 0) {
    if (--m_iCanHitTimes > 0) return Hit{DRILL, DEF_DIE_HIT_TIMES + m_iCanHitTimes};
    return Hit{DRILL_GOING_EXPLO, DEF_DIE_HIT_TIMES};
  }
  if (--m_iDieHitTimes < 0) return {};
  return Hit{m_iDieHitTimes == 0 ? DRILL_EXPLO : DRILL_GOING_EXPLO, m_iDieHitTimes};
}

constexpr float DEF_DIE_ROTATE_INTERVAL = 0.2f;

void BD2_Bullet_Drill::Launch(Vec2 way, int32_t times) {
  constexpr float DEF_SPEED = 1000, kLongestFlight = 60;
  m_walls = DrillWalls(times);
  m_way = unit(way) * DEF_SPEED;
  m_met.clear();
  m_turn = 0;
  // Starts full, so the first turn comes in the same update as the wall that ends the drilling,
  // not 0.2 seconds later.
  m_sinceTurn = DEF_DIE_ROTATE_INTERVAL;
  m_rests = false;
  m_aniToExplo->setActive(false);
  object().setAngles({0, 0, UpAngle(m_way)});
  if (isLocalPlayer()) m_hum.Play(*stage().sound, OwnSfx::DRILL_FLY, Channel::BonusLoop);
  tween::call(this, kLongestFlight, onLost);
  Move();
}

// Compares with == because UpdateMove() has clamped the position to exactly these edges. In a
// corner the bottom or top edge wins: at (-568, -320) with a heading of -30 the turn is -30 + 90 =
// 60, where the left edge would give 30.
int32_t BD2_Bullet_Drill::TurnAt(Vec2 at, Vec2 edges, float heading) {
  const float z = std::remainder(heading, 360.f);
  if (at.y == -edges.y) return int32_t(z == 180 ? 0 : z > 0 ? 90 - z : z + 90);
  if (at.y == edges.y) return int32_t(z == 0 ? 0 : z > 0 ? 90 - z : z + 90);
  if (at.x == edges.x) return int32_t(z == -90 ? 0 : z > -90 ? -z : -180 - z);
  return int32_t(z == 90 ? 0 : z < 90 ? -z : 180 - z);
}

void BD2_Bullet_Drill::UpdateMove(float deltaTime) {
  if (m_rests) return;
  const Vec2 step = m_way * deltaTime, bound = m_FishSystem->field().half;
  Vec2 at = position() + step;
  const Vec2 before = m_way;
  if (std::abs(at.x) > bound.x && at.x * m_way.x > 0) m_way.x *= -1;
  if (std::abs(at.y) > bound.y && at.y * m_way.y > 0) m_way.y *= -1;
  at = {std::clamp(at.x, -bound.x, bound.x), std::clamp(at.y, -bound.y, bound.y)};
  // Must come before setPos(), as the sweep starts at the old position, and before hitWall(), so
  // that fish of this step belong to the stretch that ends there.
  if (m_walls.drills()) drillOn(step);
  object().setPos(vec3(at));
  if (m_way != before) hitWall();
  if (m_walls.drills() || (m_sinceTurn += deltaTime) < DEF_DIE_ROTATE_INTERVAL) return;
  m_sinceTurn = 0;
  object().setAngles(object().angles() + Vec3{0, 0, float(m_turn)});
}

void BD2_Bullet_Drill::drillOn(Vec2 step) {
  constexpr float kRadius = 34;
  for (const int16_t sid : m_FishSystem->fishOnTheWay(position(), kRadius, step, Rank::Bonus)) {
    // A fish is hit once per stretch; takeMet() empties the set, after which it can be hit again.
    if (!m_met.insert(sid).second) continue;
    stage().effects->Create("drill_hit", position(), 0, 1);
    m_FishSystem->HitFish(DRILL, {sid});
  }
}

void BD2_Bullet_Drill::hitWall() {
  constexpr auto SHAKE_LIGHTLY = BD2Plus_CameraManager::ENUM_SHAKE_TYPE(5);  // only this game's scene has it
  constexpr float kFliesOn = 0.3f;
  stage().camera->Shake(SHAKE_LIGHTLY);
  if (isLocalPlayer()) stage().sound->PlaySFX(OwnSfx::DRILL_WALL);
  const std::optional<DrillWalls::Hit> hit = m_walls.next();
  if (!hit) return;
  if (hit->phase == DRILL) {
    object().setAngles({0, 0, UpAngle(m_way)});
  } else {
    m_aniToExplo->setActive(true);
    m_turn = TurnAt(position(), m_FishSystem->field().half, UpAngle(m_way));
    if (isLocalPlayer() && hit->wallsLeft == DrillWalls::DEF_DIE_HIT_TIMES)
      m_hum.Play(*stage().sound, OwnSfx::DRILL_ALARM, Channel::BonusLoop);
  }
  if (onWall) onWall(*hit);
  if (hit->phase == DRILL_EXPLO) tween::call(this, kFliesOn, {this, &BD2_Bullet_Drill::comeToRest});
}

void BD2_Bullet_Drill::comeToRest() {
  m_rests = true;
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  // Phase and count are the same as at the last wall; isOver alone tells the two reports apart.
  if (onWall) onWall({DRILL_EXPLO, 0, true});
}

std::vector<int16_t> BD2_Bullet_Drill::takeMet() {
  const std::set<int16_t> met = std::exchange(m_met, {});
  return {met.begin(), met.end()};
}

void BD2_Bullet_Drill::showExplo() {
  stage().effects->Create("bomb_blast", position());
  if (isLocalPlayer()) stage().sound->PlaySFX(Sfx::SFX_BONUS_TORPEDO_EXPLOSION);
  enter(RELEASE);
}

void BD2_Bullet_Drill::onDisable() {
  tween::killOn(this);
  m_hum.Stop();
  onWall = {};
  onLost = {};
}

}  // namespace BD2
