#pragma once

#include "games/fish/common/ui/award_manager.h"

namespace BD2 {

// A catch is worth a coin for each of its odds. Where those may differ, a big fish's number pauses on its way up.
class BD2_winShowCtrl : public fish::BD2Plus_AwardManager {
 public:
  void SpawnCoins(Vec2 spawnedPos, fish::enumFishKind, const fish::BlastData&) override;
  static std::vector<int32_t> StepsTo(int32_t odds, std::optional<fish::OddsRange>);

 protected:
  std::vector<int32_t> oddsSteps(fish::enumFishKind kind, int32_t odds) const override {
    return StepsTo(odds, m_GameData->ThemeData.Odds(int32_t(kind)));
  }
};

}  // namespace BD2
