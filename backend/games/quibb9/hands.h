#pragma once

#include "games/table/quibb9/rules/protocol.h"

namespace backend::quibb9 {

using namespace Quibb9;

Hand handOf(Cards);                                                     // two or three cards; what it is worth
int compare(const Hand&, const Hand&);                                  // above 0: the first is better
bool mustCall(const Hand&);                                             // with so few points nobody stays
int64_t profit(int64_t stake, const Hand& player, const Hand& banker);  // before the fee; a loss is below 0

}  // namespace backend::quibb9
