/*
 * Runs two special weapons of a fish table, a series of blasts and a flame that burns for a time.
 * begin opens one, plan gives the next move, strike judges the hits that are reported and tick
 * follows the time. The blasts pay at each hit; the flame gathers its wins and pays them once,
 * times its multiplier, at the end.
 */
#include "bonus.h"

#include "table.h"

namespace backend::fish {

using namespace ::fish;

int32_t Bonus::code(int32_t serial) const { return BulletHelper::Code(m_gunner.chair, m_type, m_type, serial); }

void Bonus::tick(double seconds) {
  constexpr double kPatience = 60;
  // The silence is set back by each accepted blast, so this ends a series only after more than 60
  // seconds without one.
  if ((m_silence += seconds) > kPatience) isOver = true;
}

// --- blasts

double BlastBonus::lasts() const {
  constexpr double kResult = 6;
  return m_manner.before + m_manner.aims + m_manner.blasts * (m_manner.flight + m_manner.apart) + kResult;
}

double BlastBonus::begin(BlastResultInfo& result) {
  result.m_PlayerState = int8_t(m_type);
  return m_manner.before;
}

void BlastBonus::strike(const BlastReq& blast, BlastResultInfo& result) {
  if (blast.m_BulletCode != codeDue()) return;
  // What is left is split over the blasts left: a budget of 300 for three allows 100, and if the
  // first pays 60, the next may pay 120.
  const int32_t share = m_manner.budget / (m_manner.blasts - m_done);
  std::vector<int16_t> named = blast.m_vecFishSID;
  if (m_manner.spreads) std::ranges::copy(plan().blast->m_vecFishSID, std::back_inserter(named));
  for (const int16_t sid : named) {
    Fish* fish = m_table.school.find(sid);
    if (!fish || !m_table.isFairGame(*fish)) continue;
    if (const int32_t odds = m_table.drawOdds(*fish); result.Odds() + odds <= share) m_table.kill(*fish, odds, result);
  }
  m_manner.budget -= result.Odds();
  m_table.pay(m_gunner, result.Win());
  m_silence = 0;
  isOver = ++m_done == m_manner.blasts;
  if (!isOver) result.m_PlayerState = int8_t(m_type);
}

Move BlastBonus::plan() {
  const Vec2 at = m_manner.place(m_done);
  BlastReq blast{.m_BulletCode = codeDue()};
  for (const Fish* fish : m_table.school.onScreen())
    if (Length(fish->position() - at) <= m_manner.reach && blast.m_vecFishSID.size() < m_table.mostInABlast())
      blast.m_vecFishSID.push_back(fish->sid());
  return {ShootReq{blast.m_BulletCode, 0, int16_t(at.x), int16_t(at.y), -1}, blast, m_manner.flight, m_manner.apart};
}

// --- the flame

constexpr double kLastBullets = 1.5, kFlameCooldown = 0.16;

double FlameBonus::begin(BlastResultInfo& result) {
  m_left = m_manner.ready + m_manner.burns;
  m_shotsDue = m_manner.burns / kFlameCooldown;
  result.m_PlayerState = int8_t(m_type);
  result.m_RushTime = int32_t(m_left * 1000);
  result.m_RushOdds = 1;
  return m_manner.ready;
}

void FlameBonus::shoot(const ShootReq& shot) {
  if (m_shotsDue-- > 0) m_flying.push_back(shot.m_BulletCode);
}

void FlameBonus::strike(const BlastReq& blast, BlastResultInfo& result) {
  constexpr double kPaysInAll = 11, kItem = 0.1;
  // A bullet counts once and only if shoot took it in, for erasing it here uses it up.
  if (!std::erase(m_flying, blast.m_BulletCode) || blast.m_vecFishSID.empty()) return;
  Fish* fish = m_table.school.find(blast.m_vecFishSID.front());
  if (!fish || !m_table.isFairGame(*fish)) return;
  const int32_t odds = m_table.drawOdds(*fish);
  // Dividing by the odds makes fish of different odds worth the same on average: when burns is 10,
  // odds of 20 hit in 5.5 of 100 cases and return 1.1.
  if (!happens(m_table.chance(), kPaysInAll / m_manner.burns / odds)) return;
  m_table.kill(*fish, odds, result);
  m_baseWin += result.Win();
  if (m_left < m_manner.more) return;  // an item would arrive too late
  if (happens(m_table.chance(), kItem * 2)) {
    m_multiplier += result.m_RushOdds = 1;
  } else if (happens(m_table.chance(), kItem)) {
    result.m_RushTime = m_manner.more * 1000;
    m_left += m_manner.more;
    m_shotsDue += m_manner.more / kFlameCooldown;
  }
}

Move FlameBonus::plan() {
  if (m_left <= 0) return {.pause = kLastBullets};
  return m_table.aim(m_gunner, code(m_serial++), 0);
}

void FlameBonus::tick(double seconds) {
  // Bullets still in flight get 1.5 seconds to land after the flame is out.
  if ((m_left -= seconds) > -kLastBullets) return;
  pay();
  m_table.tell(m_gunner,
               {.m_BulletCode = code(0), .m_Bet = bet, .m_RushTime = m_baseWin, .m_RushOdds = int16_t(m_multiplier)});
}

void FlameBonus::pay() {
  // The flag lets it pay only once. The win is widened before it is multiplied, so a large product
  // does not overflow 32 bits.
  if (!std::exchange(isOver, true)) m_table.pay(m_gunner, int64_t(m_baseWin) * m_multiplier);
}

}  // namespace backend::fish
