#include "games/fish/brindor4/sea/fish_system.h"

#include "games/fish/brindor4/sea/caught_fish.h"
#include "games/fish/brindor4/sea/escape.h"
#include "games/fish/brindor4/sea/game_event.h"
#include "games/fish/brindor4/sea/own_kings.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor4::FishSystem)

namespace Brindor4 {

void FishSystem::onStart() {
  BD2Plus_FishSystem::onStart();
  flashesForAll = false;
  for (const Ref<TextAsset>& script : supplyScripts) m_paths.Load(script->name, script->text);
  onFishSpawned.add({this, [](FishBase& fish) { fish.ToggleShadow(HasShadow(Own(fish.Info().Kind))); }});
}

std::unique_ptr<FishBase> FishSystem::SetupFish(const FishPlan& plan) {
  switch (kinds()[plan.info.Kind]) {
    case Rank::Small:
      return std::make_unique<CommonFish>(plan, *this);
    case Rank::Big:
      return std::make_unique<BigFish>(plan, *this);
    case Rank::Bonus:
      return std::make_unique<BonusFish>(plan, *this);
    case Rank::Boss:
      return setupBoss(plan);
    case Rank::Event:
      return makeEventFish ? makeEventFish(plan) : nullptr;
    default:
      return nullptr;
  }
}

std::unique_ptr<FishBase> FishSystem::setupBoss(const FishPlan& plan) {
  const auto flying = [&](std::string banner, Cue bark, std::optional<Cue> call = {}) {
    return std::make_unique<FlyingKing>(plan, *this, std::move(banner), bark, call);
  };
  switch (Own(plan.info.Kind)) {
    case FishType::MERMAID:
      return flying("king_mermaid", SoundConfig::SE_MERMAID_BARK, SoundConfig::SE_MERMAID_KISS);
    case FishType::KRAKEN_PHOENIX:
      return flying("king_phoenix", SoundConfig::SE_PHOENIX_BARK, SoundConfig::SE_PHOENIX_FLY);
    case FishType::RED_DRAGON:
      return flying("king_red_dragon", SoundConfig::SE_RED_DRGN_BARK, SoundConfig::SE_RED_DRGN_IN);
    case FishType::KRAKEN_DRAGON:
    case FishType::THUNDER_DRAGON:
      return flying("king_dragon", SoundData::SE_DRAGON_BARK);
    case FishType::KRAKEN_TURTLE:
      return std::make_unique<King>(plan, *this, "king_turtle", std::nullopt);
    case FishType::KRAKEN_CRAB:
      return std::make_unique<CrabKing>(plan, *this, "king_crab", SoundData::SE_CRAB_BARK);
    case FishType::KRAKEN_CRYSTAL:
      return std::make_unique<CrystalKing>(plan, *this, "king_crystal", SoundData::SE_LANTERN_BARK);
    default:
      return makeKing(plan);
  }
}

KingSea::End FishSystem::endOf(Kind king) const {
  constexpr ShakeProperties kShaken{.frequency = 40, .mangnitude = 20, .duration = 1},
      kTrembles{.frequency = 40, .mangnitude = 30, .duration = 2};
  constexpr int kOnlyFirst = 99;
  switch (Own(king)) {
    case FishType::KRAKEN_TACO:
      return {kShaken, kOnlyFirst, 0.2f, 0};
    case FishType::KRAKEN_CRAB:
      return {kShaken, 1, 0.2f, 0};
    case FishType::MERMAID:
    case FishType::KRAKEN_PHOENIX:
      return {kShaken, 2, 0.2f, 0};
    case FishType::KRAKEN_DRAGON:
    case FishType::RED_DRAGON:
      return {kShaken, 0, 0.2f, 0};
    case FishType::KRAKEN_CROCODILE:
    case FishType::THUNDER_DRAGON:
      return {kTrembles, 2, 1, 0};
    default:
      return {kTrembles, 1, 1, 0};
  }
}

// Awards take the fish that they have caught one by one, as their shows reach them.
void FishSystem::showKill(FishBase& fish, int32_t weapon) {
  if (weapon > Player::Focused) return;
  if (auto* guest = dynamic_cast<EventFish*>(&fish)) return guest->Catch();
  if (fish.rank() == Rank::Bonus && fish.blastData().BonusType != 0) return fish.OnDelayGet();
  fish.OnGet();
}

std::string FishSystem::nameInErrors(const sFishInfo& fish) const {
  return text::format("{0}({1})", {enumName(Own(fish.Kind)), fish.SID});
}

void FishSystem::EscapeFishes() {
  for (FishBase* fish : m_FishListInScene)
    if (fish->isAlive() && !dynamic_cast<FlyingKing*>(fish))
      fish->Follow(std::make_unique<Escape>(vec2(fish->transform()->pos()), fish->transform()->angles().z));
  CallFishesLeave();
}

// --- what the server sends in

void FishSystem::supplySpecificFish(const SupplySpecificFishInfo& info) {
  if (Own(Kind(info.fish.m_FishID)) == FishType::KRAKEN_TACO) freeLocation(info.fish.m_FishInterval);
  CreateFish(SteeringFish(info, groundTurn()));
}

void FishSystem::supplyPathFish(const SupplyPathFishInfo& info) {
  supply(info, nullptr, "Failed to supply path fish: ");
}

void FishSystem::supplyGroupFish(const Network::GroupFishData& group) {
  for (const SupplyPathFishInfo& info : group.vecLine) supply(info, &group, "Failed to supply group path fish: ");
}

void FishSystem::supplyOddsFish(const Network::OddsFishData& info) {
  supplyPathFish(info);
  if (auto* fish = dynamic_cast<EventFish*>(GetFish(info.fishSID))) fish->Rise(info.odds, info.fishLevel, true);
}

void FishSystem::syncOddsFish(const Network::SyncOddsFishData& risen) {
  if (auto* fish = dynamic_cast<EventFish*>(GetFish(risen.fishUniqueId)); fish && fish->isSpawned())
    fish->Rise(risen.odds, risen.fishLevel, false);
}

void FishSystem::supply(const SupplyPathFishInfo& info, const Network::GroupFishData* group,
                        std::string_view complaint) {
  auto fish = m_paths.Fish(info, group);
  if (!fish) return log::write(log::Warning, std::string(complaint) + info.pathName);
  CreateFish({std::move(*fish), nullptr});
}

}  // namespace Brindor4
