#pragma once

#include "framework/game/core/room_results.h"
#include "games/table/common/rules/card_records.h"

// The numbers of the commands, and the records that all card tables share, stand in card_records.h.
struct Baccarat_Protocol {
  static constexpr int32_t kGameID = 3819;
  static constexpr const char* kGameName = "PX_Baccarat";
  static constexpr uint8_t BACCARAT_U2G_CLIENT_MESSAGE = 120;

  // The order of every list by area. The first two are the sides as well; the odds end with their divisor.
  enum Area : int {
    BetNum_Banker,
    BetNum_Player,
    BetNum_Tie,
    BetNum_Banker_Pair,
    BetNum_Player_Pair,
    BetNum_Either_Pair,
    BetNum_Perfect_Pair,
    BetNum_Big,
    BetNum_Small,
    BetNum_Base
  };
  enum CheatItem : int32_t { ByPoints, BySuits };
};

struct Baccarat_JoinRoomAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iRoomID = 0, m_iWaitTime = 0, m_iResult = 0;
  FIELDS(m_uiRoundNo, m_iRoomID, m_iWaitTime, m_iResult)
};

struct Baccarat_RoomState {  // follows it after a success
  int32_t m_iPlayerCount = 0;
  table::RecordInfo m_RecordInfo;
  std::vector<int32_t> m_vecOddsTable;
  FIELDS(m_iPlayerCount, m_RecordInfo, m_vecOddsTable)
};

struct Baccarat_GameBetting {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iBettingTime = 0;  // milliseconds
  table::RecordInfo m_RecordInfo;
  int32_t m_iRemainPoker = 0, m_iResetNum = 0;
  FIELDS(m_uiRoundNo, m_iBettingTime, m_RecordInfo, m_iRemainPoker, m_iResetNum)
};

struct Baccarat_GameDrawing {
  uint32_t m_uiRoundNo = 0;
  std::vector<int8_t> m_vecResult;                   // by area: 1 where it wins
  std::vector<table::DrawingInfo> m_vecDrawingInfo;  // by side
  int8_t m_sbNextResetFlag = 0, m_sbCardMakeUpType = 0;
  int32_t m_iRemainPoker = 0, m_iResetNum = 0;
  FIELDS(m_uiRoundNo, m_vecResult, m_vecDrawingInfo, m_sbNextResetFlag, m_sbCardMakeUpType, m_iRemainPoker, m_iResetNum)
};

struct Baccarat_Bet {  // the request, and the beginning of its answer
  uint32_t m_uiRoundNo = 0;
  int32_t m_iTotalBet = 0;
  std::vector<int32_t> m_vecBetAmount;
  FIELDS(m_uiRoundNo, m_iTotalBet, m_vecBetAmount)
};
