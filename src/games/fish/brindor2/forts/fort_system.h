#pragma once

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/forts/cannon_targeted.h"
#include "games/fish/common/forts/fort_system.h"

namespace BD2 {

// One seat's guns. Its button goes round the three that are paid for; the others come with a catch.
class BD2_FortCtrl : public fish::Fort {
 public:
  enum : uint32_t { LOCK_CHAIN = 4, LOCK_WIND = 8, LOCK_DRILL = LOCK_ELECTRIC };

  Banner weapon;  // of the special one that it holds, or whose win is on show

  void Aim(Vec2 at) { active().Rotate(at); }
  Vec2 heading() const { return vec2(m_CannonTransform->up()); }
  Vec2 muzzle() const { return vec2(m_CannonTransform->worldPos()) + heading() * 90; }
  void ToggleFlameShoot(bool) override {}  // the fire storm needs a touch, too
  void showGun(int32_t cannon);            // another player's; a weapon brings its own
  void ChangeCannon() override;
  void ChangeCannon(int32_t cannon) override;
  void updateCannons(float deltaTime) override;
  bool aimsAlongTheEdge() const override { return true; }

 protected:
  std::vector<std::unique_ptr<fish::CannonBase>> makeCannons() override;
  int32_t nextCannon() const override { return (baseCannon() + 1) % (TARGETED + 1); }
  void OnShootSuccess(int32_t cannon) override;
  void replayShots() override;

 private:
  bool isFree() const { return LockStatus() == 0 && (m_State == IDLE || m_State == SHOOT); }
};

class BD2_FortCtrlMgr : public fish::BD2Plus_FortSystem {
 public:
  const fish::Weapons& weapons() const override;
  bool CheckShoot(int32_t cannon) override;
  size_t flyingFrom(int32_t seat) const;
  using fish::BD2Plus_FortSystem::isOpen;
  std::string wordsOf(uint32_t errorCode) const override;
  int32_t BonusWin(const BlastResultInfo& blast) const override { return blast.Win(); }
  void reportShot(const BlastResultInfo&) const override;

  FIELDS_ON(fish::BD2Plus_FortSystem, m_vecPages)

 protected:
  void onStart() override;
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
  bool bulletsLockHome() const override { return false; }
  int32_t turretOf(int32_t bulletType) const override { return bulletType == DRILL ? DRILL_EXPLO : bulletType; }
  void OnHit(BulletBase&, const std::vector<int16_t>& fishes) override;

 private:
  bool holdsWeapon(int32_t seat) const;

  int32_t m_carrierHit = 0;             // the player's bullet that has hit one who carries a weapon
  std::vector<Ref<Object>> m_vecPages;  // while one of them is open, nothing is fired
};

}  // namespace BD2
