#pragma once

#include "games/arcade/common/climb/rules/records.h"

// The races for one player: a bet is answered with the draw, and the end of the race with the settlement.
namespace climb {

enum SingleCommand : uint8_t {
  DRIZZETSP_G2U_JOIN_LOBBY_COMPLETE = 0,  // JoinLobbyComplete
  DRIZZETSP_G2U_DRAW_ACK = 10,            // round, Draw
  DRIZZETSP_G2U_CHARGE_FAILED = 15,       // BET_RESULT_TYPE
  DRIZZETSP_G2U_SETTLE_ACK = 20,          // SettleAck
  DRIZZETSP_U2G_BET_REQ = 10,             // round, total, BetInfo
  DRIZZETSP_U2G_SETTLE_REQ = 20,          // round
  DRIZZETSP_U2G_CHEAT_REQ = 150,          // CheatKey
  DRIZZETSP_U2G_CLIENT_MESSAGE = 200      // ClientMessage
};

struct JoinLobbyComplete {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iUnused = 0;
  ThemeInfo m_ThemeSetting;
  std::vector<GameHistory> m_vecGameHistory;  // the newest first
  Numbers m_vecOddsTable;
  FIELDS(m_uiRoundNo, m_iUnused, m_ThemeSetting, m_vecGameHistory, m_vecOddsTable)
};

struct SettleAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iBonusOdds = 0, m_iTotalWin = 0;
  Numbers m_vecWinList;
  GameHistory m_LastHistory;
  Numbers m_vecOddsTable;  // of the next round
  uint32_t m_uiNextRoundNo = 0;
  FIELDS(m_uiRoundNo, m_iBonusOdds, m_iTotalWin, m_vecWinList, m_LastHistory, m_vecOddsTable, m_uiNextRoundNo)
};

}  // namespace climb
