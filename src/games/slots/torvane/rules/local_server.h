#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/torvane/rules/records.h"

// Torvane without a session: each spin wins the same, and key 9 of the test panel the free games.
class Torvane_LocalServer : public LocalServer {
 public:
  Torvane_LocalServer();
  void join() override;

 private:
  void spin();
  void freeSpin();
  int32_t status() const { return m_iLeft > 0 ? torvane::FreeGame : torvane::MainGame; }
  int32_t m_iCheatKey = 0, m_iLeft = 0;
  int8_t m_cLevel = torvane::Athena;
};
