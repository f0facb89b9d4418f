#pragma once

#include <map>

#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/brindor4/rules/records.h"
#include "games/fish/common/rules/roster.h"

namespace Brindor4 {

constexpr fish::SeaField kField{{640, 360}, {560, 385}};

// The fish of a level's script. This game's paths are lines.
std::vector<fish::FishPlan> ReadLevel(std::string_view script);

// How a fish of that type finds its own way; none for the others. The ground below a tentacle may turn.
std::unique_ptr<fish::Motion> GetFishSteering(FishType, int32_t seed, fish::Vec2 position, fish::Vec2 lookAt,
                                              float startTime, eng::Callback<float()> groundTurn);
fish::Supply SteeringFish(const fish::SupplySpecificFishInfo&, eng::Callback<float()> groundTurn);

// The paths that the server may send fish along. AI_24_Path_1 is the one called Path_1 of the script AI_24.
class SupplyPaths {
 public:
  void Load(const std::string& name, std::string_view script);

  // None: there is no such path. A group's fish take those of its script and its name.
  std::optional<fish::FishPlan> Fish(const fish::SupplyPathFishInfo&, const Network::GroupFishData* = nullptr) const;

 private:
  std::map<std::string, fish::PathScript::Paths> m_scripts;
};

}  // namespace Brindor4
