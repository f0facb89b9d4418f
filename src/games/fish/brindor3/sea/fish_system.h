#pragma once

#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/brindor3/rules/level_fish.h"
#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/kings/king_sea.h"

namespace Brindor3::Fish {

class PulledFish;

// This game's fish. Besides those of the level the server sends some on paths that it names, and some that find their
// own way.
class FishSystem : public KingSea {
 public:
  const KindTable& kinds() const override { return kKinds; }
  bool isPowerup(int32_t weapon) const override { return Player::isPowerup(weapon); }

  // A path or a group that the scripts lack is complained of, and passed over.
  void SupplyFish(const SupplyPathFishInfo&);
  void SupplyGroupFishes(const Network::SupplyGroupFishInfo&);
  void SupplyFish(const SupplySpecificFishInfo&);

  std::vector<PulledFish*>& column(int32_t seat) { return m_columns.at(size_t(seat)); }  // that stands before it

  FIELDS_ON(KingSea, supplyScripts)

 protected:
  void onStart() override;
  std::unique_ptr<FishBase> SetupFish(const FishPlan&) override;
  bool flashes(int32_t weapon) const override { return weapon <= Player::BONUS_FLAME; }
  void showKill(FishBase&, int32_t weapon) override;
  std::string nameInErrors(const sFishInfo&) const override;
  void onSupplied(const FishBase& fish) override { announce(fish); }

 private:
  std::vector<Ref<TextAsset>> supplyScripts;
  SupplyPaths m_paths;
  std::array<std::vector<PulledFish*>, MAX_PLAYERS> m_columns;
};

}  // namespace Brindor3::Fish
