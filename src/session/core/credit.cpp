#include "session/core/credit.h"

#include "engine/core/clock.h"

namespace Va2::User {

void Credit::told(int64_t money) {
  m_money = money;
  ++m_moment;
}

void Credit::doubt() {
  m_isInDoubt = true;
  m_doubted = ++m_moment;
}

void Credit::answered(Moment asked, int64_t balance) {
  if (asked != m_moment && balance != m_money) return doubt();
  if (asked >= m_doubted) m_isInDoubt = false;
  if (balance == m_money) return;
  added += balance - m_money;
  told(balance);
  corrected(balance);
}

void Credit::update() {
  constexpr double kPause = 2;  // seconds; a late answer still counts
  if (!m_isInDoubt || eng::Clock::real() < m_nextQuestion) return;
  m_nextQuestion = eng::Clock::real() + kPause;
  ask(m_moment);
}

}  // namespace Va2::User
