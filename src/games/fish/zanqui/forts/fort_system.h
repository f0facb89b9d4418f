/*
 * Adapts the shared fort system to this game by overriding its virtual hooks: its own weapons, the
 * price of a machine gun shot, the shapes of bullets and the locks that a bonus puts on forts.
 * Whatever it leaves alone falls to the base class.
 */
#pragma once

#include "games/fish/common/forts/fort_system.h"
#include "games/fish/zanqui/forts/fort.h"

namespace BD2PlusZQ {

// This game's bullets, what its shots cost, and what a bonus locks.
class BD2Plus_FortSystem : public fish::BD2Plus_FortSystem {
 public:
  const Weapons& weapons() const override;
  // Casting to a reference throws std::bad_cast when the seat's fort is of another type, so there
  // is no null to test for.
  Fort& fortOf(int32_t seat) const { return dynamic_cast<Fort&>(GetFort(seat)); }

  void LockAllForts() override;
  int32_t betsOfAShot(int32_t cannon) const override {
    return cannon == CANNON_MACHINEGUN ? 2 : fish::BD2Plus_FortSystem::betsOfAShot(cannon);
  }
  bool CheckShoot(int32_t cannon) override;

  void lockForBonus(uint32_t fortBit, int32_t bulletType) override;
  void unlockAfterBonus(uint32_t fortBit) override;
  int32_t BonusWin(const BlastResultInfo& blast) const override { return blast.Win(); }

 protected:
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
  void takeRemoteShot(const BulletInfo&, const BulletParts&) override;
  HitData hitData(const BulletBase&, const std::vector<int16_t>& fishes) const override;
  bool bulletsLockHome() const override { return false; }
};

}  // namespace BD2PlusZQ
