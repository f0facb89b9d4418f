#pragma once

#include "net/wire/serializer.h"

// What the monkey races share on the wire. Monkeys are numbered 1 to 6; amounts are credits.
namespace climb {

using Numbers = std::vector<int32_t>;

constexpr int kMonkeys = 6, kPairs = 15, kBets = 18, kHistoryRows = 6;

// The place of a bet in every list of bets, odds and wins.
enum BetId : int32_t {
  BET_ID_MAIN_1_2,
  BET_ID_MAIN_1_3,
  BET_ID_MAIN_1_4,
  BET_ID_MAIN_1_5,
  BET_ID_MAIN_1_6,
  BET_ID_MAIN_2_3,
  BET_ID_MAIN_2_4,
  BET_ID_MAIN_2_5,
  BET_ID_MAIN_2_6,
  BET_ID_MAIN_3_4,
  BET_ID_MAIN_3_5,
  BET_ID_MAIN_3_6,
  BET_ID_MAIN_4_5,
  BET_ID_MAIN_4_6,
  BET_ID_MAIN_5_6,
  BET_ID_BACCARAT_BANK,
  BET_ID_BACCARAT_TIE,
  BET_ID_BACCARAT_PLAYER
};

enum BET_RESULT_TYPE : int32_t {
  BET_RESULT_NONE,
  BET_RESULT_SUCCESS,
  BET_RESULT_LACK_MONEY,
  BET_RESULT_TOTAL_BET_LIMIT,
  BET_RESULT_SINGLE_BET_LIMIT,
  BET_RESULT_GATE_LIMIT,
  BET_RESULT_NO_BET,
  BET_RESULT_ERROR_TIMING,
  BET_RESULT_NO_RECEIVE_BET,
  BET_RESULT_CLIENT_ERROR
};

enum CheatKey : int32_t {
  CHEATKEY_NORMAL_BIGWIN = 1,
  CHEATKEY_BONUS_X3,
  CHEATKEY_BONUS_X4,
  CHEATKEY_BONUS_X5,
  CHEATKEY_FREEMON_X1,
  CHEATKEY_FREEMON_X2,
  CHEATKEY_BONUS_X3_FREEMON_X1,
  CHEATKEY_BONUS_X3_FREEMON_X2,
  CHEATKEY_BONUS_X4_FREEMON_X1,
  CHEATKEY_BONUS_X4_FREEMON_X2,
  CHEATKEY_BONUS_X5_FREEMON_X1,
  CHEATKEY_BONUS_X5_FREEMON_X2
};

// Each round deals these to the pairs in a new order.
constexpr std::array<int32_t, kPairs> kPairOdds{3, 4, 5, 8, 10, 20, 30, 60, 80, 100, 125, 175, 200, 500, 1000};
constexpr std::array<int32_t, 3> kSideOdds{2, 9, 2};

struct Pair {
  int32_t m_iLightLeft = 0, m_iLightTop = 0;  // the lower number and the higher one
};
Pair pairOf(int betId);                // zeros for what is no pair
int idOf(int32_t one, int32_t other);  // in either order; -1: there is no such pair
std::string pairText(int betId);       // "2-5"
std::string listText(const Numbers&);  // "1, 2, 3"
constexpr bool isMonkey(int32_t number) { return number >= 1 && number <= kMonkeys; }
constexpr bool isSideBet(int32_t betId) { return betId >= BET_ID_BACCARAT_BANK && betId < kBets; }

struct ThemeInfo {
  int32_t m_iMinGate = 0, m_iMaxGate = 0;
  int32_t m_iMinBet = 0, m_iMaxBet = 0;  // of a round
  int32_t m_iMainMinBet = 0, m_iMainMaxBet = 0, m_iBaccaratMinBet = 0, m_iBaccaratMaxBet = 0;
  int32_t m_iMoneyRatio = 1, m_iIdleRound = 0;

  // The tie has the limits of a pair.
  static bool isBaccarat(int betId) { return betId == BET_ID_BACCARAT_BANK || betId == BET_ID_BACCARAT_PLAYER; }
  int32_t minOf(int betId) const { return isBaccarat(betId) ? m_iBaccaratMinBet : m_iMainMinBet; }
  int32_t maxOf(int betId) const { return isBaccarat(betId) ? m_iBaccaratMaxBet : m_iMainMaxBet; }
  std::string ThemeInfoToString(std::string_view firstLines = "") const;
  FIELDS(m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iMainMinBet, m_iMainMaxBet, m_iBaccaratMinBet,
         m_iBaccaratMaxBet, m_iMoneyRatio, m_iIdleRound)
};

struct BetInfo {
  Numbers m_vecBetList;
  FIELDS(m_vecBetList)
};

struct GameHistory {
  uint32_t m_uiRoundNo = 0;  // 0: no round
  int32_t m_iPrizeID = 0, m_iPrizeOdds = 0, m_iBonusOdds = 0;
  Numbers m_vecFreeMonkey;
  int32_t m_iBaccaratResult = 0;

  std::string HistoryToString() const;
  FIELDS(m_uiRoundNo, m_iPrizeID, m_iPrizeOdds, m_iBonusOdds, m_vecFreeMonkey, m_iBaccaratResult)
};

// A race as it was drawn. Rank, path and table go by the place at the finish.
struct Draw {
  static constexpr int32_t kNoEagle = -1, kEagleWanders = 0;

  Numbers m_vecMonkeyRank, m_vecMonkeyPath, m_vecMonkeyTable, m_vecEagleEvent;
  int32_t m_iBonusOdds = 0;
  Numbers m_vecFreeMonkey;
  int32_t m_iBaccaratResult = 0;

  void check() const;  // throws unless it can be played
  int32_t first() const { return m_vecMonkeyRank.at(0); }
  int32_t second() const { return m_vecMonkeyRank.at(1); }
  int32_t eagle() const { return m_vecEagleEvent.empty() ? kNoEagle : m_vecEagleEvent[0]; }  // or its victim
  Numbers freeMonkeys() const;  // two at most; a second one counts only with a first
  bool hasZanqui() const { return m_iBonusOdds != 0 || !freeMonkeys().empty(); }
  Numbers winners() const;  // the first two and the free ones, ascending: every pair of them wins
  bool wins(int betId) const;
  int64_t pays(int betId, int64_t bet, const Numbers& odds) const;  // with the stake
  int32_t winOf(const Numbers& bets, const Numbers& odds) const;
  GameHistory history(uint32_t roundNo, const Numbers& odds) const;
  std::string drawToString() const;
  FIELDS(m_vecMonkeyRank, m_vecMonkeyPath, m_vecMonkeyTable, m_vecEagleEvent, m_iBonusOdds, m_vecFreeMonkey,
         m_iBaccaratResult)
};

struct ClientMessage {
  std::string text;
  FIELDS(utf8(text))
};

}  // namespace climb
