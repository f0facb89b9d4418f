/*
 * Numbers this game's fish and sorts them: by rank, by the group within which aiming goes on, and
 * by whether they have a shadow. Ranks and most groups are ranges of numbers, so they rest on the
 * order of FishType.
 */
#pragma once

#include "games/fish/common/rules/fish_kind.h"

namespace Brindor4 {

using fish::Kind;
using fish::Rank;

// Counts from 0, so MERMAID is 22, CRAB_BOMB 30 and CHRISTMAS_FISH 37. A type put in between
// shifts those behind it, and then kKinds and the numbers in the server's records no longer fit.
ENUM_CLASS(FishType, int16_t, NORNAL_MIN, NEMO, BUTTERFLY, PUFFERFISH, SEASNAIL, FLATFISH, LOBSTER, SAILFISH, OCTOPUS,
           ANGLEFISH, SEATURTLE, SAWTOOTHSHARK, MANTARAY, GIANT_NEMO, GIANT_BUTTERFLY, GIANT_PUFFERFISH, GOLDEN_NEMO,
           GOLDEN_BUTTERFLY, GOLDEN_PUFFERFISH, SHARK, KILLERWHALE, HUMPBACKWHALE, MERMAID, KRAKEN_TACO, KRAKEN_CRAB,
           KRAKEN_CRYSTAL, KRAKEN_CROCODILE, KRAKEN_TURTLE, KRAKEN_DRAGON, KRAKEN_PHOENIX, CRAB_BOMB, CRAB_LASER,
           CRAB_DRILL, CRAB_RAYTHEON, CRAB_WHEEL, ELECTRIC_JELLYFISH, THUNDER_DRAGON, CHRISTMAS_FISH,
           GOD_OF_WEALTH_FISH, PARTY_TUK_TUK, DRAGON_BOAT_FISH, DANCE_LION_RED, DANCE_LION_BLUE, DANCE_LION_YELLOW,
           RED_DRAGON, HALLOWEEN_RED, HALLOWEEN_BLUE, HALLOWEEN_PURPLE)

constexpr FishType Own(Kind k) { return FishType(k); }  // the common code counts by the same numbers
constexpr Kind kind(FishType own) { return Kind(int32_t(own)); }

// The lions and the masked fish pay like big ones.
constexpr fish::KindTable kKinds{{0, 12, Rank::Small},  {13, 21, Rank::Big},  {22, 29, Rank::Boss},
                                 {30, 35, Rank::Bonus}, {36, 36, Rank::Boss}, {37, 40, Rank::Event},
                                 {41, 43, Rank::Big},   {44, 44, Rank::Boss}, {45, 47, Rank::Big}};

// Who aims at one of these goes on to another of its group.
enum class FishGroup { None, Bonus, Boss, DanceLion, Halloween };
constexpr FishGroup GroupOf(FishType type) {
  using enum FishType;
  if (type >= CRAB_BOMB && type <= CRAB_WHEEL) return FishGroup::Bonus;
  if (type >= DANCE_LION_RED && type <= DANCE_LION_YELLOW) return FishGroup::DanceLion;
  if (type >= HALLOWEEN_RED && type <= HALLOWEEN_PURPLE) return FishGroup::Halloween;
  // ELECTRIC_JELLYFISH, 35, has the rank Bonus but lies behind CRAB_WHEEL, so it ends here with
  // None; RED_DRAGON, 44, is a Boss by its rank.
  return kKinds[kind(type)] == Rank::Boss ? FishGroup::Boss : FishGroup::None;
}

// A type that isn't named here has one, and so would a newly added one.
constexpr bool HasShadow(FishType type) {
  using enum FishType;
  return type != MERMAID && type != KRAKEN_DRAGON && type != KRAKEN_PHOENIX && type != THUNDER_DRAGON &&
         type != GOD_OF_WEALTH_FISH && type != PARTY_TUK_TUK && type != RED_DRAGON;
}

}  // namespace Brindor4
