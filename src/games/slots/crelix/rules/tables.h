#pragma once

#include "games/slots/common/rules/reel_records.h"
#include "games/slots/crelix/rules/records.h"

namespace crelix {

// The rows that the lines run through, reel by reel; 0 is the top row.
inline constexpr const char* kLineRows[] = {
    "11111", "00000", "22222", "01210", "21012", "10001", "12221", "00122", "22100", "10121", "21222", "01110", "21112",
    "01010", "21212", "11011", "11211", "00100", "22122", "10101", "12121", "02020", "20202", "02220", "20002", "10201",
    "10000", "21210", "22022", "01112", "21110", "00012", "21000", "01222", "22210", "10012", "12210", "11012", "11210",
    "01100", "21122", "00110", "22112", "01121", "21101", "12021", "12222", "00200", "01012", "12101"};

constexpr int kFeatureReels = 3;
// Symbols of the small slots, where blanks and symbols take turns.
constexpr uint8_t kBlank = 0, kWheelSymbol = 1;  // the latter in the wild feature
int multiplierOf(int32_t featureType);           // -1: it has none

slot::Face fixReelMatrix(int reels, const std::vector<int32_t>& sent);  // throws unless that is three rows of symbols
std::vector<Slot_ReelData> stripsOf(const std::vector<std::vector<int32_t>>& sent);
std::vector<int> cellsOf(const Crelix777_LineInfo&, int reels);  // of its first so many reels; none for an unknown line
int featureCell(const slot::Face&, int reel);                    // the upper one; -1: none

int32_t getOwnJPPersent(const Crelix777_ThemeSetting&, int32_t bet);  // 0 for a bet that is no level
inline int64_t ownJPShare(int32_t percent, int32_t boardValue) { return int64_t(percent) * boardValue / 10000; }

// Which of the wheel's two teasing curves suits a place: 1 runs on to the next segment's edge, 2 creeps in from the
// last.
int teasingCurve(const std::vector<int64_t>& prizes, int place);

}  // namespace crelix
