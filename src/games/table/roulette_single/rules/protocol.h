#pragma once

#include "framework/game/core/bet_results.h"
#include "games/table/common/roulette_table/rules/room.h"
#include "net/wire/serializer.h"

struct pX29_Protocol {
  static constexpr int32_t kGameID = 3812, kJoined = 1;
  static constexpr const char* kGameName = "PX_RouletteSP";

  enum Command : uint8_t {
    ROU_SP_G2U_JOIN_LOBBY_COMPLETE = 0,  // result, theme, record
    ROU_SP_G2U_DRAW_ACK = 10,
    ROU_SP_G2U_CHARGE_FAILED = 15,  // a BET_RESULT_TYPE
    ROU_SP_G2U_SETTLE_ACK = 20,     // total win, record
    ROU_SP_U2G_BET_REQ = 10,        // total, spots, stakes
    ROU_SP_U2G_SETTLE_REQ = 20,     // total, the drawn number
    ROU_SP_U2G_CHEAT_REQ = 150,     // the next number
    ROU_SP_U2G_CLIENT_MESSAGE = 200
  };
  using BET_RESULT_TYPE = bet_result::Tables::Code;
  using enum bet_result::Tables::Code;
};

struct pX29_ThemeSetting : roulette_table::RoomSetting {
  FIELDS(m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iMoneyRatio, narrow(m_sBetLevel), m_vecMinBet, m_vecMaxBet)
};

struct pX29_RecordInfo {
  roulette_table::Numbers m_vecGameHistory;
  roulette_table::Numbers m_vecHotBall, m_vecColdBall;  // number and rate by turns
  roulette_table::Numbers m_vecRollCount;
  FIELDS(m_vecGameHistory, m_vecHotBall, m_vecColdBall, m_vecRollCount)
};

struct pX29_DrawAck : roulette_table::Draw {
  int32_t m_iFrameNum = 0, m_iHandSpeed = 0;
  FIELDS(m_iBallNum, m_iBallPathNum, m_iWasteTimerDelay, m_iFrameNum, m_iHandSpeed)
};
