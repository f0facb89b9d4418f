#include "games/fish/zanqui/forts/cannons.h"

#include "games/fish/zanqui/forts/bullets.h"
#include "games/fish/zanqui/sea/fish_system.h"

namespace BD2PlusZQ {

constexpr Vec3 INIT_POSITION{0, 35};

void ShapedCannon::Initialize() {
  if (m_released) putOn(true);
  CannonBase::Initialize();
}

void ShapedCannon::Release() {
  if (!m_released) putOn(false);
  CannonBase::Release();
}

void ShapedCannon::putOn(bool isOn) {
  _tween.kill();
  for (Object* part : {&m_Body, &m_Muzzle}) part->setScale(Uniform(isOn ? m_shape.OFFSET_SCALE : 1));
  m_Body.setPos(isOn ? Vec3{0, m_shape.bodyHeight} : INIT_POSITION);
  m_Muzzle.setPos(INIT_POSITION);
  if (m_shape.swapsOrder) std::swap(m_Body.get<Image>()->depth, m_Muzzle.get<Image>()->depth);
}

void ShapedCannon::animate() {
  _tween.kill();
  m_Muzzle.setPos(INIT_POSITION);
  _tween = tween::move(m_Muzzle, {0, 5}, m_shape.recoilTime).ease(Ease::Linear).loops(2, true);
}

// --- the machine gun

void Cannon_MachineGun::Shoot(Vec2 position) {
  BulletBase& right = spawnLocal(position);
  fireBoth(right, spawnLocal(position));
}

void Cannon_MachineGun::Shoot(const SyncBulletData& shot) {
  fireBoth(spawnRemote(shot.bulletCode), spawnRemote(shot.bulletCode));
}

void Cannon_MachineGun::fireBoth(BulletBase& right, BulletBase& left) {
  constexpr Vec2 MUZZLE_DIR_R{20, 100}, MUZZLE_DIR_L{-20, 100};
  launch(right, unit(MUZZLE_DIR_R) * MUZZLE_OFFSET);
  launch(left, unit(MUZZLE_DIR_L) * MUZZLE_OFFSET);
  animate();
  beginCooldown();
}

// --- the howitzer

void Cannon_Howitzer::lob(BulletBase& shell, Vec2 destination) {
  dynamic_cast<HowitzerBullet&>(shell).SetDestination(destination);
  fire(shell);
}

// --- the laser

void Cannnon_Laser::Initialize() {
  ShapedCannon::Initialize();
  _freeze = false;
  _pos = vec2(m_CannonTransform.worldPos() + m_CannonTransform.up() * MUZZLE_OFFSET);
  if (m_Fort.isLocalPlayer()) _laserRange = stage().effects->Create("laserRange", _pos);
}

void Cannnon_Laser::Release() {
  ShapedCannon::Release();
  removeRange();
}

void Cannnon_Laser::Update(float deltaTime) {
  ShapedCannon::Update(deltaTime);
  if (!_laserRange) return;
  _laserRange->setPos(m_CannonTransform.worldPos() + m_CannonTransform.up() * m_MuzzleOffset);
  _laserRange->setAngles(m_CannonTransform.worldAngles());
}

void Cannnon_Laser::Rotate(Vec2 facePos) {
  if (!_freeze) ShapedCannon::Rotate(facePos);
}

void Cannnon_Laser::Fire() {
  fishing::BD2Plus_FortSystem& system = m_Fort.system();
  const int32_t code = BulletHelper::Code(m_Fort.ID(), CANNON_LASER, CANNON_LASER, LASER_ID);
  _freeze = true;
  system.network().Send_shoot_req(code, system.localUser().Bet(), _pos);
  system.OnCreateBullet(code);
  removeRange();
  fire(system.SpawnBullet("laser", code, true), m_MuzzleOffset);
}

// --- the lock-on cannon

void Cannon_Targeted::Initialize() {
  fishing::Cannon_Targeted::Initialize();
  if (m_Fort.isLocalPlayer()) m_Fort.input().ClearFocus();
}

void Cannon_Targeted::Release() {
  fishing::Cannon_Targeted::Release();
  endSound();
  m_Muzzle.setPos(INIT_POSITION);
}

void Cannon_Targeted::Reset() {
  fishing::Cannon_Targeted::Reset();
  endBeam();
}

void Cannon_Targeted::searchTarget() {
  BD2Plus_InputManager& input = m_Fort.input();
  const auto& fishes = dynamic_cast<const BD2Plus_FishSystem&>(m_Fort.system().fishes());
  FishBase* fish = fishes.FocusFish(input.focusFishSID, input.focusFishKind);
  if (!fish && m_Fort.m_autoShoot && (fish = fishes.GetHugeFish())) {
    input.focusFishSID = fish->Info().SID;
    input.focusFishKind = fish->Info().Kind;
  }
  if (!fish || fish != m_Focused.get()) lockOn(fish);
}

}  // namespace BD2PlusZQ
