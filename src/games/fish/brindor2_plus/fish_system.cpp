/*
 * Chooses the class of a fish that is to appear and the way a weapon's kill is shown. SetupFish
 * goes by rank first, then by the mark, then by kind. lookOf sorts the bullet types, and showKill
 * uses its answer to hold back a marked fish. KillFish, showKill and FishTag leave the rest to the
 * shared system.
 */
#include "games/fish/brindor2_plus/fish_system.h"

#include "games/fish/brindor2_plus/bonus_fish.h"
#include "games/fish/brindor2_plus/rules/weapons.h"
#include "games/fish/brindor2_plus/tiger_shark.h"
#include "games/fish/common/sea/electric_jelly_fish.h"

REGISTER_COMPONENT(BD2Plus::BD2Plus_FishSystem)

namespace BD2Plus {

using namespace fish;

std::unique_ptr<FishBase> BD2Plus_FishSystem::SetupFish(const FishPlan& plan) {
  using enum enumFishKind;
  using enum ENUM_SFX_ID;
  using Manner = BossBase::Manner;
  const Kind kind = plan.info.Kind;
  const Rank rank = kinds()[kind];
  // Rank is asked before the mark, so a marked kind ranked Small or Big would not become a
  // FrozenFish.
  if (rank == Rank::Small) return std::make_unique<SmallFish>(plan, *this);
  if (rank == Rank::Big) return std::make_unique<BigFish>(plan, *this);
  if (IsMarked(kind)) return std::make_unique<FrozenFish>(plan, *this);
  switch (kind) {
    case FISH_KRAKEN_DRAGON:
      return std::make_unique<Dragon>(plan, *this, Manner{"king_dragon", SFX_DRAGON_CATCH, SFX_BOSS_CATCH});
    case FISH_KRAKEN_LOBSTERGENERAL:
      return std::make_unique<BossBase>(plan, *this, Manner{"king_lobster", SFX_LOBSTER_KING_CATCH, SFX_BOSS_CATCH});
    case FISH_KRAKEN_TIGERSHARK:
      return std::make_unique<TigerShark>(plan, *this,
                                          Manner{"king_tigershark", SFX_TIGER_SHARK_CATCH, SFX_BOSS_CATCH});
    case FISH_KRAKEN_LASERJELLYFISH:
      return std::make_unique<JellyfishKing>(plan, *this,
                                             Manner{"king_jellyfish", SFX_DRAGON_CATCH, SFX_ELE_JELLY_CATCH});
    case FISH_BONUS_BOMB_CRAB:
      return std::make_unique<BombFish>(plan, *this);
    case FISH_BONUS_TORPEDO_CRAB:
      return std::make_unique<TorpedoFish>(plan, *this);
    case FISH_BONUS_ELECTRO_JELLYFISH:
      return std::make_unique<ElectricJellyFish>(plan, *this);
    default:
      return nullptr;
  }
}

FishBase* BD2Plus_FishSystem::KillFish(int32_t sid, const BlastData& kill) {
  FishBase* fish = fish::BD2Plus_FishSystem::KillFish(sid, kill);
  // A null from the base is passed on as it is; the extra sound and effect are for the local
  // player's big catches.
  if (fish && kill.IsLocal && fish->rank() == Rank::Big) {
    stage.sound->PlaySFX(Sfx::SFX_CATCH_BIG_FISH);
    stage.effects->CreateBigFishEffect(fish->position());
  }
  return fish;
}

void BD2Plus_FishSystem::showKill(FishBase& fish, int32_t bulletType) {
  // Compares by the order of KillLook's values, so reordering that enum changes which kills of
  // marked fish have to wait. Those that wait skip the base's display.
  if (IsMarked(fish.Info().Kind) && lookOf(bulletType) < KillLook::Burns) return fish.OnDelayGet();
  fish::BD2Plus_FishSystem::showKill(fish, bulletType);
}

KillLook BD2Plus_FishSystem::lookOf(int32_t bulletType) const {
  switch (bulletType) {
    case CANNON_FAST:
      return KillLook::Pushed;
    case CANNON_TORPEDO:
    case CANNON_BOMB:
      return KillLook::Burns;
    case CANNON_FROZEN:
      return KillLook::Iced;
    case CANNON_ELECTRIC:
      return KillLook::Held;
    default:
      return KillLook::Plain;
  }
}

std::string BD2Plus_FishSystem::FishTag(enumFishKind kind) const {
  // The humpback goes by the killer whale's tag, so whatever is looked up by tag serves both.
  return fish::BD2Plus_FishSystem::FishTag(kind == Kind::FISH_HUMPBACKWHALE ? Kind::FISH_KILLERWHALE : kind);
}

bool BD2Plus_FishSystem::paysBossItself(int32_t bulletType) const { return bulletType != CANNON_FLAME; }

bool BD2Plus_FishSystem::flashes(int32_t bulletType) const {
  // Types 0 to 2 and 7 flash; the torpedo, 3, and the bonus types 10 to 12 do not.
  return bulletType <= CANNON_TARGETED || bulletType == CANNON_FLAME;
}

}  // namespace BD2Plus
