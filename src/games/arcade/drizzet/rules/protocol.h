#pragma once

#include "framework/game/core/bet_results.h"
#include "framework/game/core/room_results.h"
#include "games/arcade/common/climb/rules/records.h"

// Drizzet's timed rounds. The four commands of a round come in the order of their numbers.
struct DrizzetProtocol {
  static constexpr int32_t kGameID = 3809;
  static constexpr const char* kGameName = "PX_Drizzet";

  enum Command : uint8_t {
    DRIZZET_G2U_JOIN_LOBBY_COMPLETE = 0,  // result, DzThemeInfo
    DRIZZET_G2U_JOIN_ROOM_ACK = 5,        // DzJoinRoomAck; after a success also the history and the odds
    DRIZZET_G2U_GAME_BETTING = 10,        // DzGameBetting
    DRIZZET_G2U_GAME_STOP_BETTING = 20,   // round
    DRIZZET_G2U_GAME_DRAWING = 30,        // round, Draw
    DRIZZET_G2U_GAME_RESULTING = 40,      // DzGameResulting
    DRIZZET_G2U_UPDATE_BET_STATE = 50,    // round, the room's BetInfo, seconds left
    DRIZZET_G2U_BET_ACK = 60,             // DzBetAck
    DRIZZET_G2U_SERVER_MESSAGE = 200,     // DzServerMessage
    DRIZZET_G2U_KICKOUT_PLAYER = 210,     // reason
    DRIZZET_U2G_JOIN_ROOM_REQ = 5,        // the client's build
    DRIZZET_U2G_GAME_DRAWING_ACK = 30,    // round
    DRIZZET_U2G_GAME_RESULTING_ACK = 40,  // round
    DRIZZET_U2G_BET_REQ = 60,             // round, total, BetInfo, BetState
    DRIZZET_U2G_CHEAT_REQ = 100,          // CheatKey
    DRIZZET_U2G_CLIENT_MESSAGE = 200      // ClientMessage
  };
  enum JoinLobby : int32_t { JOIN_LOBBY_NONE, JOIN_LOBBY_SUCCESS, JOIN_LOBBY_FAIL };
};

using DzBetInfo = climb::BetInfo;
using DzGameHistory = climb::GameHistory;

struct DzThemeInfo {
  int32_t m_iBetTime = 0;
  climb::ThemeInfo limits;
  FIELDS(m_iBetTime, limits)
};

struct DzJoinRoomAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iRoomID = 0;
  uint32_t m_uiMachineID = 0;
  int32_t m_iWaitTime = 0;  // seconds until the next round
  int32_t m_iResult = 0;
  FIELDS(m_uiRoundNo, m_iRoomID, m_uiMachineID, m_iWaitTime, m_iResult)
};

struct DzGameBetting {
  uint32_t m_uiRoundNo = 0;
  DzGameHistory m_LastGameHistory;
  climb::Numbers m_vecOddsTable;
  int32_t m_iBettingTime = 0, m_iNumOfPlayer = 0;
  FIELDS(m_uiRoundNo, m_LastGameHistory, m_vecOddsTable, m_iBettingTime, m_iNumOfPlayer)
};

struct DzGameResulting {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iBonusOdds = 0, m_iTotalWin = 0;
  climb::Numbers m_vecWinList;
  FIELDS(m_uiRoundNo, m_iBonusOdds, m_iTotalWin, m_vecWinList)
};

struct DzBetAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iTotalBet = 0;
  DzBetInfo m_BetInfo;
  int32_t m_iResult = 0, m_iBetState = 0;
  FIELDS(m_uiRoundNo, m_iTotalBet, m_BetInfo, m_iResult, m_iBetState)
};

struct DzServerMessage {
  std::string m_sMessage;
  FIELDS(narrow(m_sMessage))
};
