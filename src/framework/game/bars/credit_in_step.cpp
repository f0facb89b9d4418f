#include "framework/game/bars/credit_in_step.h"

#include <utility>

#include "app/main/game_app.h"
#include "net/client/user_client.h"
#include "session/core/credit.h"

int64_t CreditInStep::missing(int64_t shown, bool inRound) {
  constexpr double kForALateNotice = 2;
  const ISessionObject* session = GameApp::Session();
  if (!session || !session->userClient()) return 0;  // the game runs on its own
  const Va2::User::Credit& credit = session->userClient()->credit();
  if (!std::exchange(m_hasBegun, true)) m_added = credit.added;
  const int64_t before = std::exchange(m_money, credit.now()), addedBefore = std::exchange(m_added, credit.added);

  const bool isLate = shown != before && Clock::real() < m_inStep + kForALateNotice;
  if (inRound || shown == m_money) m_inStep = Clock::real();
  if (!inRound) return isLate ? 0 : m_money - shown;
  if (shown == m_money) return 0;
  return shown == before && m_money < before ? m_money - before : m_added - addedBefore;
}
