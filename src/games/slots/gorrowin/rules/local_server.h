#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/gorrowin/rules/records.h"

// Gorrowin without a session: every spin loses, unless a cheat key names a line. It has no jackpots.
class GR_LocalServer : public LocalServer {
 public:
  GR_LocalServer();
  void join() override;

 private:
  void onReelInfo(int32_t count);
  void onSpin(int32_t count, int32_t bet, int32_t extraBet, int32_t total);
  void onSettle(int32_t count);
  int32_t m_iCheatKey = 0;
};
