#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

// Yarnock 2 without a session: every main spin is the same, and the first leads to ten free spins from a table. Their
// wins are for show, and need not agree with their faces.
class YK2_LocalServer : public LocalServer {
 public:
  YK2_LocalServer();
  void join() override;

  static YK2_GameSetting setting();
  static FreeSpinAck freeSpin(int32_t index);

 private:
  void onFreeSettle(int32_t counter);
  int32_t m_iState = YK2_Protocol::GAME_STU_MAINGAME, m_iFreeSpinAckTime = 0;
};

}  // namespace YK2
