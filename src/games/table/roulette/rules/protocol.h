#pragma once

#include "games/table/common/roulette_table/rules/room.h"
#include "net/wire/serializer.h"

// Lists of numbers are unsigned on the wire; none of them needs the highest bit.
struct pX07_Protocol {
  static constexpr int32_t kGameID = 3802;
  static constexpr const char* kGameName = "PX_Roulette";

  enum Command : uint8_t {
    ROU_G2U_JOIN_LOBBY_COMPLETE = 0,
    ROU_G2U_UPDATE_BET_STATE = 1,
    ROU_G2U_ROLL_ACK = 2,
    ROU_G2U_GAME_BETTING = 11,
    ROU_G2U_GAME_PREPARE_DRAWING = 12,
    ROU_G2U_GAME_DRAWING = 13,
    ROU_G2U_GAME_RESULTING = 14,
    ROU_U2G_ROLL_REQ = 1,
    ROU_U2G_CLIENT_MSG = 20
  };
  enum BetResult : int32_t {
    BET_RESULT_SUCCESS,
    BET_RESULT_NOMONEY,
    BET_RESULT_TOTAL_BET_LIMIT,
    BET_RESULT_SINGLE_BET_LIMIT,
    BET_RESULT_NO_BET
  };
};

struct pX07_ThemeSetting : roulette_table::RoomSetting {
  int32_t m_iBetTime = 0, m_iIdleRound = 0;
  FIELDS(m_iBetTime, m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iMoneyRatio, m_vecMinBet, m_vecMaxBet,
         m_iIdleRound, narrow(m_sBetLevel))
};

struct pX07_RecvJoin {  // behind its result
  int32_t m_iGameState = 0;
  roulette_table::Numbers m_vecLastBall;
  int32_t m_iNewBall = -1;  // drawn, and not yet shown
  roulette_table::Numbers m_vecHotBall, m_vecColdBall;
  uint32_t m_uiRoundNo = 0;
  roulette_table::Numbers m_vecRollCount, m_vecTopWinner;
  int32_t m_iRecoverMoney = 0;
  pX07_ThemeSetting m_ThemeSetting;
  FIELDS(m_iGameState, m_vecLastBall, m_iNewBall, m_vecHotBall, m_vecColdBall, m_uiRoundNo, m_vecRollCount,
         m_vecTopWinner, m_iRecoverMoney, m_ThemeSetting)
};

struct pX07_RecvBetting {
  roulette_table::Numbers m_vecHotBall, m_vecColdBall;  // number and rate by turns
  uint32_t m_uiRoundNo = 0;
  roulette_table::Numbers m_vecRollCount, m_vecTopWinner;
  int32_t m_iHandSpeed = 0, m_iNumOfPlayer = 0;
  FIELDS(m_vecHotBall, m_vecColdBall, m_uiRoundNo, m_vecRollCount, m_vecTopWinner, m_iHandSpeed, m_iNumOfPlayer)
};

struct pX07_RecvBetState {
  roulette_table::Numbers unused1, unused2, unused3;
  uint32_t unused4 = 0;
  int32_t secondsLeft = 0;
  FIELDS(unused1, unused2, unused3, unused4, secondsLeft)
};

struct pX07_RollReq {
  int32_t m_iTotalBet = 0;
  roulette_table::Numbers m_vecBetID, m_vecBetAmount;
  int32_t m_iBetState = 1;  // 1: the final bet of the round
  uint32_t m_uiRoundNo = 0;
  FIELDS(m_iTotalBet, m_vecBetID, m_vecBetAmount, m_iBetState, m_uiRoundNo)
};

struct pX07_RollAck {
  int32_t m_iTotalBet = 0;
  roulette_table::Numbers m_vecBetID, m_vecBetAmount;
  int32_t m_iResult = 0, m_iCurrentState = 0;
  uint32_t m_uiRoundNo = 0;
  FIELDS(m_iTotalBet, m_vecBetID, m_vecBetAmount, m_iResult, m_iCurrentState, m_uiRoundNo)
};

struct pX07_RecvDrawing : roulette_table::Draw {
  int32_t m_iFrameNum = 0;
  uint32_t m_uiRoundNo = 0;
  FIELDS(m_iBallNum, m_iBallPathNum, m_iWasteTimerDelay, m_iFrameNum, m_uiRoundNo)
};

struct pX07_RecvResulting {
  int32_t m_iTotalWin = 0;
  std::vector<std::string> m_vecRankName;
  roulette_table::Numbers m_vecRankWin;
  uint32_t m_uiRoundNO = 0;
  FIELDS(m_iTotalWin, wide(m_vecRankName), m_vecRankWin, m_uiRoundNO)
};

struct pX07_ClientMsg {
  std::string sz;
  FIELDS(utf8(sz))
};
