#pragma once

#include <array>

#include "engine/core/fields.h"

namespace fish {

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

// A small fish with bit 7 set carries a bonus, as the frozen ones do.
constexpr bool IsMarked(Kind k) { return k >= Kind::FISH_FROZEN_NORNAL_MIN && k < Kind::TOTAL; }
constexpr Kind Unmarked(Kind k) { return Kind(int32_t(k) & 0x7f); }

// What a fish is to a game. The small and the big ones only pay.
enum class Rank : uint8_t { None, Small, Big, Boss, Bonus, Event };
constexpr bool IsOrdinary(Rank r) { return r == Rank::Small || r == Rank::Big; }

// The ranks of a game's fish, by their numbers on the wire.
class KindTable {
 public:
  struct Stretch {
    int32_t first, last;
    Rank rank;
  };
  constexpr KindTable(std::initializer_list<Stretch> all) {
    for (const Stretch& stretch : all)
      for (int32_t kind = stretch.first; kind <= stretch.last; ++kind) m_ranks.at(size_t(kind)) = stretch.rank;
  }
  constexpr Rank operator[](Kind k) const { return size_t(k) < m_ranks.size() ? m_ranks[size_t(k)] : Rank::None; }

 private:
  std::array<Rank, 256> m_ranks{};
};

// Those of the enumeration above.
constexpr KindTable kNamedKinds{
    {0, 12, Rank::Small}, {13, 23, Rank::Big}, {24, 32, Rank::Boss}, {33, 36, Rank::Bonus}, {128, 140, Rank::Bonus}};

}  // namespace fish
