#pragma once

#include "games/slots/common/remblo/rules/records.h"

namespace remblo {

template <class List>
int32_t entryOf(const List& list, int index) {  // what a list lacks is 0
  return size_t(index) < list.size() ? list[size_t(index)] : 0;
}

int levelOf(int32_t base);                              // -1: none of kBases
uint8_t formOf(uint8_t symbol, int level);              // plain or golden, whichever of the two it is
std::vector<int> cellsOf(const Values&);                // that have a value
bool isFull(const Values& red);                         // an empty list is, too
Values CombineReel(const Scatters&, int32_t freeType);  // the values that the reels show
std::vector<int> collectOrder(const Scatters&);         // red ones by value, green ones, golden ones by value

// The values from which the scatters that only run past take theirs.
std::vector<int32_t> passingValues(int32_t base, bool isExtraBet);

float shareOf(int32_t pool, int32_t percent);
int64_t mostWin(const GameSettings&, int32_t lineBet);  // more is no honest answer

}  // namespace remblo
