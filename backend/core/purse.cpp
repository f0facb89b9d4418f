#include "purse.h"

#include <utility>

#include "house.h"
#include "operator.h"

namespace backend {

Purse::Purse(House& house, Account& account, Limits limits, uint32_t themeId, std::string kind)
    : m_house(house), m_account(account), m_limits(limits), m_themeId(themeId), m_kind(std::move(kind)) {
  if (limits.isMoney) m_limits.ratio = 1;
}

int64_t Purse::credit() const { return m_account.money / m_limits.ratio; }

Refusal Purse::check(int64_t bet, int64_t insteadOf) const {
  const int64_t held = credit() + insteadOf;
  if (bet <= 0) return Refusal::Illegal;
  if (bet < m_limits.minBet) return Refusal::BelowLimit;
  if (m_limits.maxBet > 0 && bet > m_limits.maxBet) return Refusal::AboveLimit;
  if (bet > held) return Refusal::NoCredit;
  if (held < m_limits.minGate) return Refusal::BelowGate;
  if (m_limits.maxGate > 0 && held >= m_limits.maxGate) return Refusal::AboveGate;
  return Refusal::None;
}

Refusal Purse::charge(int64_t bet, int64_t insteadOf) {
  const Refusal refusal = check(bet, insteadOf);
  if (refusal == Refusal::None) stake(bet - insteadOf);
  return refusal;
}

Refusal Purse::chargeMore(int64_t amount) {
  if (amount < 0) return Refusal::Illegal;
  if (amount > credit()) return Refusal::NoCredit;
  stake(amount);
  return Refusal::None;
}

void Purse::refund(int64_t bet) {
  if (bet < 0 || bet > m_staked) throw std::invalid_argument("a refund of what was not staked");
  stake(-bet);
}

void Purse::stake(int64_t more) {
  m_staked += more;
  if (!m_account.isGuest) Bender::isNewcomer = false;
  m_account.books.open += more * m_limits.ratio;
  m_account.add(-more * m_limits.ratio);
}

void Purse::owe(int64_t win) {
  if (win < 0) throw std::invalid_argument("a win below nothing");
  m_owed += win;
  m_account.books.open += win * m_limits.ratio;
}

void Purse::settle() {
  const int64_t bet = std::exchange(m_staked, 0) * m_limits.ratio, won = std::exchange(m_owed, 0) * m_limits.ratio;
  if (!bet && !won) return;
  m_account.books.bet += bet;
  m_account.books.won += won;
  m_account.books.open -= bet + won;
  m_account.add(won);
  if (m_account.isGuest) return;
  for (auto& hear : m_house.hearsOfPlay) hear({m_account, m_themeId / 10000, m_themeId, m_kind, bet, won});
}

}  // namespace backend
