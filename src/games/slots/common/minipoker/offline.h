#pragma once

#include "games/slots/common/minipoker/window.h"
#include "lobby/minigames/poker/local_server.h"

namespace MGPoker {

// Plays the window against the local server, in a scene of its own: `make play GAME=minipoker LOCAL=1`.
class MGPoker_Offline : public Component {
 public:
  Ref<MiniGame::MGPoker> m_window;  // inactive until the server has seated the player
  Ref<Label> m_Credit;
  FIELDS(m_window, m_Credit)

 protected:
  void onStart() override;
  void onUpdate() override { m_Credit->text = text::number(m_server.m_iLocalMoney, "N0"); }
  void onDestroy() override;

 private:
  Routine deliver(Va2::Common::Command);
  MGPoker_LocalServer m_server;
};

}  // namespace MGPoker
