/*
 * Turns a fort's barrel, fires bullets from it and times the pause between shots. Here both forms
 * of Shoot() end in fire(): the fort system supplies a bullet, which is placed at the muzzle and
 * set moving, the barrel recoils, and the cool-down begins. Update() counts that down and then
 * raises onShootEnd. Shoot() itself does not look at the cool-down.
 */
#include "games/fish/common/forts/cannon_base.h"

#include "games/fish/common/forts/fort_system.h"

namespace fish {

CannonBase::CannonBase(Fort& fort, int32_t type, std::string tag, float cooldown)
    : m_Fort(fort),
      m_CannonTransform(*fort.object().find("cannon")),
      m_Body(*m_CannonTransform.find("body")),
      m_Muzzle(*m_CannonTransform.find("muzzle")),
      m_CannonType(type),
      m_tag(std::move(tag)),
      m_cooldown(cooldown) {}

const SeaStage& CannonBase::stage() const { return m_Fort.system().fishes().stage; }

void CannonBase::Update(float deltaTime) {
  if (m_cooldownTimer <= 0) return;
  m_cooldownTimer -= deltaTime;
  if (m_cooldownTimer > 0) return;
  // Keeps the time by which the frame ran past the end, and sets the timer to 0 before the
  // listeners run, so that one of them may start the next shot at once. With 0.010 left and a
  // frame of 0.016, the overrun is -0.006.
  m_overrun = std::exchange(m_cooldownTimer, 0);
  onShootEnd(m_CannonType);
}

void CannonBase::Rotate(Vec2 facePos) {
  constexpr float kAside = 90;
  const Vec2 way = facePos - vec2(m_CannonTransform.worldPos());
  // Brings the difference into -180 to 180, so the limit works across the turn: a way of -170 in a
  // fort turned by 180 gives 10, not -350. Beyond 90 to a side the barrel stays as it was, or lies
  // along the edge if the fort allows it.
  const float angle = std::remainder(UpAngle(way) - m_Fort.object().angles().z, 360.f);
  if (std::abs(angle) < kAside)
    m_CannonTransform.setAngles({0, 0, angle});
  else if (m_Fort.aimsAlongTheEdge())
    m_CannonTransform.setAngles({0, 0, std::copysign(kAside, angle)});
}

void CannonBase::Shoot(Vec2 position) { fire(spawnLocal(position)); }

void CannonBase::Shoot(const SyncBulletData& shot) { fire(spawnRemote(shot.bulletCode)); }

BulletBase& CannonBase::spawnLocal(Vec2 position) { return m_Fort.system().SpawnLocalBullet(m_CannonType, position); }

BulletBase& CannonBase::spawnRemote(int32_t bulletCode) {
  return m_Fort.system().SpawnRemoteBullet(m_CannonType, bulletCode);
}

// The pose is set before Move(), which runs the bullet's own hook at once; from then on the
// object's up direction is its heading.
void CannonBase::launch(BulletBase& bullet, Vec2 fromTheBarrel) {
  const Vec3 angles = m_CannonTransform.worldAngles();
  bullet.object().setPos(m_CannonTransform.worldPos() + vec3(RotateXY(fromTheBarrel, angles.z)));
  bullet.object().setAngles(angles);
  bullet.Move();
}

void CannonBase::fire(BulletBase& bullet, float muzzleOffset) {
  launch(bullet, {0, muzzleOffset});
  animate();
  beginCooldown();
}

void CannonBase::playOnBody(std::string_view clip) {
  const Ref<BD2Plus_SpriteAnimation> body = m_Body.get<BD2Plus_SpriteAnimation>();
  body->Play(stage().clips->GetAnimationClip(m_tag, clip),
             {this, [this, body] { body->Play(stage().clips->GetAnimationClip(m_tag, "body")); }});
}

float CannonBase::cooldown() const { return m_Fort.cooldownOf(m_CannonType, m_cooldown); }

void CannonBase::beginCooldown() {
  constexpr float kLeast = 0.001f;
  // An overrun of -0.006 makes a pause of 0.16 into 0.154, so the rate of fire does not sink with
  // the frame length. The least value keeps the timer above 0; at 0 Update() would return early
  // and onShootEnd would not come.
  m_cooldownTimer = std::max(kLeast, cooldown() + (m_Fort.keepsPace() ? std::exchange(m_overrun, 0) : 0));
  onShootSuccess(m_CannonType);
}

// --- fast

void Cannon_Fast::Initialize() {
  CannonBase::Initialize();
  ResetAnimation();
}

void Cannon_Fast::Release() {
  CannonBase::Release();
  ResetAnimation();
}

void Cannon_Fast::ResetAnimation() {
  constexpr Vec3 INIT_POSITION{0, 35};
  m_sequence.kill();
  m_Body.setPos(INIT_POSITION);
  m_Muzzle.setPos(INIT_POSITION);
}

BulletBase& Cannon_Fast::spawnLocal(Vec2 position) { return m_Fort.system().SpawnLocalBullet(m_bulletType, position); }

BulletBase& Cannon_Fast::spawnRemote(int32_t bulletCode) {
  return m_Fort.system().SpawnRemoteBullet(m_bulletType, bulletCode);
}

void Cannon_Fast::animate() {
  // A shot may come before the last recoil is over; without this the new one would start from a
  // displaced barrel.
  ResetAnimation();
  m_sequence = Sequence()
                   .then(tween::move(m_Body, {0, 10}, cooldown() / 2).ease(Ease::InOutQuad).loops(2, true))
                   .with(tween::move(m_Muzzle, {0, 5}, cooldown() / 2).ease(Ease::Linear).loops(2, true));
}

// --- flame

void Cannon_Flame::Initialize() {
  CannonBase::Initialize();
  m_CannonTransform.setPos({0, -10});
}

void Cannon_Flame::Release() {
  CannonBase::Release();
  // The barrel is shared with the other cannons, so the height set in Initialize() must not stay
  // behind.
  m_CannonTransform.setPos({0, -35});
}

BulletBase& Cannon_Flame::spawnLocal(Vec2 position) { return m_Fort.system().SpawnLocalFlameBullet(position); }

}  // namespace fish
