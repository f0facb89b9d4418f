#include "games/fish/brindor4/rules/level_fish.h"

#include "games/fish/common/steering/king_steering.h"
#include "games/fish/common/steering/swing_steering.h"
#include "games/fish/common/steering/taco_steering.h"

namespace Brindor4 {

using namespace fish;

std::vector<FishPlan> ReadLevel(std::string_view script) {
  return FishOf(PathScript::PathFactor::LoadScriptByJSON(script));
}

// --- those that find their own way

std::unique_ptr<Motion> GetFishSteering(FishType type, int32_t seed, Vec2 position, Vec2 lookAt, float startTime,
                                        eng::Callback<float()> groundTurn) {
  const Steering::Start start{seed, position, lookAt, startTime};
  using enum FishType;
  switch (type) {
    case FLATFISH:
      return std::make_unique<SwingSteering>(start, kField, SwingParameters::flatFish);
    case SEATURTLE:
      return std::make_unique<SwingSteering>(start, kField, SwingParameters::turtle);
    case KRAKEN_TACO:
      return KingTacoSteering::isLocation(seed)
                 ? std::make_unique<KingTacoSteering>(start, kField, std::move(groundTurn))
                 : nullptr;
    case KRAKEN_CROCODILE:
      return std::make_unique<KingCrocodileSteering>(start, kField);
    case KRAKEN_TURTLE:
      return std::make_unique<KingTurtleSteering>(start, kField);
    case MERMAID:
    case KRAKEN_PHOENIX:
    case KRAKEN_DRAGON:
    case THUNDER_DRAGON:
    case RED_DRAGON:
      return std::make_unique<DragonSteering>(start, kField);
    case ELECTRIC_JELLYFISH:
      return std::make_unique<ElectricFishSteering>(start, kField);
    default:
      return nullptr;
  }
}

Supply SteeringFish(const SupplySpecificFishInfo& info, eng::Callback<float()> groundTurn) {
  constexpr float kLifetime = 30;
  const auto& fish = info.fish;
  const float start = float(fish.m_StartTime) * 0.001f;
  std::unique_ptr<Motion> motion =
      GetFishSteering(FishType(fish.m_FishID), fish.m_FishInterval, {float(fish.m_StartX), float(fish.m_StartY)},
                      {float(fish.m_StartDirX), float(fish.m_StartDirY)}, start, std::move(groundTurn));
  if (!motion) throw eng::Error("a fish of this type can't find its way: " + std::to_string(fish.m_FishID));
  return {{{Kind(fish.m_FishID), fish.m_FishSID, start, start + kLifetime}, nullptr}, std::move(motion)};
}

// --- those on the server's paths

void SupplyPaths::Load(const std::string& name, std::string_view script) {
  m_scripts[name] = PathScript::PathFactor::LoadScriptByJSON(script);
}

std::optional<FishPlan> SupplyPaths::Fish(const SupplyPathFishInfo& info, const Network::GroupFishData* group) const {
  const std::string& name = info.pathName;
  const size_t cut = name.find('_', name.find('_') + 1);  // behind the script
  const auto script = m_scripts.find(group ? group->sScriptName : name.substr(0, cut));
  if (cut == name.npos || script == m_scripts.end()) return {};
  for (const auto& path : script->second) {
    const auto* line = dynamic_cast<const PathScript::LinePath*>(path.get());
    if (!line || line->Name != name.substr(cut + 1) || (group && line->BeOwnedBy->Name != group->sGroupName)) continue;
    const float start = float(info.spawnedTime) * 0.001f;
    return FishPlan{{Kind(info.fishKind), info.fishSID, start, start + line->TimeCountArray.back()}, path};
  }
  return {};
}

}  // namespace Brindor4
