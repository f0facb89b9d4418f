#pragma once

#include "games/arcade/common/lamp_ring/rules/records.h"

namespace plovett {

// The order in which a prize's lamps are shown, from the last to the first.
void ChangePrizeSort(lamp_ring::PrizeInfo&);

// The rolling number keeps the bonus's count of digits, and ends in two zeros. Both are cents.
int64_t nextBonusRoll(int64_t shown, int64_t bonus);

}  // namespace plovett
