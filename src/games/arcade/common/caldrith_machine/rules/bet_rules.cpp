/*
 * Checks bets against a table's limits and works out what a draw pays. The Payout constructor
 * turns the draw into an ordered list of prizes and notes which one is doubled; the win methods
 * then only read that list. Bets and odds are indexed by slot, and the dragon and the bonus share
 * the dragon's slot.
 */
#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"

#include <cmath>

#include "engine/core/text.h"

namespace caldrith_machine {
namespace {

constexpr int kDoubledBonus = BET_MAX_LEN;  // its place in m_vecDoubleOdds

}  // namespace

// A bet of 0 stays 0, and raising a small bet is not reported. With limits 50 and 10000, 30
// becomes 50 without setting the result, while 12000 becomes 10000 and makes it true.
bool ApplyMinMaxBet(Bets& bets, const Str_ThemeSetting& theme) {
  bool beOverMaxBet = false;
  for (int slot = 0; slot < BET_MAX_LEN; ++slot) {
    const int group = BET_INDEX_TO_CHECK_MAX_BET_INDEX[slot];
    const int64_t least = theme.m_vecMinBet[group], most = theme.m_vecMaxBet[group];
    int64_t& bet = bets[slot];
    beOverMaxBet |= bet > most;
    bet = std::min(bet, most);
    if (bet > 0) bet = std::max(bet, least);
  }
  return beOverMaxBet;
}

// The first test that fails decides the answer, so the player's money is judged before the bets
// are.
BetCheck CheckBetMoneyEnough(const Bets& bets, const Str_ThemeSetting& theme, int64_t money) {
  const int64_t ratio = theme.ratio(), cost = ratio * std::min<int64_t>(sumOf(bets), UINT32_MAX);
  if (money > theme.m_iMaxGate * ratio) return BetCheck::TooRich;
  if (money < theme.m_iMinGate * ratio) return BetCheck::TooPoor;
  if (cost > money) return BetCheck::NotCovered;
  if (cost > theme.m_iMaxGate) return BetCheck::AboveGate;
  if (cost < theme.m_iMinGate) return BetCheck::BelowGate;
  Bets limited = bets;
  // The comparison catches bets that were raised to the minimum, which the return value leaves
  // out.
  return ApplyMinMaxBet(limited, theme) || limited != bets ? BetCheck::OutOfLimits : BetCheck::Fine;
}

Payout::Payout(const Cmd_GameDrawing& draw, const Bets& odds, const Bets& bets, int32_t oddsDenominator)
    : m_bets(bets), m_denominator(oddsDenominator) {
  const int stops = int(draw.m_vecAnimalPos.size());
  const auto animalAt = [&](int stop) { return RUN_LIST[draw.m_vecAnimalPos[stop]].prizeIndex; };
  if (draw.beDragonPrize()) m_prizes.push_back({ODDS_INDEX_DRAGON, draw.m_uiDragonOdds, -1});
  for (int stop = 0; stop < stops; ++stop) m_prizes.push_back({animalAt(stop), odds[animalAt(stop)], stop});
  // hits looks at the prizes gathered so far, so a colour shared by two stops is entered once,
  // under the earlier stop.
  for (int stop = 0; stop < stops; ++stop)
    if (const int color = colorPrizeOf(animalAt(stop)); !hits(color)) m_prizes.push_back({color, odds[color], stop});
  if (draw.beDragonPrize()) m_prizes.push_back({ODDS_INDEX_BONUS, draw.m_uiBonusOdds, -1});

  const auto& times = draw.m_vecDoubleOdds;
  const int marked = int(std::ranges::find_if(times, [](uint32_t n) { return n > 1; }) - times.begin());
  // The bonus has odds index 14 but place 13 in this list, hence the translation; doubleOddsFor
  // does the reverse.
  if (marked < int(times.size()) && marked <= kDoubledBonus)
    m_doubled = marked == kDoubledBonus ? ODDS_INDEX_BONUS : marked;
}

int64_t Payout::winOf(int oddsIndex) const {
  const auto prize = std::ranges::find(m_prizes, oddsIndex, &Prize::oddsIndex);
  return prize == m_prizes.end() ? 0 : winOf(*prize);
}

int64_t Payout::winOfStop(int stop) const {
  int64_t win = 0;
  for (const Prize& prize : m_prizes) win += prize.stop == stop ? winOf(prize) : 0;
  return win;
}

bool Payout::hits(int slot) const { return std::ranges::count(m_prizes, slot, &Prize::oddsIndex) > 0; }

Bets Payout::wins() const {
  Bets wins{};
  for (const Prize& prize : m_prizes) wins[prize.slot()] += winOf(prize);
  // Doubling adds the prize's win once more: 100 on odds of 12 with denominator 1 gives 1200, then
  // 2400.
  if (m_doubled >= 0) wins[Prize{m_doubled, 0}.slot()] += oddsHitSettleSymbolWin();
  return wins;
}

std::vector<uint32_t> doubleOddsFor(int oddsIndex) {
  std::vector<uint32_t> times(kDoubledBonus + 1, 1);
  if (oddsIndex >= 0) times[std::min(oddsIndex, kDoubledBonus)] = 2;
  return times;
}

std::string FloatFormat(double value) {
  // Rounding comes first, so 2.04 becomes 20 tenths and prints without a decimal, while 2.06
  // prints as 2.1.
  const auto tenths = int64_t(std::nearbyint(value * 10));
  return tenths % 10 ? eng::text::number(double(tenths) / 10, "0.0") : eng::text::number(tenths / 10);
}

}  // namespace caldrith_machine
