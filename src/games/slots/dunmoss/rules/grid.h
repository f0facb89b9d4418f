#pragma once

#include <array>

#include "games/slots/dunmoss/rules/records.h"

// What Dunmoss's nine cells and its wheel mean.
namespace Dunmoss {

using slot::Face;

constexpr std::array<std::array<int, 3>, kLines> kLineCells{
    {{1, 4, 7}, {0, 3, 6}, {2, 5, 8}, {0, 4, 8}, {2, 4, 6}, {0, 1, 2}, {3, 4, 5}, {6, 7, 8}}};

int rowOf(uint8_t symbol, int length);  // of a line's win in the tables of odds: single cherries have one of their own

std::vector<int> cellsOf(uint8_t symbol, const Face&);
std::vector<int> cellsOf(const pX47_LineInfo&);
std::vector<int> cellsOf(const pX47_AnypayInfo&);
// Which the FEATUREs of a face set on fire, in rising order: a corner its block, an edge its neighbours and the centre,
// the centre all.
std::vector<int> burningCells(const Face&);

bool CheckIsNineDifferenceHint(const Face&);  // the centre may still make nine different fruits of it
bool isAllSame(const Face&);

slot::Strip stripOf(int cell, bool isFree);  // for a server that sends none

// The wheel has twelve fields of three sectors each. One face names a number of free games, the other their prizes.
constexpr int kFields = 12, kSectors = 3 * kFields, kSectorAngle = 360 / kSectors;
constexpr std::array<int32_t, kFields> kFreeTimes{5, 8, 6, 10, 5, 12, 6, 8, 5, 15, 6, 10};
constexpr std::array<int32_t, kFields> kFreePrizes{X2, WILD_1, FEATURE_1, X2,        X3, WILD_1,
                                                   X2, WILD_2, X3,        FEATURE_2, X2, WILD_1};
struct WheelStop {
  int sector = 0;
  float offset = 0;        // degrees beyond the sector's begin
  bool pullsBack = false;  // on the last sector of its field, it nearly goes on to the next one
  int field() const { return sector / 3; }
  float angle() const { return float(sector * kSectorAngle) + offset; }
};
// Any sector that shows the value, by chance. Throws when none does.
WheelStop ComputeStopIndex(const std::array<int32_t, kFields>& face, int32_t value);

}  // namespace Dunmoss
