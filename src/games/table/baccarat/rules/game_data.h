#pragma once

#include "games/table/baccarat/rules/coup.h"

// The room and the round, as the server has told them. The player's own chips stand in the bet panel's book.
struct Baccarat_GameData {
  table::ThemeInfo m_ThemeInfo;
  table::RecordInfo m_RecordInfo;
  std::vector<int32_t> m_vecOddsTable;

  uint32_t m_uiRoundNo = 0;        // of the latest command
  uint32_t m_uiRoundNoForChk = 0;  // the round that the table follows
  int32_t m_iBettingTime = 0;      // milliseconds that are left
  int32_t m_iRemainPoker = 0, m_iResetNum = 104;
  std::vector<int32_t> m_vecBetAmountTotal, m_vecBetPlayer;  // of all players, by area

  std::vector<int8_t> m_vecResult;
  std::vector<table::DrawingInfo> m_vecDrawingInfo;
  int8_t m_sbNextResetFlag = 0;  // 1: a new shoe follows
  int32_t m_iTotalWin = 0;
  std::vector<int32_t> m_vecWinAmount;
};

// The four commands of a round come in their order, and each may be repeated. The first after a join may be any.
class Baccarat_RecvOrder {
 public:
  bool admits(uint8_t type) {
    const auto step = std::ranges::find(kOrder, type);
    if (step == kOrder.end()) return true;
    const int now = int(step - kOrder.begin());
    if (m_last >= 0 && now != m_last && now != (m_last + 1) % int(kOrder.size())) return false;
    m_last = now;
    return true;
  }

 private:
  static constexpr std::array<uint8_t, 4> kOrder{table::GAME_BETTING, table::GAME_STOP_BETTING, table::GAME_DRAWING,
                                                 table::GAME_RESULTING};
  int m_last = -1;
};
