#include "games/slots/common/minipoker/offline.h"

#include "lobby/minigames/poker/game_data.h"

REGISTER_COMPONENT(MGPoker::MGPoker_Offline)

namespace MGPoker {

void MGPoker_Offline::onStart() {
  MGPoker_GameData& data = MGPoker_GameData::Instance();
  data.localServer = m_server;
  data.cbJoinLobbyComplete.set({this, [this] {
    m_window->object().setActive(true);
    m_window->ShowMainUI();
  }});
  m_server.replied = {this, [this](Va2::Common::Command& reply) { start(deliver(reply.Clone())); }};
  m_server.join();
}

void MGPoker_Offline::onDestroy() { MGPoker_GameData::Release(); }

Routine MGPoker_Offline::deliver(Va2::Common::Command reply) {
  co_await seconds(0.1);
  MGPoker_GameData::Instance().OnCommand(reply);
}

}  // namespace MGPoker
