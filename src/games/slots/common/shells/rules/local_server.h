#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/common/shells/rules/records.h"

// A slot with shells without a session: each spin has the same end, and at first that is nothing. Nobody opens shells
// here.
class ShellLocalServer : public LocalServer {
 public:
  enum class States : uint8_t { NO_WIN, NORMAL_WIN, YOU_WIN, BIG_WIN, MEGA_WIN, FREE_GAME };

  States m_nowStates = States::NO_WIN;
  int32_t GameState = shells::MAINGAME;  // that its answers name

  ShellLocalServer();
  void join() override;

 private:
  void spin(int32_t lineBet, int32_t counter);
  void spinFree(int32_t counter);
  int32_t m_iNowSpinTimes = 0;
};
