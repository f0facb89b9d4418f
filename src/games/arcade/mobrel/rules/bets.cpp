/*
 * Checks bets against the player's money and the table's limits, and grades wins. Bets are per
 * field, so each check multiplies by the five fields, and by the ratio where money is compared.
 */
#include "games/arcade/mobrel/rules/bets.h"

#include <algorithm>

namespace mobrel {

BetRefusal refusalOf(int32_t singleBet, int64_t money, const Cmd_JoinedLobbyComplete& table) {
  const int32_t total = singleBet * kFields;
  const int64_t ratio = table.m_iRatio;
  // A bet of 10 makes a total of 50, which at a ratio of 2 needs 100. Lack of money is reported
  // before a broken limit.
  if (money < total * ratio) return BetRefusal::NoCoins;
  if (total > table.m_iMaxBet) return BetRefusal::AboveMax;
  const bool isWithinLimits = total >= 1 && singleBet <= table.m_iMaxLineBet && singleBet >= table.m_iMinBet &&
                              money <= ratio * table.m_iMaxGate && money >= ratio * table.m_iMinGate;
  return isWithinLimits ? BetRefusal::None : BetRefusal::OutOfLimits;
}

int highestLevel(int64_t money, const Cmd_JoinedLobbyComplete& table) {
  for (int level = int(kBetLevels.size()) - 1; level >= 0; --level) {
    const int32_t bet = kBetLevels[size_t(level)], total = bet * kFields;
    if (money >= int64_t(total) * table.m_iRatio && total <= table.m_iMaxBet && bet <= table.m_iMaxLineBet)
      return level;
  }
  return -1;
}

int levelFor(int wanted, int highest) {
  // With 4 as the highest, 5 goes to 0 and -1 goes to 4.
  if (highest < 0 || wanted < 0) return highest;
  return wanted > highest ? 0 : wanted;
}

WinLevel winLevel(int32_t win, int32_t totalBet) {
  constexpr int kFrom[] = {6, 12, 20, 30};
  if (win <= 0) return WinLevel::None;
  int level = int(WinLevel::Some);
  // Each threshold reached adds a level: 600 on a total of 50 is twelvefold, passes 6 and 12, and
  // gives YouWin. A total of zero counts as 1.
  for (const int from : kFrom) level += win >= int64_t(from) * std::max(totalBet, 1);
  return WinLevel(level);
}

}  // namespace mobrel
