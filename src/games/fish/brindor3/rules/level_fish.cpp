/*
 * Turns scripts and the server's messages into plans for fish. A level's script becomes plans at
 * once, while SupplyPaths keeps the paths of other scripts by name until a message asks for one
 * path or a group. Fish that steer themselves need no path: SteeringFish pairs their plan with a
 * motion chosen by kind. Times in messages are milliseconds and become seconds here.
 */
#include "games/fish/brindor3/rules/level_fish.h"

#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/common/rules/fish_ai_path.h"
#include "games/fish/common/steering/king_steering.h"
#include "games/fish/common/steering/swing_steering.h"
#include "games/fish/common/steering/taco_steering.h"

namespace Brindor3::Fish {

// Loads the paths and makes each AIPath that names a team a single one, so that ReadLevel and
// SupplyPaths both get one fish's way from it.
static PathScript::Paths readPaths(std::string_view script) {
  PathScript::Paths paths = PathScript::PathFactor::LoadScriptByJSON(script);
  for (auto& path : paths)
    if (const auto* law = dynamic_cast<const PathScript::AIPath*>(path.get()); law && law->TeamType) {
      // The loaded path is const and shared, so a changed copy takes its place in the list.
      PathScript::AIPath single = *law;
      single.TeamType = FishAIPath::enumSingle;
      path = std::make_shared<const PathScript::AIPath>(single);
    }
  return paths;
}

std::vector<FishPlan> ReadLevel(std::string_view script) { return FishOf(readPaths(script)); }

// --- those that find their own way

std::unique_ptr<fish::Motion> GetFishSteering(Kind kind, int32_t seed, Vec2 position, Vec2 lookAt, float startTime,
                                              eng::Callback<float()> groundTurn) {
  using enum ENUM_FISH_KIND;
  // Position and lookAt are handed on as they come; start time is in seconds.
  const Steering::Start start{seed, position, lookAt, startTime};
  switch (Own(kind)) {
    case FISH_FLATFISH:
      return std::make_unique<SwingSteering>(start, kField, SwingParameters::flatFish);
    case FISH_SEATURTLE:
      return std::make_unique<SwingSteering>(start, kField, SwingParameters::turtle);
    case FISH_KRAKEN_TACO:
      // For this kind the seed is the number of a place, not a source of chance. A number that is
      // no place gives no motion, just as a kind without steering does.
      return KingTacoSteering::isLocation(seed)
                 ? std::make_unique<KingTacoSteering>(start, kField, std::move(groundTurn))
                 : nullptr;
    case FISH_KRAKEN_CROCODILE:
      return std::make_unique<KingCrocodileSteering>(start, kField);
    case FISH_KRAKEN_TURTLE:
      return std::make_unique<KingTurtleSteering>(start, kField);
    case FISH_KRAKEN_DRAGON:
    case FISH_DRAGON_BOMB:
      return std::make_unique<DragonSteering>(start, kField);
    case FISH_ELECTRIC_JELLYFISH:
      return std::make_unique<ElectricFishSteering>(start, kField);
    default:
      return nullptr;
  }
}

Supply SteeringFish(const SupplySpecificFishInfo& info, eng::Callback<float()> groundTurn) {
  // Seconds. A fish with m_StartTime 5000 starts at 5 and ends at 125.
  constexpr float kLifetime = 120;
  const auto& fish = info.fish;
  const Kind kind{fish.m_FishID};
  const float start = float(fish.m_StartTime) * 0.001f;
  // m_FishInterval serves as the seed, and so as the place of a FISH_KRAKEN_TACO.
  std::unique_ptr<Motion> motion =
      GetFishSteering(kind, fish.m_FishInterval, {float(fish.m_StartX), float(fish.m_StartY)},
                      {float(fish.m_StartDirX), float(fish.m_StartDirY)}, start, std::move(groundTurn));
  // Without a motion the fish could not move at all, since its plan has no path either.
  if (!motion) throw eng::Error("Failed to create fish steering: " + std::string(eng::enumName(Own(kind))));
  return {{{kind, fish.m_FishSID, start, start + kLifetime}, nullptr}, std::move(motion)};
}

// --- those on the server's paths

bool SupplyPaths::Load(const std::string& name, std::string_view script) {
  // The mark may stand anywhere in the name. AI_ is looked for first, so a name with both marks is
  // read as single paths.
  const bool isGroup = name.find("GA_") != name.npos;
  if (name.find("AI_") != name.npos) {
    // The key is file name, underscore, path name: path "p" of file "AI_x" is found as "AI_x_p".
    // On a second path of the same key the first one stays and a warning is logged.
    for (const auto& path : readPaths(script))
      if (!m_paths.emplace(name + "_" + path->Name, path).second)
        eng::log::write(eng::log::Warning, "FishSystem - The path is existed: " + name + "_" + path->Name);
    return true;
  }
  // Paths with the same owner gather under one key in the script's order, which groupFishes relies
  // on for its numbering.
  if (isGroup)
    for (const auto& path : readPaths(script)) m_groups[name + "_" + path->BeOwnedBy->Name].push_back(path);
  return isGroup;
}

std::optional<FishPlan> SupplyPaths::PathFish(const SupplyPathFishInfo& info) const {
  const auto found = m_paths.find(info.pathName);
  if (found == m_paths.end()) return {};
  // Just a LinePath has the time table from which the end is taken; another sort of path counts as
  // not found.
  const auto* line = dynamic_cast<const PathScript::LinePath*>(found->second.get());
  if (!line) return {};
  const float start = float(info.spawnedTime) * 0.001f;
  // The last entry of TimeCountArray is how long the way takes, so the table must not be empty.
  return FishPlan{{Kind(info.fishKind), info.fishSID, start, start + line->TimeCountArray.back()}, found->second};
}

std::optional<std::vector<FishPlan>> SupplyPaths::groupFishes(const Network::SupplyGroupFishInfo& info) const {
  const auto found = m_groups.find(info.groupName);
  if (found == m_groups.end()) return {};
  const float start = float(info.groupStartTime) * 0.001f;
  std::vector<FishPlan> all;
  for (const auto& path : found->second) {
    // Numbers run on across the paths: from fishStartSID 100, a first path with 3 fish takes 100
    // to 102, and the second begins at 103.
    std::vector<FishPlan> fishes = FishOf(path, info.fishStartSID + int32_t(all.size()));
    // A path goes in whole or not at all, and the first that does not fit ends the group. With
    // totalFishes 5 and 3 fish on each path, 3 + 3 is over 5, so 3 come. A negative total counts
    // as 0, as the cast would make it huge.
    if (all.size() + fishes.size() > size_t(std::max(0, info.totalFishes))) break;
    for (FishPlan& fish : fishes) {
      // The plans count from the group's own beginning and are moved to the game's time here.
      fish.info.StartTime += start;
      fish.info.EndTime += start;
      all.push_back(std::move(fish));
    }
  }
  return all;
}

}  // namespace Brindor3::Fish
