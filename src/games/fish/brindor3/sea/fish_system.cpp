#include "games/fish/brindor3/sea/fish_system.h"

#include "games/fish/brindor3/sea/kings.h"
#include "games/fish/brindor3/sea/ordinary_fish.h"
#include "games/fish/brindor3/sea/pulled_fish.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor3::Fish::FishSystem)

namespace Brindor3::Fish {

void FishSystem::onStart() {
  for (const Ref<TextAsset>& script : supplyScripts) m_paths.Load(script->name, script->text);
}

std::unique_ptr<FishBase> FishSystem::SetupFish(const FishPlan& plan) {
  using enum ENUM_FISH_KIND;
  const Rank rank = kinds()[plan.info.Kind];
  if (rank == Rank::Small) return std::make_unique<FadingFish>(plan, *this);
  if (rank == Rank::Big) return std::make_unique<PulledFish>(plan, *this);
  if (rank == Rank::Bonus) return std::make_unique<BonusFish>(plan, *this);
  switch (Own(plan.info.Kind)) {
    case FISH_KRAKEN_TACO:
      return std::make_unique<KingTaco>(plan, *this, "king_taco", SoundData::SE_TACO_BARK);
    case FISH_KRAKEN_CRAB:
      return std::make_unique<KingCrabFish>(plan, *this, "king_crab", SoundData::SE_CRAB_BARK, King::kStandsStill);
    case FISH_KRAKEN_CRYSTAL:
      return std::make_unique<KingCrystalFish>(plan, *this, "king_crystal", SoundData::SE_LANTERN_BARK,
                                               King::kStandsStill);
    case FISH_KRAKEN_CROCODILE:
      return std::make_unique<King>(plan, *this, "king_crocodile", SoundData::SE_CROCODILE_BARK);
    case FISH_KRAKEN_TURTLE:
      return std::make_unique<King>(plan, *this, "king_turtle", SoundData::SE_DRAGON_BARK);
    case FISH_KRAKEN_DRAGON:
    case FISH_DRAGON_BOMB:
      return std::make_unique<King>(plan, *this, "king_dragon", SoundData::SE_DRAGON_BARK);
    default:
      return nullptr;
  }
}

// --- hits and kills

// The bonus games take the fish that they have caught one by one, as their shows reach them.
void FishSystem::ShowKill(FishBase& fish, int32_t weapon) {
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
  auto group = m_paths.GroupFishes(info);
  if (!group) return Debug::Log(Debug::ERROR, "FishSystem - Not found the group: {0}", info.groupName);
  for (FishPlan& fish : *group) CreateFish({std::move(fish), nullptr});
}

void FishSystem::SupplyFish(const SupplySpecificFishInfo& info) {
  if (Own(Kind(info.fish.m_FishID)) == ENUM_FISH_KIND::FISH_KRAKEN_TACO) freeLocation(info.fish.m_FishInterval);
  CreateFish(SteeringFish(info, {m_Maps.get(), &MapSystem::RotationZ}));
}

void FishSystem::freeLocation(int32_t location) {
  const std::vector<FishBase*> shown = m_FishListInScene;
  for (FishBase* fish : shown)
    if (const auto* tentacle = dynamic_cast<KingTaco*>(fish);
        tentacle && tentacle->isAlive() && tentacle->location() == location)
      fish->Release();
}

}  // namespace Brindor3::Fish
