#pragma once

#include "games/arcade/common/animal_ring/rules/protocol.h"
#include "net/wire/serializer.h"

// What the commands of both editions carry, in the order of the wire.
namespace animal_ring {

using Colors = std::vector<int8_t>;  // by dish

struct RoomLimits {  // tenths of a credit; the single player's server sends hundredths
  int32_t m_iMinGate = 0, m_iMaxGate = 0, m_iMinBet = 0, m_iMaxBet = 0, m_iMainMinBet = 0, m_iMainMaxBet = 0,
          m_iPokerMinBet = 0, m_iPokerMaxBet = 0, m_iJokerMinBet = 0, m_iJokerMaxBet = 0, m_iMoneyRatio = 0;
  int32_t minOf(int bet) const {
    return bet < kMainBets ? m_iMainMinBet : bet < kBets - 1 ? m_iPokerMinBet : m_iJokerMinBet;
  }
  int32_t maxOf(int bet) const {
    return bet < kMainBets ? m_iMainMaxBet : bet < kBets - 1 ? m_iPokerMaxBet : m_iJokerMaxBet;
  }
  RoomLimits scaled(int32_t times, int32_t by) const;
  FIELDS(m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iMainMinBet, m_iMainMaxBet, m_iPokerMinBet, m_iPokerMaxBet,
         m_iJokerMinBet, m_iJokerMaxBet, m_iMoneyRatio)
};
struct pX08_ThemeInfo {
  int32_t m_iBetTime = 0;
  RoomLimits limits;
  int32_t m_iIdleRound = 0;
  std::string m_unitBet;
  FIELDS(m_iBetTime, limits, m_iIdleRound, narrow(m_unitBet))
};
struct pX34_ThemeInfo {
  RoomLimits limits;
  std::string m_unitBet;
  FIELDS(limits, narrow(m_unitBet))
};

struct BetInfo {
  std::vector<int32_t> m_mainBetList = std::vector<int32_t>(kMainBets),
                       m_pokerBetList = std::vector<int32_t>(kBets - kMainBets);
  static BetInfo of(const std::vector<int64_t>& all);
  std::vector<int64_t> all() const;  // by bet index, whatever lengths the lists have
  FIELDS(m_mainBetList, m_pokerBetList)
};
struct Odds {
  std::vector<int16_t> m_mainOddsList, m_pokerOddsList;
  int32_t of(int bet) const;  // 0 where there are none
  FIELDS(m_mainOddsList, m_pokerOddsList)
};

struct HistoryItem {
  int8_t m_prizeType = 0, m_symbolAnimal = 0, m_symbolColor = 0, m_pokerPrize = 0, m_pokerCard = 0,
         m_colorPrizeColor = 0, m_animalPrizeAnimalSymbol = 0, m_extraOddsPrizeOdds = 0, m_freeRunCounts = 0;
  bool operator==(const HistoryItem&) const = default;
  FIELDS(m_prizeType, m_symbolAnimal, m_symbolColor, m_pokerPrize, m_pokerCard, m_colorPrizeColor,
         m_animalPrizeAnimalSymbol, m_extraOddsPrizeOdds, m_freeRunCounts)
};
struct PreviousRounds {  // what a player is told who comes in
  int8_t m_preArrowIndex = 0, m_preAnimalPosOffset = 0, m_preTurnPokerCard = 0;
  Colors m_preTurnListColor;
  std::vector<HistoryItem> m_preTurnHistory;
  Odds odds;
  FIELDS(m_preArrowIndex, m_preAnimalPosOffset, m_preTurnPokerCard, m_preTurnListColor, m_preTurnHistory, odds)
};
struct pX08_GameBetting {
  uint32_t m_uiRoundNo = 0;
  HistoryItem m_lastHisoryItem;
  Colors m_preTurnListColor;
  Odds odds;
  int32_t m_iRandomSeed = 0;
  FIELDS(m_uiRoundNo, m_lastHisoryItem, m_preTurnListColor, odds, m_iRandomSeed)
};

struct FreeRunItem {
  int8_t m_arrowIndex = 0, m_animalPosOffset = 0, m_animalSymbol = 0, m_color = 0;
  int32_t m_odds = 0;
  FIELDS(m_arrowIndex, m_animalPosOffset, m_animalSymbol, m_color, m_odds)
};
struct BonusWinItem {
  int8_t m_bonusPrizeType = 0;
  int32_t m_bonusOdds = 0;
  FIELDS(m_bonusPrizeType, m_bonusOdds)
};

// A drawing, with the special prize in line. The sum of the bonus odds follows it on the wire, at each edition's width.
struct PrizeInfo {
  int8_t m_prizeType = 0, m_arrowIndex = 0, m_animalPosOffset = 0, m_resultAnimal = 0, m_resultColor = 0;
  int32_t m_resultOdds = 0;
  int8_t m_pokerPrize = 0, m_pokerCard = 0;
  int8_t m_colorPrizeColor = 0, m_animalPrizeAnimalSymbol = 0, m_extraOddsPrizeOdds = 0;
  std::vector<FreeRunItem> m_freeRunList{};
  int8_t m_bonusPlayStages = 0;
  std::vector<BonusWinItem> m_bonusPrizeItem{};

  struct Pair {
    int animal, color;
  };
  std::vector<Pair> winners() const;  // in the order in which the result shows them
  int32_t bonusOdds() const;
  HistoryItem history() const;
  FIELDS(m_prizeType, m_arrowIndex, m_animalPosOffset, m_resultAnimal, m_resultColor, m_resultOdds, m_pokerPrize,
         m_pokerCard, m_colorPrizeColor, m_animalPrizeAnimalSymbol, m_extraOddsPrizeOdds, m_freeRunList,
         m_bonusPlayStages, m_bonusPrizeItem)
};

struct ClientLog {
  std::string text;
  FIELDS(utf8(text))
};

// The room and the running round, as the server has told them. Amounts are tenths of a credit.
struct GameData {
  static constexpr int64_t YouWinOdds = 99, BigWinOdds = 499;  // credits
  enum Band : uint8_t { NoWin, YouWin, BigWin, MegaWin };

  RoomLimits m_ThemeSetting;
  Colors m_preTurnListColor;
  Odds odds;
  PrizeInfo m_prizeInfo{};
  int32_t m_iTotalWin = 0;

  Band band() const;
  int32_t moneyOf(int64_t tenths) const { return int32_t(tenths * m_ThemeSetting.m_iMoneyRatio / kTenths); }
  int64_t tenthsOf(int64_t money) const;
};

// Names in the atlas; empty for what has no picture.
std::string GetAnimalSpriteName(int animal, int color);
std::string GetPokerSpriteName(int pokerPrize);
std::string historySpriteName(const HistoryItem&);

}  // namespace animal_ring
