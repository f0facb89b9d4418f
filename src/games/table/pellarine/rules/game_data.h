#pragma once

#include "games/table/pellarine/rules/protocol.h"

// What the server has told of the room and the round, beyond betting::RoundData.
struct Pellarine_GameData {
  Pellarine_ThemeInfo m_ThemeSetting;
  int32_t m_iSeatID = 0;
  std::vector<int32_t> m_vecOdds;
  std::vector<int16_t> m_vecHistory;  // the newest first
  Pellarine_Seats m_PlayerInfo;
  Pellarine_LeaderBoard m_LeaderBoardInfo;
  Pellarine_Achievement m_AchievementInfo;

  std::vector<Pellarine_PlayerBetInfo> m_PlayerBetInfo;
  std::vector<Pellarine_PlayerWinInfo> m_PlayerWinInfo;
  Pellarine_DiceChoose choice;
  int16_t m_UpdateDiceChoose = 0;  // as the chooser has them now
  Pellarine_DrawingInfo m_DrawingInfo;
  bool m_bRecvChooseDice = false, m_bRecvStopChooseDice = false;

  template <class Record>  // of the join, or of a round's beginning
  void takeRoom(const Record& record) {
    m_vecHistory.assign(record.m_roomRecordInfo.m_vecLastHis.rbegin(), record.m_roomRecordInfo.m_vecLastHis.rend());
    m_LeaderBoardInfo = record.m_LeaderBoardInfo;
    m_AchievementInfo = record.m_AchievementInfo;
    m_PlayerBetInfo = {};
    m_bRecvChooseDice = m_bRecvStopChooseDice = false;
  }
  void take(const Pellarine_DrawingInfo&);  // throws for one that no dice can show

  std::vector<int32_t> CalHisInfo() const;  // how many of a hundred dice showed each face
  int64_t othersBet(int area) const;
  int64_t othersWin(int area) const;
  int16_t drawn() const {  // as the history has it
    return m_DrawingInfo.m_iResultType == PellarineProtocol::AllWin ? int16_t(0) : m_DrawingInfo.m_iDice;
  }
  bool wins(int area) const { return table::entryOf(m_DrawingInfo.m_WinFlag, area) == 1; }
};
