#include "entry/loading/lobby_loading.h"

#include "session/network/client_network.h"

REGISTER_COMPONENT(LobbyLoading)

void LobbyLoading::onStart() {
  if (ClientNetwork::IsInstanceExist()) ClientNetwork::Instance().m_cbJumpUp_Jp.clear();  // a lobby's, which has gone
  m_bEnable = false;
  m_goLoading->setActive(false);
}

void LobbyLoading::onUpdate() {
  constexpr float kSoon = 6;
  m_shown = m_bEnable ? m_shown + Clock::realDt() : 0;
  m_goLoading->setActive(m_bEnable);
  if (const bool isQuick = m_bEnable && m_shown < kSoon; isQuick != m_quick.has_value())
    isQuick ? void(m_quick.emplace()) : m_quick.reset();
  m_goSoon->setActive(m_shown < kSoon);
  m_goLate->setActive(m_shown >= kSoon);
}
