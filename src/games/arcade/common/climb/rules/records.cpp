/*
 * Numbers the pairs, and settles a drawn race against a list of bets. A pair's id is its place
 * when pairs are listed by the lower number and then by the higher one; pairOf and idOf must keep
 * to the same order, because bets and odds are indexed by it. A payment runs from freeMonkeys
 * through winners and wins to pays, and winOf adds the payments up. The settling relies on a rank
 * that starts with two different monkeys, which check makes sure of.
 */
#include "games/arcade/common/climb/rules/records.h"

#include <algorithm>

#include "engine/engine.h"

namespace climb {

Pair pairOf(int betId) {
  // Counts the id down through the pairs: 0 stops at 1-2, 5 at 2-3. A negative id, or one from 15
  // up, never meets zero and falls through to the empty pair.
  for (int32_t left = 1; left < kMonkeys; ++left)
    for (int32_t top = left + 1; top <= kMonkeys; ++top)
      if (betId-- == 0) return {left, top};
  return {};
}

int idOf(int32_t one, int32_t other) {
  const auto [left, top] = std::minmax(one, other);
  if (!isMonkey(left) || !isMonkey(top) || left == top) return -1;
  // The first term counts the pairs with a smaller left number. For 2-5 that is 1 * 10 / 2 = 5,
  // and 2-3 and 2-4 come before it, so the id is 7.
  return (left - 1) * (2 * kMonkeys - left) / 2 + top - left - 1;
}

std::string pairText(int betId) {
  const Pair pair = pairOf(betId);
  return text::format("{0}-{1}", {pair.m_iLightLeft, pair.m_iLightTop});
}

std::string listText(const Numbers& numbers) {
  std::string all;
  for (const int32_t number : numbers) all += (all.empty() ? "" : ", ") + text::number(number);
  return all;
}

std::string ThemeInfo::ThemeInfoToString(std::string_view firstLines) const {
  return text::format(
      "\n ========== ThemeInfo =========={0}\n 最小門檻 = {1}\n 最大門檻 = {2}\n 最小押注 = {3}\n 最大押注 = {4}"
      "\n 主遊戲最小押注 = {5}\n 主遊戲最大押注 = {6}\n 百家樂最小押注 = {7}\n 百家樂最大押注 = {8}\n 幣值比 = {9}"
      "\n 閒置局數 = {10}\n ===============================",
      {firstLines, m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iMainMinBet, m_iMainMaxBet, m_iBaccaratMinBet,
       m_iBaccaratMaxBet, m_iMoneyRatio, m_iIdleRound});
}

std::string GameHistory::HistoryToString() const {
  return text::format(
      "\n ========== HistoryItem ==========\n 主遊戲中獎格 = {0}\n 主遊戲中獎Odds = {1}\n Bonus = {2}"
      "\n FreeMonkey(沒東西就是無) = {3}\n 百家樂獎項 = {4}",
      {m_iPrizeID, m_iPrizeOdds, m_iBonusOdds, listText(m_vecFreeMonkey), m_iBaccaratResult});
}

void Draw::check() const {
  // The size is tested first, so that at() in first() and second() cannot throw an error of its
  // own here.
  if (m_vecMonkeyRank.size() < 2 || idOf(first(), second()) < 0) throw Error("a race without two winners");
  if (eagle() < kNoEagle || eagle() > kMonkeys) throw Error("the eagle's victim does not run");
  if (!std::ranges::all_of(freeMonkeys(), isMonkey)) throw Error("a free monkey does not run");
  if (m_iBonusOdds < 0) throw Error("bonus odds below nothing");
}

Numbers Draw::freeMonkeys() const {
  Numbers free;
  for (const int32_t number : m_vecFreeMonkey) {
    // A number below 1 ends the list, so {0, 5} frees nobody. Numbers above 6 are kept, which lets
    // check() refuse them.
    if (number < 1 || free.size() == 2) break;
    free.push_back(number);
  }
  return free;
}

Numbers Draw::winners() const {
  Numbers all = freeMonkeys();
  all.insert(all.end(), {first(), second()});
  std::ranges::sort(all);
  return all;
}

bool Draw::wins(int betId) const {
  if (isSideBet(betId)) return betId == m_iBaccaratResult;
  const Numbers all = winners();
  const Pair pair = pairOf(betId);
  return std::ranges::count(all, pair.m_iLightLeft) && std::ranges::count(all, pair.m_iLightTop);
}

int64_t Draw::pays(int betId, int64_t bet, const Numbers& odds) const {
  if (!wins(betId)) return 0;
  if (isSideBet(betId)) return bet * kSideOdds[size_t(betId - kPairs)];
  // Bonus odds of 0 mean no bonus and count as 1.
  return bet * odds.at(size_t(betId)) * std::max(m_iBonusOdds, 1);
}

int32_t Draw::winOf(const Numbers& bets, const Numbers& odds) const {
  int64_t win = 0;
  for (size_t id = 0; id < bets.size(); ++id) win += pays(int32_t(id), bets[id], odds);
  // The sum is kept in 64 bits and capped, so a huge win does not wrap to a negative one.
  return int32_t(std::min<int64_t>(win, INT32_MAX));
}

GameHistory Draw::history(uint32_t roundNo, const Numbers& odds) const {
  const int prize = idOf(first(), second());
  // A rank that makes no pair gives -1, which turns into a huge index, and at() throws.
  return {roundNo, prize, odds.at(size_t(prize)), m_iBonusOdds, freeMonkeys(), m_iBaccaratResult};
}

std::string Draw::drawToString() const {
  return text::format(
      "\n猴子排名 = {0}\n猴子PATH = {1}\n猴子TABLE = {2}\n老鷹事件 = {3}\nBonusOdds = {4}\nFreeMonkey = "
      "{5}\n百家樂結果 = {6}",
      {listText(m_vecMonkeyRank), listText(m_vecMonkeyPath), listText(m_vecMonkeyTable), listText(m_vecEagleEvent),
       m_iBonusOdds, listText(m_vecFreeMonkey), m_iBaccaratResult});
}

}  // namespace climb
