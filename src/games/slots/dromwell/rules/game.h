/*
 * Holds Dromwell's id, name and nine lines, which its local server is built from, and the join
 * record that the main game unpacks. A line's digits are rows, reel by reel, 0 being the top.
 */
#pragma once

#include "games/slots/common/trucks/rules/runs.h"

namespace dromwell {

inline constexpr trucks::Game kGame{3225,
                                    "PX_Dromwell",
                                    {0, 1, 2, 2, 2, 3, 3, 3, 3, 3, 3, 0},
                                    {"11111", "22222", "00000", "21012", "01210", "22122", "00100", "12221", "10001"}};

}  // namespace dromwell

struct DW_JoinData {
  trucks::SeatInfo m_seat;
  trucks::LastSpin m_last;
  trucks::ThemeInfo m_themeSetting;
  trucks::CountInfo m_count;
  trucks::GameInfo m_gameInfo;
  trucks::JackpotInfo m_jackpot;
  FIELDS(m_seat, m_last, m_themeSetting, m_count, m_gameInfo, m_jackpot)
};
