/*
 * Numbers this game's fish and sorts the numbers by rank. The common code carries a fish as a
 * plain Kind; Own turns that into a named value here, and kKinds gives the rank by which the sea
 * picks the fish's class.
 */
#pragma once

#include "games/fish/common/rules/fish_kind.h"

namespace Brindor3::Fish {

using fish::Kind;
using fish::Rank;

// Counting goes on from -1, so FISH_NORNAL_MIN is 0 and FISH_DRAGON_BOMB is 36. A name put in
// between would shift the later ones away from kKinds.
ENUM_CLASS(ENUM_FISH_KIND, int32_t, FISH_NONE = -1, FISH_NORNAL_MIN, FISH_NEMO, FISH_BUTTERFLY, FISH_PUFFERFISH,
           FISH_SEASNAIL, FISH_FLATFISH, FISH_LOBSTER, FISH_SAILFISH, FISH_OCTOPUS, FISH_ANGLEFISH, FISH_SEATURTLE,
           FISH_SAWTOOTHSHARK, FISH_MANTARAY, FISH_GIANT_NEMO, FISH_GIANT_BUTTERFLY, FISH_GIANT_PUFFERFISH,
           FISH_GOLDEN_NEMO, FISH_GOLDEN_BUTTERFLY, FISH_GOLDEN_PUFFERFISH, FISH_SHARK, FISH_KILLERWHALE,
           FISH_HUMPBACKWHALE, UNKNOWN_FISH_22, FISH_KRAKEN_TACO, FISH_KRAKEN_CRAB, FISH_KRAKEN_CRYSTAL,
           FISH_KRAKEN_CROCODILE, FISH_KRAKEN_TURTLE, FISH_KRAKEN_DRAGON, FISH_CRAB_MULTI_BOMB, FISH_CRAB_LASER,
           FISH_CRAB_DRILL, UNKNOWN_FISH_32, FISH_CRAB_WHEEL, FISH_ELECTRIC_JELLYFISH, UNKNOWN_FISH_35,
           FISH_DRAGON_BOMB)

constexpr ENUM_FISH_KIND Own(Kind k) { return ENUM_FISH_KIND(k); }  // the common code counts by the same numbers

// First kind, last kind, rank, with both ends included: 13 is FISH_GIANT_NEMO and 21
// FISH_HUMPBACKWHALE. 22, 32 and 35 stand in no row.
constexpr fish::KindTable kKinds{{0, 12, Rank::Small}, {13, 21, Rank::Big},   {23, 28, Rank::Boss},
                                 {36, 36, Rank::Boss}, {29, 31, Rank::Bonus}, {33, 34, Rank::Bonus}};

}  // namespace Brindor3::Fish
