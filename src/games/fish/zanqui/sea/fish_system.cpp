/*
 * Chooses the class for each fish and plays out its death according to the weapon. KillFish stores
 * the kill in the fish and hands a living one to showKill, which completes the catch at once,
 * completes it after an effect, or leaves that to the weapon. Freezing, thawing and clearing go
 * through the list of fish in the scene.
 */
#include "games/fish/zanqui/sea/fish_system.h"

#include "games/fish/common/sea/electric_jelly_fish.h"
#include "games/fish/zanqui/sea/bosses.h"
#include "games/fish/zanqui/sea/dragon_turtle_king.h"
#include "games/fish/zanqui/sea/drill_fish.h"
#include "games/fish/zanqui/sea/fish_effect_controller.h"
#include "games/fish/zanqui/sea/ordinary_fish.h"
#include "games/fish/zanqui/sea/poison_fish.h"
#include "games/fish/zanqui/sea/yarnock.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_FishSystem)

namespace BD2PlusZQ {

std::unique_ptr<FishBase> BD2Plus_FishSystem::SetupFish(const FishPlan& plan) {
  const Kind kind = plan.info.Kind;
  // The order decides for kinds that pass more than one test: small comes before hero, and hero
  // before big, so a hero of big rank still becomes a HeroFish.
  if (kinds()[kind] == Rank::Small) return std::make_unique<SmallFish>(plan, *this);
  if (IsHero(kind)) return std::make_unique<HeroFish>(plan, *this);
  if (kinds()[kind] == Rank::Big) return std::make_unique<BigFish>(plan, *this);
  if (IsMarked(kind)) return std::make_unique<BombFish>(plan, *this);
  switch (kind) {
    case Kind::FISH_KRAKEN_DRAGON:
      return std::make_unique<Dragon>(plan, *this);
    case FISH_KRAKEN_DRAGONTURTLE:
      return std::make_unique<DragonTurtleKing>(plan, *this);
    case FISH_KRAKEN_MONSTERFISH:
      return std::make_unique<MonsterFish>(plan, *this);
    case Kind::FISH_KRAKEN_LASERJELLYFISH:
      return std::make_unique<JellyfishKing>(plan, *this);
    case FISH_KRAKEN_ZANQUI:
      return std::make_unique<Yarnock>(plan, *this);
    case FISH_BONUS_POISON_FISH:
      return std::make_unique<PoisonFish>(plan, *this);
    case Kind::FISH_BONUS_ELECTRO_JELLYFISH:
      return std::make_unique<ElectricJellyFish>(plan, *this);
    case FISH_BONUS_DRILL_FISH:
      return std::make_unique<Drillfish>(plan, *this);
    default:
      // The caller gets no fish for a kind that has no class here.
      return nullptr;
  }
}

FishBase* BD2Plus_FishSystem::KillFish(int32_t sid, const BlastData& kill) {
  FishBase* fish = fishToKill(sid);
  if (!fish) return nullptr;
  fish->comeBack(m_clock.local());
  fish->SetKill(kill);  // one that is not there yet never comes
  // The caller can't tell this case from an unknown sid: both give nullptr, and no kill is shown.
  if (!fish->isAlive()) return nullptr;
  showKill(*fish, kill.BulletType);
  return fish;
}

std::string BD2Plus_FishSystem::nameInErrors(const sFishInfo& fish) const {
  // A kind without a name is written as its number, such as "57 / 1203" for kind 57 with SID 1203.
  const std::string_view name = enumName(fish.Kind);
  return text::format("{0} / {1}", {name.empty() ? std::to_string(int32_t(fish.Kind)) : std::string(name), fish.SID});
}

void BD2Plus_FishSystem::showKill(FishBase& fish, int32_t bulletType) {
  // The effect starts at once and the fish is held, but OnGet comes only after secs. The delay has
  // its own timer and does not use the effect's callback, so the catch also completes in low
  // quality, where these three effects are left out.
  const auto suffer = [&fish](ENUM_FISH_EFFECT_TYPE effect, float secs) {
    fish.ApplyEffect(effect);
    fish.OnDelayGet();
    tween::call(fish, secs, {&fish, &FishBase::OnGet});
  };
  switch (bulletType) {
    case CANNON_LASER:
      fish.ToggleShadow(false);
      // This is as long as the melting takes, so the catch completes just when the fish has
      // dissolved.
      return suffer(ENUM_FISH_EFFECT_TYPE::DISSOLVE, 2.5f);
    case CANNON_BOMB:
      return suffer(ENUM_FISH_EFFECT_TYPE::FIRE, 1.5f);
    case CANNON_POISON:
      return suffer(ENUM_FISH_EFFECT_TYPE::POISON, 1.5f);
    case CANNON_ELECTRIC:  // these two complete the catch themselves
      return fish.OnDelayGet();
    case CANNON_ZANQUI:
      // Without collision it can't be hit again while the weapon still has to finish it.
      return fish.ToggleCollision(false);
    default:
      return fish.OnGet();
  }
}

void BD2Plus_FishSystem::Freeze() {
  PauseScriptTime();
  for (FishBase* fish : m_FishListInScene)
    if (fish->isAlive()) fish->ApplyEffect(ENUM_FISH_EFFECT_TYPE::FROZEN);
}

void BD2Plus_FishSystem::thaw() {
  // Dead fish are included, as one may have been killed while frozen; Pop leaves a fish without
  // ice as it is. The cast to a reference throws if a fish has another kind of controller, so all
  // must carry this game's own.
  for (FishBase* fish : m_FishListInScene)
    dynamic_cast<FishEffectController&>(*fish->identifier()->effects).Pop(ENUM_FISH_EFFECT_TYPE::FROZEN);
  ResumeScriptTime();
}

void BD2Plus_FishSystem::FadeFishes() {
  // Those already caught are left to finish their catch.
  for (FishBase* fish : m_FishListInScene)
    if (fish->isAlive()) fish->Leave();
}

}  // namespace BD2PlusZQ
