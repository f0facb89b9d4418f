/*
 * Takes a bullet through its states and tells its owner, by the callbacks handed over in
 * Initialize(), of a hit, of a flight that has lasted too long, and of its release. Move() starts
 * it; while the state is MOVE, either the fixed step or the frame advances it. Explode() leads
 * through EXPLOSION to RELEASE, where it is given up for recycling.
 */
#include "games/fish/common/forts/bullets.h"

REGISTER_COMPONENT(fish::SimpleBullet)
REGISTER_COMPONENT(fish::FlameBullet)
REGISTER_COMPONENT(fish::FocusedBullet)

namespace fish {

void BulletBase::Initialize(int32_t bulletCode, bool isLocal, Reports reports) {
  m_BulletCode = bulletCode;
  m_isLocalPlayer = isLocal;
  bet = 0;
  m_reports = std::move(reports);
  m_State = NONE;
}

// The hooks are chosen by the argument and not by m_State, as a hook may enter the next state from
// inside: after OnExplosion() has entered RELEASE, the outer call must not release again.
void BulletBase::enter(ENUM_BULLET_STATE state) {
  m_State = state;
  if (state == MOVE) OnMove();
  if (state == EXPLOSION) OnExplosion();
  if (state == RELEASE) OnRelease();
}

void BulletBase::onFixed() {
  if (m_State == MOVE && !m_MovesEachFrame) UpdateMove(Clock::fixedDt);
}

void BulletBase::onUpdate() {
  if (m_State == MOVE && m_MovesEachFrame) UpdateMove(Clock::dt());
}

bool SimpleBullet::Moving(float deltaTime) {
  const float step = deltaTime * m_speed;
  const Vec2 before = heading(), next = position() + before * step, bounds = m_FishSystem->field().half;
  // Only outwards: on a wide screen a shot may begin beyond the edge.
  const auto turned = [](float way, float at, float bound) {
    return std::abs(at) > bound && way * at > 0 ? -way : way;
  };
  const Vec2 way{turned(before.x, next.x, bounds.x), turned(before.y, next.y, bounds.y)};
  // Starts from the old position, so a step across the edge is not taken: at 635 of 640, a step of
  // 10 to the right ends at 625.
  object().setPos(vec3(position() + way * step));
  if (way != before) {
    object().setAngles({0, 0, UpAngle(way)});
    ++m_boundTimes;
  }
  return m_boundTimes <= MAX_BOUND_TIMES;
}

void SimpleBullet::UpdateMove(float deltaTime) {
  if (!Moving(deltaTime)) {
    enter(NONE);
    return m_reports.error(*this);
  }
  std::vector<FishHit> hits = m_FishSystem->Cast(position(), 0, heading() * m_rayDistance);
  std::erase_if(hits, [this](const FishHit& hit) { return !m_FishSystem->canBeHit(*hit.fish, BulletCode()); });
  if (hits.empty()) return;
  // Set before the report, since the receiver may call Explode() from inside it, and the net opens
  // at this point.
  m_hitPos = position() + heading() * (m_ExplodesAtTheFish ? hits.front().distance : m_rayDistance);
  m_reports.hit(*this, {int16_t(hits.front().fish->identifier()->SID)});
}

void SimpleBullet::OnExplosion() {
  showHit(m_hitPos);
  enter(RELEASE);
}

void SimpleBullet::showHit(Vec2 point) {
  if (m_AlwaysShowsHits || !stage().data->isLowQuality()) stage().effects->CreateNetEffect(point, isLocalPlayer());
}

void FocusedBullet::OnMove() {
  // Emptied at once, so that a reused bullet does not bring along the fish of an earlier shot.
  const Ref<FishBase> fish = std::exchange(m_Focused, {});
  if (!fish || !fish->isSpawned()) return Explode();
  m_reports.hit(*this, {int16_t(fish->Info().SID)});
}

}  // namespace fish
