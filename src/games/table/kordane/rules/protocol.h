#pragma once

#include "games/table/common/rules/card_records.h"
#include "games/table/common/rules/round_records.h"

// Dragon-tiger's own numbers and records, beside those of table::CardCommand. Amounts are in the session's money.
struct KordaneProtocol : table::RoomProtocol {
  static constexpr int32_t kGameID = 3850, kSpeedGameID = 3856, kBaccaratSpeedID = 3823;
  static constexpr const char* kGameName = "PX_DragonTiger";
  static constexpr uint8_t CHAT = 110;
  static constexpr int kAreas = 4, kSuitInCheat = 100;  // a tester's card is suit * 100 + rank

  ENUM(EM_BET_ID, int32_t, BET_ID_DRAGON, BET_ID_TIGER, BET_ID_TIE, BET_ID_SUITED_TIE)
  enum CheatItem : int32_t { ByRanks = 1, ByCards = 2 };
};

using Kordane_LeaderBoard = table::LeaderBoard;

struct Kordane_JoinRoomAck {
  int32_t m_ijoinRoomResult = 0;
  uint32_t m_uiRoundNo = 0;
  int32_t m_iRoomID = 0, m_iWaitTime = 0, m_iPlayerCount = 0;
  table::RecordInfo m_roomRecordInfo;
  std::vector<int32_t> m_vecOdds;  // by area, then their divisor
  int32_t m_iRemainPoker = 0, m_iResetNum = 0;
  Kordane_LeaderBoard m_LeaderBoardInfo;
  int32_t m_iModelID = 0;
  FIELDS(m_ijoinRoomResult, m_uiRoundNo, m_iRoomID, m_iWaitTime, m_iPlayerCount, m_roomRecordInfo, m_vecOdds,
         m_iRemainPoker, m_iResetNum, m_LeaderBoardInfo, m_iModelID)
};

struct Kordane_GameBetting {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iBettingTime = 0;  // milliseconds
  table::RecordInfo m_HisInfo;
  int32_t m_iRemainPoker = 0, m_iResetNum = 0;
  Kordane_LeaderBoard m_LeaderBoard;
  FIELDS(m_uiRoundNo, m_iBettingTime, m_HisInfo, m_iRemainPoker, m_iResetNum, m_LeaderBoard)
};

struct Kordane_GameDrawing {
  uint32_t m_uiRoundNo = 0;
  std::vector<int8_t> m_vecResult;                // by area; above 0: it wins
  std::vector<table::DrawingInfo> m_DrawingInfo;  // Dragon, Tiger
  int8_t m_sbNextResetFlag = 0;                   // 1: the shoe is changed after this round
  int32_t m_iUnused = 0, m_iResetNum = 0, m_iModelID = 0;
  FIELDS(m_uiRoundNo, m_vecResult, m_DrawingInfo, m_sbNextResetFlag, m_iUnused, m_iResetNum, m_iModelID)
};

struct Kordane_BetAck {
  int32_t m_iResult = 0;
  uint32_t m_uiRoundNo = 0;
  int32_t m_iClientState = 0, m_iTotalBet = 0;
  std::vector<int32_t> m_vecBetAmount;
  FIELDS(m_iResult, m_uiRoundNo, m_iClientState, m_iTotalBet, m_vecBetAmount)
};

struct Kordane_ChatInfo {
  int32_t m_iChatType = 0, m_iRank = 0;
  std::string m_strUserName;
  std::vector<int32_t> m_vecHistoryRankings;  // how often the speaker came first, second and third
  std::vector<int8_t> m_vecPorperty;          // the colour of the name
  int32_t m_iChatData = 0;                    // the phrase
  FIELDS(m_iChatType, m_iRank, wide(m_strUserName), m_vecHistoryRankings, m_vecPorperty, m_iChatData)
};
