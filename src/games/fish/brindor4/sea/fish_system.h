#pragma once

#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/brindor4/rules/level_fish.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/common/kings/king_sea.h"

namespace Brindor4 {

using namespace fish;

// This game's fish. Besides those of the level the server sends some along paths that it names, and some that find
// their own way. An event brings fish of its own.
class FishSystem : public KingSea {
 public:
  // A further kind of fish, from whoever shows it; none: the usual one.
  Callback<std::unique_ptr<FishBase>(const FishPlan&)> makeEventFish;

  const KindTable& kinds() const override { return kKinds; }
  bool isPowerup(int32_t award) const override { return Award::isPowerup(award); }
  End endOf(Kind) const override;
  BD2Plus_CameraManager::ENUM_SHAKE_TYPE shakeAt(Moment moment) const override {
    return moment == Moment::Bounces ? BD2Plus_CameraManager::SHAKE_BOMB_FISH : BD2Plus_CameraManager::SHAKE_BIG_FISH;
  }

  void EscapeFishes();  // the level is over

  // A path that the scripts lack is complained of, and passed over.
  void supplySpecificFish(const SupplySpecificFishInfo&);
  void supplyPathFish(const SupplyPathFishInfo&);
  void supplyGroupFish(const Network::GroupFishData&);
  void supplyOddsFish(const Network::OddsFishData&);
  void syncOddsFish(const Network::SyncOddsFishData&);

  FIELDS_ON(KingSea, supplyScripts)

 protected:
  void onStart() override;
  std::unique_ptr<FishBase> SetupFish(const FishPlan&) override;
  bool flashes(int32_t weapon) const override { return weapon <= Player::Focused; }
  void showKill(FishBase&, int32_t weapon) override;
  std::string nameInErrors(const sFishInfo&) const override;
  void onSupplied(const FishBase& fish) override { announce(fish); }

 private:
  std::unique_ptr<FishBase> setupBoss(const FishPlan&);
  void supply(const SupplyPathFishInfo&, const Network::GroupFishData* group, std::string_view complaint);

  std::vector<Ref<TextAsset>> supplyScripts;
  SupplyPaths m_paths;
};

}  // namespace Brindor4
