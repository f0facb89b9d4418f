#pragma once

#include "framework/game/core/local_server.h"
#include "games/table/roulette/rules/protocol.h"

// Plays round after round without a session: fixed statistics, a ball by chance, and always the same win.
class Roulette_LocalSever : public LocalServer {
 public:
  Roulette_LocalSever();
  void join() override;
  void update(float secs) override;

 private:
  using Step = void (Roulette_LocalSever::*)();
  void after(float secs, Step next) { m_wait = secs, m_next = next; }
  void _Send_BetAck();
  void _Send_GameBetting();
  void _Send_GameStopBetting();
  void _Send_GameDrawing();
  void _Send_GameResulting();

  int32_t m_iBetTime = 30;
  uint32_t m_uiRoundNo = 123456789;
  bool m_bSendRoolAck = false;
  float m_wait = 0;
  Step m_next = nullptr;
};
