#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/voskarn/rules/records.h"

// Voskarn without a session: every spin wins the free games, and these follow a short script. It checks nothing.
class Vkrn_LocalServer : public LocalServer {
 public:
  Vkrn_LocalServer();
  void join() override;

 private:
  void _send_MainGameSpinAck(int32_t counter, int32_t lineBet);
  void _send_FreeGameStartAck(int32_t counter);
  void _send_FreeGameSpinAck(int32_t counter);

  int32_t m_iState = 0;
  size_t m_iFreePlayed = 0;
};
