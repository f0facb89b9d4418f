#pragma once

#include "engine/core/fields.h"

namespace fishing {

// The numbers that scripts and the server give the fish. A fork may show another animal under a number.
ENUM_CLASS(enumFishKind, int32_t, NONE = -1, FISH_NORNAL_MIN, FISH_NEMO, FISH_BUTTERFLY, FISH_PUFFERFISH, FISH_SEASNAIL,
           FISH_FLATFISH, FISH_LOBSTER, FISH_SAILFISH, FISH_OCTOPUS, FISH_ANGLEFISH, FISH_SEATURTLE, FISH_SAWTOOTHSHARK,
           FISH_MANTARAY, FISH_GIANT_NEMO, FISH_GIANT_BUTTERFLY, FISH_GIANT_PUFFERFISH, FISH_SHARK, FISH_KILLERWHALE,
           FISH_GOLDEN_NEMO, FISH_GOLDEN_BUTTERFLY, FISH_GOLDEN_PUFFER_FISH, FISH_GOLDEN_KILLER_WHALE,
           FISH_GOLDEN_SHARK, FISH_HUMPBACKWHALE, FISH_KRAKEN_TACO, FISH_KRAKEN_CRAB, FISH_KRAKEN_CRYSTAL,
           FISH_KRAKEN_CROCODILEM, FISH_KRAKEN_DRAGON, FISH_KRAKEN_LOBSTERGENERAL, FISH_KRAKEN_TIGERSHARK,
           FISH_KRAKEN_LASERJELLYFISH, FISH_KRAKEN_GIANTSQUID, FISH_BONUS_BOMB_CRAB, FISH_BONUS_TORPEDO_CRAB,
           FISH_BONUS_ELECTRO_JELLYFISH, FISH_BONUS_DRILL_CRAB, FISH_FROZEN_NORNAL_MIN = 128, FISH_FROZEN_NEMO,
           FISH_FROZEN_BUTTERFLY, FISH_FROZEN_PUFFERFISH, FISH_FROZEN_SEASNAIL, FISH_FROZEN_FLATFISH,
           FISH_FROZEN_LOBSTER, FISH_FROZEN_SAILFISH, FISH_FROZEN_OCTOPUS, FISH_FROZEN_ANGLEFISH, FISH_FROZEN_SEATURTLE,
           FISH_FROZEN_SAWTOOTHSHARK, FISH_FROZEN_MANTARAY, TOTAL)
using Kind = enumFishKind;

constexpr int TOTAL_FISH_KINDS = 37;             // without the marked ones
constexpr float BONUS_SPAWN_LIMIT_TIME = 340.f;  // of the level's clock: no bonus fish sets out from then on

constexpr bool IsSmall(Kind k) { return k >= Kind::FISH_NORNAL_MIN && k <= Kind::FISH_MANTARAY; }
constexpr bool IsBig(Kind k) { return k >= Kind::FISH_GIANT_NEMO && k <= Kind::FISH_HUMPBACKWHALE; }
constexpr bool IsOrdinary(Kind k) { return IsSmall(k) || IsBig(k); }
constexpr bool IsBoss(Kind k) { return k >= Kind::FISH_KRAKEN_TACO && k <= Kind::FISH_KRAKEN_GIANTSQUID; }

// A small fish with bit 7 set carries a bonus, as the frozen ones do.
constexpr bool IsMarked(Kind k) { return k >= Kind::FISH_FROZEN_NORNAL_MIN && k < Kind::TOTAL; }
constexpr Kind Unmarked(Kind k) { return Kind(int32_t(k) & 0x7f); }
constexpr bool IsBonus(Kind k) {
  return IsMarked(k) || (k >= Kind::FISH_BONUS_BOMB_CRAB && k <= Kind::FISH_BONUS_DRILL_CRAB);
}

}  // namespace fishing
