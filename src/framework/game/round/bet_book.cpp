#include "framework/game/round/bet_book.h"

#include <numeric>

namespace betting {
namespace {

int64_t sumOf(const BetBook::Bets& bets) { return std::accumulate(bets.begin(), bets.end(), int64_t(0)); }

}  // namespace

int64_t BetBook::total() const { return sumOf(m_bets); }
int64_t BetBook::lastTotal() const { return sumOf(m_last); }

Refusal BetBook::allows(const Bets& bets, int64_t money) const {
  return verdict(limits.isOverMaxTotalBet(sumOf(bets)), sumOf(bets) > money);
}

Refusal BetBook::verdict(bool isOverMaxTotal, bool lacksMoney) const {
  if (isOverMaxTotal && !(lacksMoney && rules.asksMoneyFirst)) return Refusal::OverMaxTotal;
  return lacksMoney ? Refusal::NotEnoughMoney : Refusal::None;
}

BetBook::Placed BetBook::place(int area, int64_t amount, int64_t money) {
  const int64_t before = bet(area);
  if (const Refusal gate = limits.gate(money); gate != Refusal::None) return {gate, before};
  if (rules.ignoresPressAtMax && before == limits.maxOf(area)) return {Refusal::NoChange, before};

  const int64_t asked = before + amount, now = limits.fitted(area, asked);
  const bool isOver = limits.isOverMaxTotalBet(total() + (rules.countsWholeChip ? amount : now - before)) ||
                      (rules.placeNeedsMaxTotal && limits.m_iMaxTotalBet <= 0);
  if (const Refusal refusal = verdict(isOver, total() + now - before > money); refusal != Refusal::None)
    return {refusal, before};

  Bets next = m_bets;
  next[size_t(area)] = now;
  step(std::move(next));
  const bool isCut = now < std::max(asked, asked > 0 ? limits.minOf(area) : 0);
  return {Refusal::None, before, now - before, !isCut && asked > 0 && now > asked, isCut};
}

Refusal BetBook::placeEach(const std::vector<int>& areas, int64_t amount, int64_t money) {
  if (const Refusal gate = limits.gate(money); gate != Refusal::None) return gate;
  Bets next = m_bets;
  for (const int area : areas) {
    int64_t& stake = next.at(size_t(area));
    if (!rules.ignoresPressAtMax || stake != limits.maxOf(area))
      stake = std::max(stake, limits.fitted(area, stake + amount));
  }
  if (next == m_bets) return Refusal::NoChange;
  const Refusal refusal = allows(next, money);
  if (refusal == Refusal::None) step(std::move(next));
  return refusal;
}

Refusal BetBook::doubleAll(int64_t money) {
  if (const Refusal gate = limits.gate(money); gate != Refusal::None) return gate;
  Bets next = m_bets;
  for (size_t area = 0; area < next.size(); ++area)
    next[area] = std::max(next[area], limits.fitted(int(area), 2 * next[area]));
  if (next == m_bets) return Refusal::NoChange;
  if (rules.doubleNeedsMaxTotal && limits.m_iMaxTotalBet <= 0) return Refusal::OverMaxTotal;
  const Refusal refusal = allows(next, money);
  if (refusal == Refusal::None) step(std::move(next));
  return refusal;
}

Refusal BetBook::rebet(int64_t money) {
  if (rules.rebetMindsMaxTotal && canRebet(money) && limits.isOverMaxTotalBet(lastTotal()))
    return Refusal::OverMaxTotal;
  return load(m_last, money);
}

Refusal BetBook::load(const Bets& bets, int64_t money) {
  if (const Refusal gate = limits.gate(money); gate != Refusal::None) return gate;
  Bets next = bets;
  next.resize(m_bets.size());
  if (sumOf(next) <= 0) return Refusal::NoChange;
  if (sumOf(next) > money) return Refusal::NotEnoughMoney;
  step(std::move(next));
  return Refusal::None;
}

void BetBook::clear() { step({}); }

void BetBook::undo() {
  Bets before;
  if (m_steps.size() > 1) before = std::move(m_steps.back());
  if (!m_steps.empty()) m_steps.pop_back();
  stake(std::move(before));
}

int64_t BetBook::mostFor(int area, int64_t step, int64_t money) const {
  int64_t most = limits.maxOf(area) - bet(area);
  if (limits.isOverMaxTotalBet(most + total())) most = limits.m_iMaxTotalBet - total();
  if (most + total() > money) most = money - total();
  return step > 0 && most > 0 ? most / step * step : 0;
}

void BetBook::step(Bets next) {
  m_steps.push_back(m_bets);
  stake(std::move(next));
}

void BetBook::stake(Bets next) {
  const int64_t before = total();
  set(std::move(next));
  staked(total() - before);
}

void BetBook::set(Bets bets) {
  bets.resize(m_bets.size());
  std::swap(m_bets, bets);
  for (size_t area = 0; area < bets.size(); ++area)
    if (bets[area] != m_bets[area]) changed(int(area));
}

void BetBook::remember() {
  if (total() > 0) m_last = m_bets;
}

bool BetBook::canRebet(int64_t money) const {
  return lastTotal() > 0 && lastTotal() <= money && limits.gate(money) == Refusal::None;
}

BarStatus BetBook::status(int64_t money) const {
  if (total() > 0) return limits.isOverMinTotalBet(total()) ? BarStatus::CLEAR : BarStatus::CLEAR_CANT_CONFIRM;
  if (canRebet(money)) return canUndo() ? BarStatus::REBET_CAN_UNDO : BarStatus::REBET;
  return canUndo() ? BarStatus::UNREBET_CAN_UNDO : BarStatus::UNREBET;
}

}  // namespace betting
