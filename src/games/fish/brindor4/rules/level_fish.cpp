/*
 * Turns what a level's script or the server says of a fish into a plan or a motion for it.
 * ReadLevel() takes a whole script, SteeringFish() the types that steer themselves, by way of
 * GetFishSteering(), and SupplyPaths the fish sent along a named line, whose script must have been
 * loaded before. A type without a steering throws an error, while an unknown path just yields
 * none. The server's times are milliseconds and become seconds here.
 */
#include "games/fish/brindor4/rules/level_fish.h"

#include "games/fish/brindor4/rules/crocodile_steering.h"
#include "games/fish/common/steering/swing_steering.h"
#include "games/fish/common/steering/taco_steering.h"

namespace Brindor4 {

using namespace fish;

std::vector<FishPlan> ReadLevel(std::string_view script) {
  return FishOf(PathScript::PathFactor::LoadScriptByJSON(script));
}

// --- those that find their own way

// They are gone as soon as they have left the view, but for the first seconds of the slow ones.
constexpr SeaField kView{{640, 360}, {150, 150}};
constexpr float kGrace = 5;

// Changes a copy, so the common parameters stay as they are.
static SwingParameters swinging(const SwingParameters& parameters) {
  SwingParameters own = parameters;
  own.firstSide = -1;
  own.grace = kGrace;
  return own;
}

// The mermaid and the phoenix show themselves round the middle.
static const Route& appearance() {
  static const Route way({{-1150, -240},
                          {-560, -190},
                          {-120, -60},
                          {190, 130},
                          {30, 260},
                          {-200, 140},
                          {-60, -70},
                          {420, -150},
                          {1150, -60}});
  // The flight gets this route by its address, so it must outlive the call; hence the static.
  return way;
}

std::unique_ptr<Motion> GetFishSteering(FishType type, int32_t seed, Vec2 position, Vec2 lookAt, float startTime,
                                        eng::Callback<float()> groundTurn) {
  // Calls are given as a share of the flight: a third of the way through an appearance, while
  // kNever, at 2, lies beyond the whole of it.
  constexpr float kFlight = 20, kSlower = 0.8f, kEnters = 2, kNever = 2, kAppearance = 16, kAppearanceCalls = 1 / 3.f;
  const Steering::Start start{seed, position, lookAt, startTime};
  const auto flight = [&](float duration, float calls, const Route* way = nullptr) {
    return std::make_unique<DragonSteering>(
        start, kView, DragonSteering::Flight{.directions = 8, .duration = duration, .calls = calls, .way = way});
  };
  static const SwingParameters flatFish = swinging(SwingParameters::flatFish),
                               turtle = swinging(SwingParameters::turtle);
  using enum FishType;
  switch (type) {
    case FLATFISH:
      return std::make_unique<SwingSteering>(start, kView, flatFish);
    case SEATURTLE:
      return std::make_unique<SwingSteering>(start, kView, turtle);
    case KRAKEN_TACO:
      // A seed that is no location gives null, as an unknown type does, and SteeringFish() makes
      // an error of it.
      return KingTacoSteering::isLocation(seed)
                 ? std::make_unique<KingTacoSteering>(start, kView, std::move(groundTurn), true)
                 : nullptr;
    case KRAKEN_CROCODILE:
      return std::make_unique<CrocodileSteering>(start, kView);
    case KRAKEN_TURTLE:
      return std::make_unique<KingTurtleSteering>(start, kView,
                                                  KingTurtleSteering::Manner{.enterSpeed = 960,
                                                                             .fireTime = 1.6f,
                                                                             .moveSpeed = 60,
                                                                             .bounces = 4,
                                                                             .reachesEdges = true,
                                                                             .stamps = false});
    case MERMAID:
    case KRAKEN_PHOENIX:
      return flight(kAppearance, kAppearanceCalls, &appearance());
    case KRAKEN_DRAGON:
    case THUNDER_DRAGON:
      return flight(kFlight, kNever);
    case RED_DRAGON:
      // The flight takes 20 / 0.8 = 25 seconds. The call comes at 2 * 0.8 / 20 = 0.08 of it, which
      // is again 2 seconds after the start.
      return flight(kFlight / kSlower, kEnters * kSlower / kFlight);
    case ELECTRIC_JELLYFISH:
      return std::make_unique<ElectricFishSteering>(start, kView, kGrace);
    default:
      return nullptr;
  }
}

Supply SteeringFish(const SupplySpecificFishInfo& info, eng::Callback<float()> groundTurn) {
  // Seconds until the plan ends. It has to exceed the longest crossing: the crocodile and the red
  // dragon take up to 25.
  constexpr float kLifetime = 30;
  const auto& fish = info.fish;
  const float start = float(fish.m_StartTime) * 0.001f;
  // For these fish the interval's field carries the seed.
  std::unique_ptr<Motion> motion =
      GetFishSteering(FishType(fish.m_FishID), fish.m_FishInterval, {float(fish.m_StartX), float(fish.m_StartY)},
                      {float(fish.m_StartDirX), float(fish.m_StartDirY)}, start, std::move(groundTurn));
  if (!motion) throw eng::Error("a fish of this type can't find its way: " + std::to_string(fish.m_FishID));
  return {{{Kind(fish.m_FishID), fish.m_FishSID, start, start + kLifetime}, nullptr}, std::move(motion)};
}

// --- those on the server's paths

void SupplyPaths::Load(const std::string& name, std::string_view script) {
  // The name must be what path names begin with, such as AI_24. Loading it again replaces the
  // earlier script.
  m_scripts[name] = PathScript::PathFactor::LoadScriptByJSON(script);
}

std::optional<FishPlan> SupplyPaths::Fish(const SupplyPathFishInfo& info, const Network::GroupFishData* group) const {
  const std::string& name = info.pathName;
  // For AI_24_Path_1 the second underscore is at 5: the script is AI_24, the path Path_1. With no
  // underscore the inner search gives npos, which wraps to 0 when 1 is added, so the outer one
  // finds nothing either.
  const size_t cut = name.find('_', name.find('_') + 1);  // behind the script
  const auto script = m_scripts.find(group ? group->sScriptName : name.substr(0, cut));
  if (cut == name.npos || script == m_scripts.end()) return {};
  for (const auto& path : script->second) {
    const auto* line = dynamic_cast<const PathScript::LinePath*>(path.get());
    // Different groups of a script may have paths of the same name, so a group's fish must match
    // the owner's name too. Without a group the first match is taken.
    if (!line || line->Name != name.substr(cut + 1) || (group && line->BeOwnedBy->Name != group->sGroupName)) continue;
    // The last time of the line is its length: spawned at 12000 on a line that ends at 18.5, the
    // fish lives from 12 to 30.5. A line therefore needs at least one time.
    const float start = float(info.spawnedTime) * 0.001f;
    return FishPlan{{Kind(info.fishKind), info.fishSID, start, start + line->TimeCountArray.back()}, path};
  }
  return {};
}

}  // namespace Brindor4
