#pragma once

#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/rules/motion.h"
#include "games/fish/common/rules/path_script.h"
#include "games/fish/common/rules/records.h"

namespace fish {

struct sFishInfo {
  enumFishKind Kind = enumFishKind::NONE;
  int32_t SID = 0;
  float StartTime = 0, EndTime = 0;  // by the level's clock
  bool isDue(float gameTime) const { return StartTime <= gameTime && gameTime <= EndTime; }
};

// One fish of a level, and the way that it takes. Those of a cross or a ring each have a path of their own.
struct FishPlan {
  sFishInfo info;
  std::shared_ptr<const PathScript::PathData> path;  // none for a fish whose motion comes with its supply

  const PathScript::AIPath* law() const { return dynamic_cast<const PathScript::AIPath*>(path.get()); }
  const PathScript::LinePath* line() const { return dynamic_cast<const PathScript::LinePath*>(path.get()); }
};

// One that the server sends into a running level.
struct Supply {
  FishPlan plan;
  std::unique_ptr<Motion> motion;  // none: it follows the plan's path
};

// The fish of one path, numbered from `firstSID`. Client and server must agree on every number, so both come here.
std::vector<FishPlan> FishOf(const std::shared_ptr<const PathScript::PathData>&, int32_t firstSID);
std::vector<FishPlan> FishOf(const PathScript::Paths&);  // a whole level
std::vector<FishPlan> FishOf(const SupplyFishInfo&);

}  // namespace fish
