/*
 * Gives the shared barrel another size, height and picture order while such a cannon is active,
 * and fires the machine gun's two bullets together. putOn() applies the shape and takes it back.
 */
#include "games/fish/common/forts/cannon_machinegun.h"

#include "games/fish/common/forts/fort_system.h"

namespace fish {

constexpr Vec3 INIT_POSITION{0, 35};

void ShapedCannon::Initialize() {
  // Asked before the base call clears the flag. A repeated Initialize() must not reach putOn(),
  // whose swap of depths would undo itself.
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

// Both bullets share one recoil and one cool-down. A direction of {3, 4} puts them at {60, 80} and
// {-60, 80} from the barrel.
void Cannon_MachineGun::fireBoth(BulletBase& right, BulletBase& left) {
  const Vec2 muzzle = unit(m_muzzle) * MUZZLE_OFFSET;
  launch(right, muzzle);
  launch(left, {-muzzle.x, muzzle.y});
  animate();
  beginCooldown();
}

}  // namespace fish
