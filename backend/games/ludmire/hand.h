#pragma once

#include "backend/core/chance.h"
#include "games/table/ludmire/rules/records.h"

// Hands of five cards, from a pack of 52 and a joker, which stands for whatever pays most.
namespace backend::ludmire {

using namespace ::ludmire;

// By prize, the lowest first. The second table is for high bets.
inline constexpr std::array<uint32_t, kPrizes> kOdds1{1, 1, 1, 2, 4, 5, 12, 50, 100, 250, 500},
    kOdds2{1, 1, 1, 2, 4, 5, 12, 50, 100, 300, 1000};

CARD_TYPE typeOf(const Bytes& hand);
Bytes pack();
Bytes suggestedHolds(const Bytes& hand);                      // 1: to be held
Bytes drawn(Chance&, const Bytes& hand, const Bytes& holds);  // the others come from the rest of the pack
Bytes handOf(Chance&, CARD_TYPE);                             // any such hand

}  // namespace backend::ludmire
