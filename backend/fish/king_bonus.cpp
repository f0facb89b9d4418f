/*
 * Runs the bonus weapons whose codes start at a serial that the table gives, and the prize wheel.
 * A weapon is begun once, then strikes under the codes that codeDue expects in turn, and ticks
 * while a level runs. If it ends early, by silence, by the level's end or because its player
 * leaves, the rest is paid out in bets.
 */
#include "king_bonus.h"

#include "table.h"

namespace backend::fish {

double OwnBonus::begin(BlastResultInfo& result) {
  m_manner.firstSerial = m_table.serialOfBonus(result);
  return BlastBonus::begin(result);
}

// Its player's client may have had no crab to begin it with.
void OwnBonus::tick(double seconds) {
  BlastBonus::tick(seconds);
  // The table ticks no bonus that is already over, so this pays once, and only when the tick
  // itself ended it.
  if (isOver) playerLeaves();
}

void OwnBonus::playerLeaves() { m_table.pay(m_gunner, int64_t(m_manner.budget) * bet); }

double DrillBonus::begin(BlastResultInfo& result) {
  result.m_RushTime = m_manner.blasts;
  return OwnBonus::begin(result);
}

int32_t DrillBonus::codeDue() const {
  // With five blasts the fifth has m_done at 4, and 4 + 1 == 5 selects type + 2. A single blast
  // never counts as the explosion.
  const bool isExplosion = m_done > 0 && m_done + 1 == m_manner.blasts;
  const int32_t type = m_manner.type + (isExplosion ? 2 : 0);
  return ::fish::BulletHelper::Code(m_gunner.chair, type, type, m_manner.firstSerial + m_done);
}

// --- power-ups

constexpr double kOfASmallShare = 0.7;  // fish use so much of one strike's part of a budget that is multiplied later

PowerupBonus::PowerupBonus(FishTable& table, Gunner& gunner, Manner manner, Grows grows, bool paysCarrier)
    : OwnBonus(table, gunner, std::move(manner)), m_grows(grows), m_worth(m_manner.budget), m_paysCarrier(paysCarrier) {
  // m_worth has already kept the whole budget. A budget of 300 over three blasts leaves 100 for
  // each, since the multiplier of 3 brings it back to 300.
  if (m_grows != Grows::Never) m_manner.budget /= m_manner.blasts;
}

void PowerupBonus::strike(const BlastReq& blast, BlastResultInfo& result) {
  if (blast.m_BulletCode != codeDue()) return;
  const int32_t multiplier = m_done + 1;
  if (m_grows != Grows::Never) result.m_RushOdds = int16_t(multiplier);
  // Until the last strike this manner only counts up and catches nothing.
  if (m_grows == Grows::AndCatchesAtLast && multiplier < m_manner.blasts) {
    result.m_PlayerState = int8_t(m_type);
    ++m_done;
    m_silence = 0;
    return;
  }
  OwnBonus::strike(blast, result);
  m_won += result.Odds();
  if (isOver && m_grows != Grows::Never) m_table.pay(m_gunner, int64_t(m_won) * (multiplier - 1) * bet);
}

void PowerupBonus::playerLeaves() {
  // Pays as if the multiplier had reached its top: with 40 left, 60 won and three blasts, 40 * 3 +
  // 60 * 2 = 240 bets.
  const int32_t times = m_grows == Grows::Never ? 1 : m_manner.blasts;
  m_table.pay(m_gunner, int64_t(m_manner.budget * times + m_won * (times - 1)) * bet);
}

// --- the wheel

WheelOutcome WheelOutcome::draw(FishTable& table) {
  constexpr int32_t kBigBonus = 400;
  WheelOutcome all{{{0, 40, 0, 60, 0, 50, 0, 80}, {0, 100, 120, 0, 140, 160}, {0, 200, 300}}, {0, 0, 0}, kBigBonus};
  for (size_t ring = 0; ring < 3; ++ring) {
    // A stop on 0 leads to the next ring: stop 2 outside, then stop 4, gives 140. Three zeros
    // leave kBigBonus.
    const int32_t stop = all.stops[ring] = roll(table.chance(), all.rings[ring].size());
    if (const int32_t prize = all.rings[ring][size_t(stop)]; prize > 0) {
      all.odds = prize;
      break;
    }
  }
  return all;
}

double WheelBonus::begin(BlastResultInfo& result) {
  result.m_PlayerState = int8_t(m_type);
  m_code = Bonus::code(m_table.serialOfBonus(result));
  return 0;
}

void WheelBonus::asked() {
  // Asking again repeats the answer without a second payment.
  if (m_isSpinning) return tell(m_outcome);
  spin();
}

void WheelBonus::spin() {
  if (std::exchange(m_isSpinning, true)) return;
  tell(m_outcome);
  m_table.pay(m_gunner, int64_t(m_outcome.odds) * bet);
}

void WheelBonus::tick(double seconds) {
  if (!m_gunner.seat) spin();
  // end() does nothing before the wheel has spun, however long that takes.
  if ((m_silence += seconds) > kShow) end();
  Bonus::tick(0);
}

}  // namespace backend::fish
