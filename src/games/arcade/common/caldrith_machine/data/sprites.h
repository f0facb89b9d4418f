/*
 * Maps the indices of slots, colours, animals, chips and players to the names of their pictures,
 * some looked up in tables and some put together from a prefix and an ending.
 */
#pragma once

#include <array>
#include <string>

#include "games/arcade/common/caldrith_machine/data/edition.h"

// The names of the pictures that code picks from a machine's atlas.
namespace caldrith_machine {

struct ColorSprites {
  std::string_view seat, iconBgName, lightIconBgName, frameName, lightFrameName, upBetBgName, historyBgName;
};
// Ordered by colour index, which spritesOfSlot() uses unchecked, so colorOfSlot() must stay within
// 0 to 2.
inline constexpr std::array<ColorSprites, 3> COLOR_SPRITES{{
    {"漂浮_紅", "紅鈕", "紅鈕_亮", "紅框", "紅框_亮", "紅圈", "new_history_紅"},
    {"漂浮_藍", "綠鈕", "藍鈕_亮", "綠框", "藍框_亮", "綠圈", "new_history_綠"},
    {"漂浮_黃", "黃鈕", "黃鈕_亮", "黃框", "黃框_亮", "黃圈", "new_history_黃"},
}};
inline const ColorSprites& spritesOfSlot(int slot) { return COLOR_SPRITES[colorOfSlot(slot)]; }
inline std::string iconOfSlot(int slot) { return "icon_" + std::to_string(animalOfSlot(slot)); }

// The bonus comes first because figures has entries for 0 to 5 only, and at() would throw for the
// default bonus index 6. It has one picture, won or not, while animal 0 gives "run_ready_rabit" or
// "run_win_rabit" by default.
inline std::string figureSprite(const Edition& edition, int animalIndex, bool beWin) {
  if (animalIndex == edition.ANIMAL_BONUS) return "run_win_bonus";
  return (beWin ? "run_win_" : "run_ready_") + std::string(edition.figures.at(animalIndex));
}

struct CHIP_DEFINE {
  int32_t viewValue;
  std::string_view spriteName, focusSpriteName;
  int32_t plusValue;  // below 1: it clears a slot
};
inline constexpr std::array<CHIP_DEFINE, 5> CHIP_INIT_VALUE{{
    {0, "咖啡籌碼_一般", "咖啡籌碼_按下", -1},
    {10, "藍籌碼_一般", "藍籌碼_按下", 10},
    {50, "綠籌碼_一般", "綠籌碼_按下", 50},
    {100, "紫籌碼_一般", "紫籌碼_按下", 100},
    {1000, "紅籌碼_一般", "紅籌碼_按下", 1000},
}};

// With fewer names than PLAYER_PEOPLE_LEN this would still compile, with empty names at the end.
inline constexpr std::array<std::string_view, PLAYER_PEOPLE_LEN> PLAYER_PEOPLE_DEFINE{
    "player男頭像_藍000", "player女頭像_00",   "player男頭像_藍01", "player男頭像_藍03", "player男頭像_藍05",
    "player男頭像_藍06",  "player男頭像_藍07", "player男頭像_藍08", "player男頭像_藍09", "player男頭像_藍10",
    "player男頭像_藍11",  "player男頭像_藍12", "player男頭像_藍14", "player男頭像_藍15", "player男頭像_藍16",
    "player女頭像_01",    "player女頭像_02",   "player女頭像_03",   "player女頭像_04",   "player女頭像_05",
    "player女頭像_07",    "player女頭像_08"};

}  // namespace caldrith_machine
