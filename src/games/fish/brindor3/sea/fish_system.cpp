#include "games/fish/brindor3/sea/fish_system.h"

#include "games/fish/brindor3/sea/ordinary_fish.h"
#include "games/fish/brindor3/sea/pulled_fish.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor3::Fish::FishSystem)

namespace Brindor3::Fish {

// A wide screen shows more of the sea, and all of it is in play.
void FishSystem::onStart() {
  BD2Plus_FishSystem::onStart();
  SeaField& field = pathManner.field;
  const float wider = field.half.x * (AutoScreenSize::ScreenScale() - 1);
  field.half.x += wider;
  field.beyond.x -= wider;
  for (const Ref<TextAsset>& script : supplyScripts) m_paths.Load(script->name, script->text);
}

std::unique_ptr<FishBase> FishSystem::SetupFish(const FishPlan& plan) {
  const Rank rank = kinds()[plan.info.Kind];
  if (rank == Rank::Small) return std::make_unique<FadingFish>(plan, *this);
  if (rank == Rank::Big) return std::make_unique<PulledFish>(plan, *this);
  if (rank == Rank::Bonus) return std::make_unique<BonusFish>(plan, *this);
  return makeKing(plan);
}

// --- hits and kills

// The bonus games take the fish that they have caught one by one, as their shows reach them.
void FishSystem::showKill(FishBase& fish, int32_t weapon) {
  using enum ENUM_FISH_KIND;
  if (weapon > Player::BONUS_FLAME) return;
  const ENUM_FISH_KIND kind = Own(fish.Info().Kind);
  if (kind == FISH_ELECTRIC_JELLYFISH || kind == FISH_CRAB_WHEEL) return fish.OnDelayGet();
  fish.OnGet();
}

// --- what the server sends in

std::string FishSystem::nameInErrors(const sFishInfo& fish) const {
  return text::format("{0}({1})", {enumName(Own(fish.Kind)), fish.SID});
}

void FishSystem::SupplyFish(const SupplyPathFishInfo& info) {
  if (auto fish = m_paths.PathFish(info)) return CreateFish({std::move(*fish), nullptr});
  Debug::Log(Debug::ERROR, "FishSystem - Not found the path: {0}", info.pathName);
}

void FishSystem::SupplyGroupFishes(const Network::SupplyGroupFishInfo& info) {
  auto group = m_paths.groupFishes(info);
  if (!group) return Debug::Log(Debug::ERROR, "FishSystem - Not found the group: {0}", info.groupName);
  for (FishPlan& fish : *group) CreateFish({std::move(fish), nullptr});
}

void FishSystem::SupplyFish(const SupplySpecificFishInfo& info) {
  if (Own(Kind(info.fish.m_FishID)) == ENUM_FISH_KIND::FISH_KRAKEN_TACO) freeLocation(info.fish.m_FishInterval);
  CreateFish(SteeringFish(info, groundTurn()));
}

}  // namespace Brindor3::Fish
