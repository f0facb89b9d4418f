/*
 * Gives the howitzer, the laser and the lock-on cannon their own ways of aiming and firing. A
 * touch sends the howitzer's shell off but merely aims the laser, which waits for Fire. The
 * lock-on cannon takes its target from the input manager, where the player's choice is kept.
 */
#include "games/fish/zanqui/forts/cannons.h"

#include "games/fish/zanqui/forts/bullets.h"
#include "games/fish/zanqui/sea/fish_system.h"

namespace BD2PlusZQ {

constexpr Vec3 INIT_POSITION{0, 35};

// --- the howitzer

void Cannon_Howitzer::lob(BulletBase& shell, Vec2 destination) {
  dynamic_cast<HowitzerBullet&>(shell).SetDestination(destination);
  fire(shell);
}

// --- the laser

void Cannnon_Laser::Initialize() {
  ShapedCannon::Initialize();
  _freeze = false;
  // The muzzle serves as the reported point if the laser is fired before any touch has set
  // another.
  _pos = vec2(m_CannonTransform.worldPos() + m_CannonTransform.up() * MUZZLE_OFFSET);
  if (m_Fort.isLocalPlayer()) _laserRange = stage().effects->Create("laserRange", _pos);
}

void Cannnon_Laser::Release() {
  ShapedCannon::Release();
  removeRange();
}

void Cannnon_Laser::Update(float deltaTime) {
  ShapedCannon::Update(deltaTime);
  // Other seats have no marker, and the local one loses its own on firing.
  if (!_laserRange) return;
  _laserRange->setPos(m_CannonTransform.worldPos() + m_CannonTransform.up() * m_MuzzleOffset);
  _laserRange->setAngles(m_CannonTransform.worldAngles());
}

void Cannnon_Laser::Rotate(Vec2 facePos) {
  if (!_freeze) ShapedCannon::Rotate(facePos);
}

void Cannnon_Laser::Fire() {
  fish::BD2Plus_FortSystem& system = m_Fort.system();
  const int32_t code = BulletHelper::Code(m_Fort.ID(), CANNON_LASER, CANNON_LASER, LASER_ID);
  // Keeps the barrel from turning after the shot; the next Initialize frees it.
  _freeze = true;
  system.network().Send_shoot_req(code, system.localUser().Bet(), _pos);
  system.OnCreateBullet(code);
  removeRange();
  fire(system.SpawnBullet("laser", code, true), m_MuzzleOffset);
}

// --- the lock-on cannon

void Cannon_Targeted::Initialize() {
  fish::Cannon_Targeted::Initialize();
  if (m_Fort.isLocalPlayer()) m_Fort.input().clearFocus();
}

void Cannon_Targeted::Release() {
  fish::Cannon_Targeted::Release();
  endSound();
  m_Muzzle.setPos(INIT_POSITION);
}

void Cannon_Targeted::Reset() {
  fish::Cannon_Targeted::Reset();
  endBeam();
}

void Cannon_Targeted::searchTarget() {
  BD2Plus_InputManager& input = m_Fort.input();
  FishBase* fish = m_Fort.system().fishes().FocusFish(input.focusFishSID, input.focusFishKind);
  // The fish found under automatic fire is entered as if the player had chosen it, so later
  // searches stay with it instead of jumping to a larger one.
  if (!fish && m_Fort.m_autoShoot && (fish = greatestInSight())) {
    input.focusFishSID = fish->Info().SID;
    input.focusFishKind = fish->Info().Kind;
  }
  // A fish that is already locked on is left alone; a change of target, or none at all, goes to
  // lockOn.
  if (!fish || fish != m_Focused.get()) lockOn(fish);
}

}  // namespace BD2PlusZQ
