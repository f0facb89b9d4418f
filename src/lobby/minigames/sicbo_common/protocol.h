/*
 * Describes the commands both sic bo services exchange with the client: their type numbers, the
 * values they carry and the layout of each body. The order in a FIELDS list is the order on the
 * wire, so a member cannot be moved or left out there without misreading what follows. Round reads
 * the game's course from these structs, and it inherits JoinHead as its own state.
 */
#pragma once

#include "engine/core/fields.h"
#include "net/wire/serializer.h"

// What the services of both mini sic bo say alike.
namespace sicbo {

using Va2::Serialization::narrow;
using Va2::Serialization::wide;

// A request and its answer share a number, such as 60 for a bet and its ack, so the direction
// tells them apart.
enum Type : uint8_t {
  MGMS2U_JOIN_COMPLETE = 0,
  MGMS2U_GAME_BETTING = 10,
  MGMS2U_GAME_STOP_BETTING = 20,
  MGMS2U_GAME_DRAWING = 30,
  MGMS2U_GAME_RESULTING = 40,
  MGMS2U_UPDATE_BET_STATE = 50,
  MGMS2U_BET_ACK = 60,
  U2MGMS_BET_REQ = 60,
  // The first game's alone
  MGMS2U_CHAT_INIT = 70,
  MGMS2U_CHAT_BROADCAST = 72,
  MGMS2U_CHAT_ACK = 74,
  U2MGMS_CHAT_REQ = 74,
  MGMS2U_CHAT_PERMISSION_CHANGE = 76,
  MGMS2U_RANK_INIT = 100,
  MGMS2U_RANK_BROADCAST = 105,
};
enum GameState : int32_t {
  GAMESET_STATE_NONE,
  GAMESET_STATE_BETTING,
  GAMESET_STATE_STOP_BETTING,
  GAMESET_STATE_DRAWING,
  GAMESET_STATE_RESULTING
};
// SMALL and BIG also serve as indexes: the second game's screen looks up its sides with them, and
// with m_bIsBig, where false is 0 and true is 1.
enum BetType : int32_t { SMALL, BIG, NONE };
// Stands first in a bet's ack; the ack's body is read after Taken.
enum BetResult : int32_t { Taken = 0, NoCredit = -1, BothSides = -2, NotNow = -3, Invalid = -4, NoCreditAtBase = -99 };
// Three dice add up to 3 to 18, so 3 to 10 is small and 11 to 18 is big.
constexpr int32_t kHighestSmall = 10;

struct Totals {  // of all players
  std::string m_strTotalBetSmall = "0", m_strTotalBetBig = "0";
  int32_t m_iTotalPlayerSmall = 0, m_iTotalPlayerBig = 0;
  FIELDS(narrow(m_strTotalBetSmall), narrow(m_strTotalBetBig), m_iTotalPlayerSmall, m_iTotalPlayerBig)
};

// A join complete is the head, as many past draws as that says, and the tail.
struct JoinHead {
  int32_t m_iBetTime = 0;  // seconds
  uint32_t m_uiRoundNum = 0;
  int32_t m_iGameState = GAMESET_STATE_NONE;
  int32_t m_iLeftTime = 0;  // milliseconds
  Totals totals;
  int32_t m_iGameRate = 0;
  std::vector<int32_t> m_vec_iBetLevel;
  // Must stay last, since the past draws follow it directly and readJoin takes as many as it says.
  int32_t m_iRecordCount = 0;
  FIELDS(m_iBetTime, m_uiRoundNum, m_iGameState, m_iLeftTime, totals, m_iGameRate, m_vec_iBetLevel, m_iRecordCount)
};
struct PastDraw {
  uint32_t round = 0;
  std::string dice;  // "416"
  FIELDS(round, narrow(dice))
};
struct JoinTail {
  int32_t drawTime = 0, resultTime = 0;  // seconds
  // Text that is not three faces, such as an empty one, makes an empty Record, which stands for no
  // draw.
  std::string dice;
  int32_t nextRoundTime = 0;  // milliseconds
  FIELDS(drawTime, resultTime, narrow(dice), nextRoundTime)
};

struct Betting {
  uint32_t round = 0;
  int32_t betTime = 0;
  FIELDS(round, betTime)
};
struct BetState {  // betting is stopped by this alone; an update adds the milliseconds that are left
  uint32_t round = 0;
  Totals totals;
  FIELDS(round, totals)
};
struct Drawing {
  uint32_t round = 0;
  int32_t dicePath = 0;
  std::string dice;
  FIELDS(round, dicePath, narrow(dice))
};
struct Resulting {
  uint32_t round = 0;
  // Round keeps the win but not the refund or the path; these are still read, because the dice
  // come after them.
  int32_t totalWin = 0, refund = 0, dicePath = 0;
  std::string dice;
  FIELDS(round, totalWin, refund, dicePath, narrow(dice))
};

// After the result 0.
struct BetAck {
  uint32_t round = 0;
  int32_t count = 0;
  std::vector<int32_t> bets;
  int32_t total = 0, side = NONE;
  FIELDS(round, count, bets, total, side)
};
// Has one amount for each side, where BetAck lists single bets and names one side.
struct NewBetAck {
  uint32_t round = 0;
  int32_t count = 0, small = 0, big = 0;
  FIELDS(round, count, small, big)
};

struct chatBroadcast {
  uint32_t ID = 0;
  std::string player, msg;
  FIELDS(ID, narrow(player), wide(msg))
};
struct Ranking {
  int32_t m_iRankID = 0, m_iRankNum = 0;
  std::vector<std::string> m_vec_strRankUserName, m_vec_strRankWinScore;
  FIELDS(m_iRankID, m_iRankNum, narrow(m_vec_strRankUserName), narrow(m_vec_strRankWinScore))
};

}  // namespace sicbo
