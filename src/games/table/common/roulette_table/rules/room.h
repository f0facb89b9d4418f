#pragma once

#include <string>

#include "games/table/common/roulette_table/rules/spots.h"

namespace roulette_table {

// What the settings of both kinds of room have in common; each protocol has its own order for them.
struct RoomSetting {
  int32_t m_iMinGate = 0, m_iMaxGate = 0;  // of the player's credit
  int32_t m_iMinBet = 0, m_iMaxBet = 0;    // of a round's total
  int32_t m_iMoneyRatio = 0;
  Numbers m_vecMinBet, m_vecMaxBet;  // by kind of spot
  std::string m_sBetLevel;           // "10;50;100"
};

// What the wheel needs of a draw.
struct Draw {
  int32_t m_iBallNum = 0, m_iBallPathNum = 0;
  int32_t m_iWasteTimerDelay = 0;  // milliseconds of circling

  bool makesSense() const { return isNumber(m_iBallNum) && m_iWasteTimerDelay >= 0 && m_iWasteTimerDelay <= 60'000; }
};

// What both local servers tell.
namespace offline {
constexpr int32_t kCredit = 100'000, kWin = 1000, kFrameNum = 100;
inline const RoomSetting kRoom{
    10, 3'000'000, 200, 1'000'000, 100, Numbers(kKinds, 50), {10000, 20000, 30000, 40000, 60000, 100000, 200000}, ""};
inline const Numbers kLast{1, 23, 7, 3, 26, 35, 8, 7, 19, 19, 3, 27, 10, 4, 29, 6, 25, 18, 30, 6},
    kHot{7, 459, 6, 420, 30, 400, 22, 360, 9, 340, 23, 340},
    kCold{16, 100, 20, 140, 32, 160, 12, 180, 33, 180, 34, 180},
    kRollCount{30, 480, 490, 510, 460, 484, 486, 330, 324, 316, 492, 212, 296};
}  // namespace offline

}  // namespace roulette_table
