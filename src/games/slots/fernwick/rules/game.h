#pragma once

#include "games/slots/common/trucks/rules/runs.h"

namespace fernwick {

inline constexpr trucks::Game kGame{3216,
                                    "PX_Fernwick",
                                    {0, 1, 2, 2, 2, 2, 2, 3, 3, 3, 3, 0},
                                    {"11111", "00000", "22222", "01210", "21012", "00100", "22122", "10001", "12221"}};

// Times the line bet, for five in a row, four, and so on; the scatters' times the total bet. The server doesn't tell.
inline const std::vector<std::vector<int32_t>> kOdds{
    {1000, 200, 50, 10, 2}, {500, 120, 30, 5}, {400, 100, 25, 4}, {300, 70, 20, 3}, {200, 50, 15, 2}, {150, 40, 12, 2},
    {120, 30, 10},          {100, 25, 8},      {80, 20, 6},       {60, 15, 5},      {50, 10, 3, 1}};

}  // namespace fernwick

struct FRW_JoinData {
  trucks::SeatInfo m_seat;
  trucks::LastSpin m_last;
  trucks::ThemeInfo m_themeSetting;
  trucks::JackpotInfo m_jackpot;
  FIELDS(m_seat, m_last, m_themeSetting, m_jackpot)
};
