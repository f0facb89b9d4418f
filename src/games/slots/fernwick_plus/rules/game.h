#pragma once

#include "games/slots/common/trucks/rules/runs.h"

namespace fernwick_plus {

inline constexpr trucks::Game kGame{3270,
                                    "PX_FernwickPlus",
                                    {0, 2, 2, 2, 3, 3, 3, 3, 3, 3, 3, 0},
                                    {"11111", "22222", "00000", "21012", "01210", "22122", "00100", "12221", "10001"}};

}  // namespace fernwick_plus

struct FRWP_Look {
  std::vector<uint8_t> m_vec_ucLastWildMultiple;  // of the wilds on each reel: 2, 3 or 4, or none
  uint8_t ucBackgroundMode = 0;                   // 1: dusk, in which wins are more frequent
  FIELDS(m_vec_ucLastWildMultiple, ucBackgroundMode)
};

struct FRWP_JoinData {
  trucks::SeatInfo m_seat;
  std::vector<uint8_t> m_vec_ucMainWildMultiple;
  trucks::LastSpin m_last;
  FRWP_Look m_look;
  trucks::ThemeInfo m_themeSetting;
  trucks::CountInfo m_count;
  trucks::GameInfo m_gameInfo;
  trucks::JackpotInfo m_jackpot;
  FIELDS(m_seat, m_vec_ucMainWildMultiple, m_last, m_look, m_themeSetting, m_count, m_gameInfo, m_jackpot)
};

struct FRWP_SpinData {
  uint8_t m_ubState = trucks::PLAYER_STATE_MAINGAME;
  std::vector<uint8_t> m_vecFirstReelFace, m_vec_ucMainWildMultiple, m_vecMainReelFace;
  FRWP_Look m_look;
  trucks::SpinWins m_wins;
  FIELDS(m_ubState, m_vecFirstReelFace, m_vec_ucMainWildMultiple, m_vecMainReelFace, m_look, m_wins)
};
