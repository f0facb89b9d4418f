#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/tessily/rules/local_script.h"

namespace TSL {

// Tessily without a session. It draws next to nothing: the last cheat key chooses the main spin, and the free games
// and the coins follow scripts.
class TSL_LocalServer : public LocalServer {
 public:
  TSL_LocalServer();
  void join() override;

 private:
  void prepareMainSpin();
  void prepareFreeSpin();
  void onMainSettle(int32_t counter);
  void onFreeStart(int32_t counter, int32_t mode);
  void onFreeSpin(int32_t counter);
  void onFreeSettle(int32_t counter);
  void onPickSettle(int32_t counter);

  script::Spin m_mainSpin;
  std::vector<script::Spin> m_vecFreeSpinAck;  // by run
  int32_t m_iState = TSL_Protocol::GAME_STU_MAINGAME, m_iCheatKey = 0;
  int32_t m_iTotalTimes = 0, m_iRunTimes = 0;
  int32_t m_iHitFeatureJPTimes = 0, m_iTotalTimes_Jp = 0, m_iRunTimes_Jp = 0;
};

}  // namespace TSL
