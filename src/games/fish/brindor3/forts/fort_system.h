#pragma once

#include "games/fish/common/forts/fort_system.h"

namespace Brindor3::Player {

using namespace fish;

// This game's numbers and templates of bullets, and what its shots cost.
class FortSystem : public BD2Plus_FortSystem {
 public:
  const Weapons& weapons() const override;
  int32_t betsOfAShot(int32_t cannon) const override;
  bool CheckShoot(int32_t cannon) override;
  void lockForBonus(uint32_t fortBit, int32_t bulletType) override;  // bet and cannon stay, too
  void unlockAfterBonus(uint32_t fortBit) override;

 protected:
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
  HitData hitData(const BulletBase&, const std::vector<int16_t>& fishes) const override;
  bool bulletsLockHome() const override { return false; }
  int32_t flameSerial() override { return nextSerial(); }
  void OnError(BulletBase&) override;

 private:
  void countBonuses(int by);
  int m_bonuses = 0;  // that the player plays; a power-up is none
};

}  // namespace Brindor3::Player
