#include "lobby/loading/lobby_loading.h"

#include "session/network/client_network.h"

REGISTER_COMPONENT(LobbyLoading)

void LobbyLoading::onStart() {
  if (ClientNetwork::IsInstanceExist()) ClientNetwork::Instance().m_cbJumpUp_Jp.clear();  // a lobby's, which has gone
  m_bEnable = false;
  m_goLoading->setActive(false);
}
