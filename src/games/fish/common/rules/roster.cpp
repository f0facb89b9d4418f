/*
 * Turns path entries into numbered fish with start and end times. Both the whole-level form and
 * the supply form end in the FishOf for one entry, which walks loops and fish and lets teamOf
 * split each into its team. A fish's number is its place in the result, so changing the order of
 * these loops renumbers the fish.
 */
#include "games/fish/common/rules/roster.h"

#include "games/fish/common/rules/fish_ai_path.h"

namespace fish {
namespace {

using PathScript::AIPath;
using PathScript::Paths;

constexpr float kAILifetime = 70;
constexpr Vec2 kCross[] = {{60, 0}, {-60, 0}, {0, 60}, {0, -60}, {0, 0}};
constexpr int kRing = 30;

// The paths of the fish that set out together. Each ring begins where the one before it has ended.
Paths teamOf(const std::shared_ptr<const PathScript::PathData>& entry, int earlierTeams) {
  // Null for a line path, which therefore takes the last branch and travels alone whatever its
  // entry says.
  const auto* law = dynamic_cast<const AIPath*>(entry.get());
  Paths team;
  if (law && law->TeamType == FishAIPath::enumGroup) {
    for (const Vec2 offset : kCross) {
      AIPath member = *law;
      member.StartPoint = law->StartPoint + offset;
      team.push_back(std::make_shared<const AIPath>(member));
    }
  } else if (law && law->TeamType == FishAIPath::enumKaleidoscope) {
    for (int k = 0; k < kRing; ++k) {
      AIPath member = *law;
      member.PathType = FishAIPath::enumHelix;
      member.SpeedType = FishAIPath::enumConstant;
      // Steps of 12 degrees. Ring 0 covers 0 to 348; ring 1 starts at -12, which is the same
      // heading as 348.
      member.Direction = RotateXY(law->Direction, 360.f / kRing * float(k - earlierTeams));
      team.push_back(std::make_shared<const AIPath>(member));
    }
  } else {
    team.push_back(entry);
  }
  return team;
}

}  // namespace

std::vector<FishPlan> FishOf(const std::shared_ptr<const PathScript::PathData>& entry, int32_t firstSID) {
  const auto* line = dynamic_cast<const PathScript::LinePath*>(entry.get());
  // A line lives until its last time, so that table must not be empty; other paths get the fixed
  // lifetime.
  const float lifetime = line ? line->TimeCountArray.back() : kAILifetime;
  std::vector<FishPlan> all;
  for (int32_t loop = 0; loop <= entry->LoopCount; ++loop)
    for (int32_t n = 0; n < entry->FishCount; ++n) {
      // With a delay of 5, a loop interval of 30 and a fish interval of 1, the second fish of the
      // second loop starts at 30 + 5 + 1 = 36. Members of one team share this start.
      float start = entry->LoopIntervalTime * float(loop) + (entry->DelayTime + entry->FishIntervalTime * float(n));
      if (entry->BeOwnedBy) start += entry->BeOwnedBy->DelayTime;
      const auto kind = Kind(n == entry->SpecialFishIndex ? entry->SpecialFishKind : entry->FishKind);
      for (const auto& path : teamOf(entry, loop * entry->FishCount + n))
        all.push_back({{kind, firstSID + int32_t(all.size()), start, start + lifetime}, path});
    }
  return all;
}

std::vector<FishPlan> FishOf(const Paths& level) {
  std::vector<FishPlan> all;
  // Numbers run on from entry to entry, as each begins at the count so far.
  for (const auto& entry : level)
    for (FishPlan& fish : FishOf(entry, int32_t(all.size()))) all.push_back(std::move(fish));
  return all;
}

std::vector<FishPlan> FishOf(const SupplyFishInfo& info) {
  AIPath path;
  path.PathType = info.m_PathType;
  path.SpeedType = info.m_PathSpeed;
  path.FishKind = info.m_FishID;
  // The supply counts in milliseconds, the path in seconds.
  path.DelayTime = float(info.m_StartTime) * 0.001f;
  path.FishCount = info.m_FishCount;
  path.FishIntervalTime = info.m_FishInterval;
  path.StartPoint = {float(info.m_StartX), float(info.m_StartY)};
  path.Direction = {float(info.m_StartDirX), float(info.m_StartDirY)};
  return FishOf(std::make_shared<const AIPath>(path), info.m_FishSID);
}

}  // namespace fish
