#pragma once

#include <algorithm>

#include "games/arcade/wobblin/rules/protocol.h"
#include "net/wire/serializer.h"

// What the commands carry, in the order of the wire. A reply's result stands before its record. Bets are counted in
// units, of which each is m_moneyRatio of the player's money.
namespace wobblin {

using Numbers = std::vector<int32_t>;

struct Wobblin_CmdJoinLobbyCompleted {
  int32_t m_credit = 0;
  double m_money = 0;
  int32_t m_moneyRatio = 1;
  int32_t m_maxBet = 0, m_minBet = 0;              // of one hero
  int32_t m_maxDoubleBet = 0, m_minDoubleBet = 0;  // of one side bet
  int32_t m_maxCredit = 0;                         // who has more than so many units may not bet
  int32_t m_seatID = 0, m_seatImage = 0, m_seatsPerRoom = 0, m_maxRooms = 0;

  int32_t minOf(int bet) const { return bet < kHeroBets ? m_minBet : m_minDoubleBet; }
  int32_t maxOf(int bet) const { return bet < kHeroBets ? m_maxBet : m_maxDoubleBet; }
  FIELDS(m_credit, m_money, m_moneyRatio, m_maxBet, m_minBet, m_maxDoubleBet, m_minDoubleBet, m_maxCredit, m_seatID,
         m_seatImage, m_seatsPerRoom, m_maxRooms)
};

struct Wobblin_CmdJoinRoomReq {
  int32_t m_seatID = 0, m_seatImage = 0;
  bool m_beAuto = false;  // the server finds a room
  FIELDS(m_seatID, m_seatImage, m_beAuto)
};

struct Wobblin_CmdJoinRoomAck {
  Wobblin_Define::JOIN_ROOM_RESULT m_joinedResult = Wobblin_Define::JOIN_ROOM_RESULT_SUCCESS;
  int32_t m_roomID = 0, m_seatPos = 0;
  FIELDS(m_joinedResult, m_roomID, m_seatPos)
};

struct Wobblin_CmdBetReq {
  int32_t m_stamp = 0;
  Numbers m_bets;
  FIELDS(m_stamp, m_bets)
};

struct Wobblin_CmdFinalBetAck {
  int32_t m_finalBetResult = 0;
  double m_playerMoney = 0;
  int32_t m_playerCredit = 0;
  FIELDS(m_finalBetResult, m_playerMoney, m_playerCredit)
};

struct Wobblin_StPlayerBetInfo {
  std::string m_playerID;
  int32_t m_totalBet = 0;
  FIELDS(narrow(m_playerID), m_totalBet)
};

struct Wobblin_CmdUpdateBetInfo {
  Numbers m_bets;
  int32_t m_countDown = 0;  // milliseconds left to bet
  std::vector<Wobblin_StPlayerBetInfo> m_playerBetInfo;
  FIELDS(m_bets, m_countDown, m_playerBetInfo)
};

struct Wobblin_StHistoryData {
  int32_t m_playResult = 0, m_symbolColor = 0, m_doubleGame = 0, m_color = 0, m_counts = 0, m_rate = 0, m_role = 0,
          m_luckSeatPos = 0;
  bool canBeShown() const {
    return m_playResult >= 0 && m_playResult < Wobblin_Define::RESULT_PLAY_RESULT_END && m_doubleGame >= 0 &&
           m_doubleGame < Wobblin_Define::DOUBLE_END;
  }
  FIELDS(m_playResult, m_symbolColor, m_doubleGame, m_color, m_counts, m_rate, m_role, m_luckSeatPos)
};
using HistoryList = std::vector<Wobblin_StHistoryData>;  // the oldest first

struct Wobblin_Recover {  // what the lamps showed last, for who joins
  Numbers m_runList, m_reelResult;
  int32_t m_doubleResult = 0;
  FIELDS(m_runList, m_reelResult, m_doubleResult)
};

struct Wobblin_CmdRoomStateBet {
  int32_t m_stamp = 0;
  HistoryList m_playHistory;
  Numbers m_oddsList;
  int32_t m_betCountDown = 0;  // milliseconds
  int32_t m_randomSead = 0;
  Wobblin_Recover m_recover;
  FIELDS(m_stamp, m_playHistory, m_oddsList, m_betCountDown, m_randomSead, m_recover)
};

struct Wobblin_CmdRoomStatePlay {
  int32_t m_stamp = 0, m_playResult = 0, m_win = 0;
  double m_money = 0;
  int32_t m_bonus = 0, m_freeCounts = 0, m_awardRate = 0, m_luckRate = 0, m_luckSeatPos = 0;
  bool m_beFightWin = false;
  int32_t m_scriptSeed = 0;
  Numbers m_runList;  // the lamp on which the light stops, and the others that win
  Numbers m_reelResult;
  int32_t m_doubleResult = 0;
  bool m_showAPrize = false;

  bool canBeShown() const {
    return !m_runList.empty() &&
           std::ranges::all_of(m_runList, [](int32_t lamp) { return lamp >= 0 && lamp < kLamps; });
  }
  bool isLuckySeat(int32_t seat) const { return m_luckSeatPos == kEverySeat || m_luckSeatPos == seat; }
  FIELDS(m_stamp, m_playResult, m_win, m_money, m_bonus, m_freeCounts, m_awardRate, m_luckRate, m_luckSeatPos,
         m_beFightWin, m_scriptSeed, m_runList, m_reelResult, m_doubleResult, m_showAPrize)
};

struct Wobblin_StRankData {
  int32_t m_iPlayerWin = 0, m_iRank = 0, m_iTableID = 0, m_iSeatPos = 0;
  FIELDS(m_iPlayerWin, m_iRank, m_iTableID, m_iSeatPos)
};

struct Wobblin_CmdRoomStateSettle {
  int32_t m_stamp = 0;
  std::vector<Wobblin_StRankData> m_vecRank;
  Wobblin_StRankData m_rankData;
  FIELDS(m_stamp, m_vecRank, m_rankData)
};

}  // namespace wobblin
