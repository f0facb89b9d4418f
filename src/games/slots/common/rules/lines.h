#pragma once

namespace slot {

// Pay lines of five reels and three rows, by the row that each has on a reel; 0 is the top one.
inline constexpr const char* kTwentyFiveLines[25] = {
    "11111", "00000", "22222", "01210", "21012", "10001", "12221", "00122", "22100", "10121", "12101", "01110", "21112",
    "01010", "21212", "11011", "11211", "00200", "22022", "02220", "20002", "12021", "10201", "02020", "20202"};

}  // namespace slot
