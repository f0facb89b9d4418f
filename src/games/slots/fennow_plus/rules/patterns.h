#pragma once

#include <span>

#include "games/slots/common/rules/face.h"
#include "games/slots/fennow_plus/rules/records.h"

// What counts on Fennow Plus's reels: nine lines from either side, and pairs that stand beside each other in a row.
namespace FennowPlus {

using slot::Face;

// The row of a line on each reel, from the left; 0 is the top one.
inline constexpr const char* kLineRows[kLines] = {"11111", "00000", "22222", "01210", "21012",
                                                  "10121", "12101", "00122", "22100"};
constexpr int kEntries = 2 * kLines;  // the second half are the same lines from the right

// The cell of a face at a position of a line, counted from the side where the entry begins.
int cellOf(int entry, int position);

int placeOnWire(int cell);
Face faceOf(const std::vector<int32_t>& ofServer);  // throws unless it is a whole face of symbols that the game has
std::vector<int32_t> inServerOrder(const Face&);

void checkLines(const std::vector<ST_WinLine>&);  // throws at one that there is not

int IsHitPairPattern(uint8_t left, uint8_t right, const Face&);  // the first such pair's left cell; -1: there is none
int FindJPLineIndex(const Face&, uint8_t symbol);                // the first line that is full of it; -1: none
int GetLevelIndex(int64_t value, std::span<const int32_t> levels);  // the last one that it reaches; -1: none
float GetCountDownTime(int64_t from, int64_t to);  // seconds for an amount to count from one to the other

}  // namespace FennowPlus
