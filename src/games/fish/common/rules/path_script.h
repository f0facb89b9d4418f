#pragma once

#include <memory>

#include "engine/core/registry.h"
#include "games/fish/common/rules/field.h"

// A level's script: a JSON text that holds groups of paths, each group and each path again as a JSON text. The members'
// names are its keys. `art/lib/paths.py` writes them.
namespace fish::PathScript {

struct MainGroup {
  std::string Name;
  std::vector<std::string> GroupDataJsonList;
  FIELDS(Name, GroupDataJsonList)
};

struct Group {
  std::string Name;
  float DelayTime = 0;
  int32_t LoopCount = 0;  // further copies of it
  float LoopIntervalTime = 0;
  std::vector<std::string> LinePathJsonList, AIPathJsonList;
  FIELDS(Name, DelayTime, LoopCount, LoopIntervalTime, LinePathJsonList, AIPathJsonList)
};

// Which fish take a path, and when.
struct PathData {
  std::shared_ptr<const Group> BeOwnedBy;  // none for what the server supplies
  std::string Name;
  float DelayTime = 0;
  int32_t FishKind = 0, FishCount = 1;
  float FishIntervalTime = 1;
  int32_t LoopCount = 0;
  float LoopIntervalTime = 1;
  int32_t SpecialFishIndex = -1, SpecialFishKind = -1;  // one fish of each loop may be of another kind
  FIELDS(Name, DelayTime, FishKind, FishCount, FishIntervalTime, LoopCount, LoopIntervalTime, SpecialFishIndex,
         SpecialFishKind)

  virtual ~PathData() = default;
};

// Points, and the time after its start at which a fish is at each. The text has both in hundredths.
struct LinePath : PathData {
  float BaseSpeed = 1;
  std::vector<Vec2> PtArray;
  std::vector<float> TimeCountArray;
  FIELDS_ON(PathData, BaseSpeed, PtArray, TimeCountArray)
};

// A start, a heading, and the laws by which a fish goes on from there (FishAIPath).
struct AIPath : PathData {
  int32_t TeamType = 0, PathType = 0, SpeedType = 0;
  Vec2 StartPoint, Direction{1, 0};
  FIELDS_ON(PathData, TeamType, PathType, SpeedType, StartPoint, Direction)
};

using Paths = std::vector<std::shared_ptr<const PathData>>;

struct PathFactor {
  // In the order by which client and server number the fish: the groups of the text, then their copies; in a group the
  // lines first. Throws for a text that is no script.
  static Paths LoadScriptByJSON(std::string_view jsonContent);
};

}  // namespace fish::PathScript
