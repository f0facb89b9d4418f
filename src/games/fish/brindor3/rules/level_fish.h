#pragma once

#include <map>

#include "games/fish/brindor3/rules/records.h"
#include "games/fish/common/rules/roster.h"

namespace Brindor3::Fish {

using namespace fish;

constexpr SeaField kField{{640, 345}, {960, 555}};  // a fish has left where it is 1600 aside, or 900 up or down

// The fish of a level's script. Here a path is one fish's way, whatever team it names.
std::vector<FishPlan> ReadLevel(std::string_view script);

// How a fish of that kind finds its own way; none for the others. The ground below a tentacle may turn.
std::unique_ptr<fish::Motion> GetFishSteering(Kind, int32_t seed, Vec2 position, Vec2 lookAt, float startTime,
                                              eng::Callback<float()> groundTurn);
Supply SteeringFish(const SupplySpecificFishInfo&, eng::Callback<float()> groundTurn);

// The paths that the server may send fish along, by the names that it gives them.
class SupplyPaths {
 public:
  // Those of a file, whose name begins with AI_ for single paths and with GA_ for groups. Others are levels: false.
  bool Load(const std::string& name, std::string_view script);

  std::optional<FishPlan> PathFish(const SupplyPathFishInfo&) const;  // none: there is no such line
  // As many of its paths as fit into the number of fish that the server counts. None: there is no such group.
  std::optional<std::vector<FishPlan>> groupFishes(const Network::SupplyGroupFishInfo&) const;

 private:
  std::map<std::string, std::shared_ptr<const PathScript::PathData>> m_paths;
  std::map<std::string, PathScript::Paths> m_groups;
};

}  // namespace Brindor3::Fish
