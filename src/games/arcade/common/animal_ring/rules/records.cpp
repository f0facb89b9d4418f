/*
 * Works out bets, odds, winners and picture names from the records of the server. Bets and odds
 * come as two lists, main and cards, and one lookup joins them under a single bet index. A drawing
 * yields its winning pairs and a compact history entry, from which a picture is chosen later. The
 * lookups answer 0 or an empty name for what is out of range.
 */
#include "games/arcade/common/animal_ring/rules/records.h"

#include <algorithm>

namespace animal_ring {
namespace {

// Parts of the names in the atlas, so case and spelling have to stay as they are. Symbols start at
// 1, hence the - 1 at each use.
const std::string kAnimalNames[] = {"lion", "Horse", "Penguin", "Squirrel"}, kColorNames[] = {"red", "green", "yallow"};

template <class T>
T ofBet(const std::vector<T>& main, const std::vector<T>& poker, int bet) {
  const std::vector<T>& list = bet < kMainBets ? main : poker;
  // Bet 13 is place 1 of the card list. A negative bet turns into a huge unsigned place and, like
  // one past the end of a short list, gives 0.
  const size_t place = size_t(bet < kMainBets ? bet : bet - kMainBets);
  return place < list.size() ? list[place] : 0;
}

}  // namespace

// Rounds the first group up and the second down, so that a scaled bet limit does not admit more
// than the original. From hundredths to tenths, times 1 and by 10, a minimum of 25 becomes 3 and a
// maximum of 25 becomes 2. The products are 64 bits wide, m_iMoneyRatio stays untouched, and by
// must be above 0.
RoomLimits RoomLimits::scaled(int32_t times, int32_t by) const {
  RoomLimits to = *this;
  for (int32_t* least :
       {&to.m_iMinGate, &to.m_iMaxGate, &to.m_iMinBet, &to.m_iMainMinBet, &to.m_iPokerMinBet, &to.m_iJokerMinBet})
    *least = int32_t((int64_t(*least) * times + by - 1) / by);
  for (int32_t* most : {&to.m_iMaxBet, &to.m_iMainMaxBet, &to.m_iPokerMaxBet, &to.m_iJokerMaxBet})
    *most = int32_t(int64_t(*most) * times / by);
  return to;
}

// Needs at least kMainBets entries, and each amount has to fit into 32 bits.
BetInfo BetInfo::of(const std::vector<int64_t>& all) {
  return {{all.begin(), all.begin() + kMainBets}, {all.begin() + kMainBets, all.end()}};
}

std::vector<int64_t> BetInfo::all() const {
  std::vector<int64_t> bets;
  for (int bet = 0; bet < kBets; ++bet) bets.push_back(ofBet(m_mainBetList, m_pokerBetList, bet));
  return bets;
}

int32_t Odds::of(int bet) const { return ofBet(m_mainOddsList, m_pokerOddsList, bet); }

// A colour prize gives four pairs, lion to squirrel, and an animal prize three, red to yellow. A
// free run gives one pair for each lamp and leaves out the result pair.
std::vector<PrizeInfo::Pair> PrizeInfo::winners() const {
  std::vector<Pair> pairs;
  if (m_prizeType == PRIZE_COLOR) {
    for (int animal = ANIMAL_LION; isAnimal(animal); ++animal) pairs.push_back({animal, m_colorPrizeColor});
  } else if (m_prizeType == PRIZE_ANIMAL) {
    for (int color = COLOR_RED; isColor(color); ++color) pairs.push_back({m_animalPrizeAnimalSymbol, color});
  } else if (m_prizeType == PRIZE_FREE_RUN) {
    for (const FreeRunItem& lamp : m_freeRunList) pairs.push_back({lamp.m_animalSymbol, lamp.m_color});
  } else {
    // Extra odds and bonus rounds come here too, with their single result pair.
    pairs.push_back({m_resultAnimal, m_resultColor});
  }
  return pairs;
}

int32_t PrizeInfo::bonusOdds() const {
  int32_t sum = 0;
  for (const BonusWinItem& item : m_bonusPrizeItem) sum += item.m_bonusOdds;
  return sum;
}

// Filled by position, so the order has to follow the fields of HistoryItem. Of a free run only the
// number of lamps is kept.
HistoryItem PrizeInfo::history() const {
  return {m_prizeType,
          m_resultAnimal,
          m_resultColor,
          m_pokerPrize,
          m_pokerCard,
          m_colorPrizeColor,
          m_animalPrizeAnimalSymbol,
          m_extraOddsPrizeOdds,
          int8_t(m_freeRunList.size())};
}

GameData::Band GameData::band() const {
  if (m_iTotalWin <= 0) return NoWin;
  // The limits are credits and the win is tenths: 990 is still YouWin, 991 and 4990 are BigWin,
  // 4991 is MegaWin.
  return m_iTotalWin <= YouWinOdds * kTenths ? YouWin : m_iTotalWin <= BigWinOdds * kTenths ? BigWin : MegaWin;
}

// A ratio of 0, the value before any settings have come, counts as 1 to avoid a division by zero.
// At a ratio of 2, money of 50 is 50 * 10 / 2 = 250 tenths.
int64_t GameData::tenthsOf(int64_t money) const { return money * kTenths / std::max(m_ThemeSetting.m_iMoneyRatio, 1); }

std::string GetAnimalSpriteName(int animal, int color) {
  return betIndex(animal, color) < 0 ? "" : kAnimalNames[animal - 1] + "_" + kColorNames[color - 1];
}

std::string GetPokerSpriteName(int pokerPrize) {
  constexpr const char* kNames[] = {"heart_blue", "black_blue", "joker_blue", "wheel_wild"};
  // POKER_PRIZE_NONE is -1 and becomes a huge size_t, so this one comparison turns away both ends
  // of the range.
  return size_t(pokerPrize) < std::size(kNames) ? kNames[pokerPrize] : "";
}

std::string historySpriteName(const HistoryItem& round) {
  switch (round.m_prizeType) {
    case PRIZE_COLOR:
      return isColor(round.m_colorPrizeColor) ? "all_" + kColorNames[round.m_colorPrizeColor - 1] : "";
    case PRIZE_ANIMAL:
      return isAnimal(round.m_animalPrizeAnimalSymbol) ? kAnimalNames[round.m_animalPrizeAnimalSymbol - 1] + "_all"
                                                       : "";
    case PRIZE_FREE_RUN:
      return "empty_all";
    case PRIZE_BONUS:
      return "B";
    // Normal and extra odds rounds show their pair; a pair that does not exist gives an empty
    // name.
    default:
      return GetAnimalSpriteName(round.m_symbolAnimal, round.m_symbolColor);
  }
}

}  // namespace animal_ring
