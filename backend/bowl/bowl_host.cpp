/*
 * Adds a bowl and a game of eggs to a slot. A paid spin goes through spinPaid, which feeds the
 * grand pot and calls shakeBowl; with a wild on the reels that may fill the bowl and start the
 * eggs, whose prize is settled at once. openEgg then reveals one egg per call until three of the
 * prize are open, and left pays out a game that the player abandons.
 */
#include "bowl_host.h"

#include <algorithm>
#include <utility>

#include "games/slots/common/bowl/errors.h"

namespace backend {

BowlHost::BowlHost(Seat& seat, Rules rules) : SlotHost(seat), m_rules(std::move(rules)) {
  if (m_pots.empty()) m_pots = m_rules.firstPots;
}

void BowlHost::command(Message& in) {
  if (m_jackpot->command(in)) return;
  if (in.type == m_rules.cheat) return m_seat.reply(in.type, int32_t(bowl::ERR_NUM_NULL), testKey(in));
  if (!carryOut(in)) cutShort(in.type);
}

void BowlHost::left() {
  SlotHost::left();
  if (stage() != Stage::Bonus) return;
  winBonus(takePot() + m_ingotWin, true);  // clients don't go back to the eggs
  settle();
}

void BowlHost::cutShort(uint8_t type) { m_seat.reply(type, int32_t(bowl::ERR_SPIN_FAILED_UNKNOWN)); }

void BowlHost::broadcastPots(uint8_t type) {
  m_seat.every(5, [this, type] { m_seat.reply(type, m_pots); });
}

std::vector<int32_t> BowlHost::marksOf(const Win& win, int rows) {
  std::vector<int32_t> marks;
  for (int cell = 0; cell < 5 * rows; ++cell) marks.push_back(win.takesPart({cell / rows, cell % rows}));
  return marks;
}

int BowlHost::levelOf(int bet, const std::vector<int>& bets) {
  return int(std::ranges::find(bets, bet) - bets.begin());
}

int32_t BowlHost::reasonOf(Refusal refusal) {
  return refusal == Refusal::AboveGate ? bowl::ERR_CHARGE_FAILED_OVER_MAXGATE
                                       : bowl::ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT;
}

bool BowlHost::hasWild(const Spin& spin) const {
  return std::ranges::any_of(m_rules.wilds, [&spin](int wild) { return countOf(spin.face, wild) > 0; });
}

bool BowlHost::knows(std::string_view deal) const {
  for (int key = 0; key <= m_rules.lastKey; ++key) {
    if (deal == std::to_string(key)) return true;
  }
  return deal == "wild" || SlotHost::knows(deal);
}

bool BowlHost::shows(const Spin& spin, std::string_view deal) const {
  if (deal == "wild") return hasWild(spin) && !spin.freeSpins;  // which shakes the bowl
  return std::isdigit(deal[0]) ? showsKey(spin, std::stoi(std::string(deal))) : SlotHost::shows(spin, deal);
}

bool BowlHost::showsKey(const Spin& spin, int key) const {
  constexpr int rates[][2] = {{1, 2}, {1, 5}, {5, 10}, {10, 20}, {20, 30}, {30, 40}, {40, 50}, {50, 100}};
  const Win& win = spin.win;
  const int64_t bet = round().bet;
  if (key == 0) return win.total == 0;
  // The lower bound belongs to the range, the upper one does not: with a bet of 100, key 3 asks
  // for a win from 500 to 999.
  if (key <= 8) return win.total >= rates[key - 1][0] * bet && win.total < rates[key - 1][1] * bet;
  if (key <= 11) return win.scatters == key - 6;
  if (key == 12) return hasWild(spin);
  if (key <= 14) return hasWild(spin) && win.scatters >= 3;
  return countOf(spin.face, m_rules.featureWild) && win.total > 0;
}

int32_t BowlHost::testKey(Message& in) {
  const int32_t key = in.i32();
  if (knows(std::to_string(key))) m_seat.wish = std::to_string(key);
  return key;
}

void BowlHost::deal(std::string_view what) {
  // shakeBowl does nothing without a wild, so eggs are dealt as a spin with a wild and a flag that
  // starts them.
  const bool areEggs = what == "eggs" || (what == "jackpot" && !m_jackpot->knows(what));
  SlotHost::deal(areEggs ? "wild" : what);
  m_areEggsWished = areEggs;
}

void BowlHost::spinPaid(int lineBet, int bet, int openPots) {
  const bool isByChance = m_seat.wish.empty();
  spin(lineBet, bet);
  if (round().last.freeSpins && !m_rules.eggsBeforeFree) openPots = 0;
  // Only whole hundredths of the bet reach the grand pot: a bet of 250 adds 2, one below 100
  // nothing.
  m_pots[0] = std::min(m_pots[0] + bet / 100, kHighestCredit);
  shakeBowl(m_areEggsWished || (isByChance && stage() != Stage::Jackpot) ? openPots : 0);
}

// The eggs come a little more often to higher bets.
void BowlHost::shakeBowl(int openPots) {
  Chance& chance = m_seat.chance();
  if (!hasWild(round().last)) return;
  if (m_bowl.level < m_rules.topLevel && roll(chance, 8) == 0) ++m_bowl.level;
  // With a wild, a bet of 100 starts the eggs in 100 of 30000 cases; from 200 on it stays at 1 in
  // 150.
  const bool isLucky = openPots > 0 && roll(chance, 30000) < std::min<int64_t>(round().bet, 200);
  // The exchange stands first so that a wish is used up even when luck would have started the eggs
  // anyway.
  if (!std::exchange(m_areEggsWished, false) && !isLucky) return;
  std::array weights{3, 12, 25, 60};
  // Closed pots lose their weight, the grand one first. With two open, minor and mini have 25 to
  // 60; with none, a wished game still plays for the mini.
  std::fill_n(weights.begin(), kPots - std::max(1, openPots), 0);
  m_prize = weighted(chance, weights);
  m_left = m_rules.eggs;
  m_opened = {};
  m_ingotWin = 0;
  round().hasBonus = true;
}

int BowlHost::takePot() {
  m_bowl.level = 0;
  return std::exchange(m_pots[m_prize], m_rules.firstPots[m_prize]);
}

// The prize is settled before the first egg: no other pot gets its third one.
std::optional<BowlHost::Egg> BowlHost::openEgg(bool winsAtOnce) {
  constexpr int toWin = 3, ingotBonus = 10;  // times the bet
  if (stage() != Stage::Bonus || round().isSpinning) return {};
  Contents may{};
  for (int i = 0; i < int(may.size()); ++i) {
    // The other pots stop at two open eggs, ingots have no such limit. The rules must supply at
    // least three eggs of each pot, or a prize could not be completed.
    if (i == m_prize || i == kIngot || m_opened[i] < toWin - 1) may[i] = m_left[i];
  }
  const int content = winsAtOnce ? m_prize : weighted(m_seat.chance(), may);
  --m_left[content];
  // The test for equality makes the third ingot egg count once. Its win is held back until the
  // prize is complete.
  if (++m_opened[content] == toWin && content == kIngot) m_ingotWin = ingotBonus * int(round().bet);
  const bool isOver = winsAtOnce || m_opened[m_prize] == toWin;
  const Egg egg{content, isOver ? takePot() : 0, isOver ? m_ingotWin : 0, m_prize, m_left};
  winBonus(egg.pot + egg.ingots, isOver);
  return egg;
}

}  // namespace backend
