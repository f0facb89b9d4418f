#pragma once

#include "framework/game/core/local_server.h"
#include "lobby/minigames/poker/protocol.h"

namespace MGPoker {

// Answers the mini poker's requests without its service: a play balance, a fixed pool, and a prepared hand of a class
// that is drawn by weights.
class MGPoker_LocalServer : public LocalServer {
 public:
  MGPoker_LocalServer();
  void join() override;

 private:
  void spin(int32_t counter, int32_t wished);
  void settle(int32_t counter);
  int32_t bet = 1, m_iWin = 0;
};

}  // namespace MGPoker
