#pragma once

#include <string>

#include "games/arcade/common/caldrith_machine/rules/records.h"

// Which bets a table takes, and what a draw pays for them.
namespace caldrith_machine {

bool ApplyMinMaxBet(Bets&, const Str_ThemeSetting&);  // true: one was cut to its maximum

enum class BetCheck { Fine, TooRich, TooPoor, NotCovered, AboveGate, BelowGate, OutOfLimits };
BetCheck CheckBetMoneyEnough(const Bets&, const Str_ThemeSetting&, int64_t money);

// One thing that a draw pays, and a symbol of the win panel.
struct Prize {
  int oddsIndex;
  int64_t odds;
  int stop = 0;  // which of the light's stops on an animal brings it
  int slot() const { return oddsIndex == ODDS_INDEX_BONUS ? ODDS_INDEX_DRAGON : oddsIndex; }
};

class Payout {
 public:
  Payout(const Cmd_GameDrawing&, const Bets& odds, const Bets& bets, int32_t oddsDenominator);

  // The dragon, the animal of each stop, each of their colours once, the bonus.
  const std::vector<Prize>& prizes() const { return m_prizes; }
  int64_t winOf(int oddsIndex) const;  // of the first such prize, not doubled
  int64_t winOfStop(int stop) const;   // the animal, and its colour unless an earlier stop had that
  bool hits(int slot) const;

  int doubledOddsIndex() const { return m_doubled; }                   // -1: none
  int64_t oddsHitSettleSymbolWin() const { return winOf(m_doubled); }  // what the doubling adds
  Bets wins() const;                                                   // by slot, all told

 private:
  int64_t winOf(const Prize& prize) const { return prize.odds * m_bets[prize.slot()] / m_denominator; }
  std::vector<Prize> m_prizes;
  Bets m_bets;
  int32_t m_denominator;
  int m_doubled = -1;
};

std::vector<uint32_t> doubleOddsFor(int oddsIndex = -1);  // a draw's m_vecDoubleOdds
std::string FloatFormat(double value);                    // one decimal, where it is not 0

}  // namespace caldrith_machine
