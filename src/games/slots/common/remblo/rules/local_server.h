#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/common/remblo/rules/records.h"

namespace remblo {

// These slots without a session: a spin is the board that the last cheat key names, or one of three by chance, and
// both free games follow a script. It has no jackpots, offers no extra bet and keeps no credit.
class ScriptedServer : public LocalServer {
 public:
  explicit ScriptedServer(const Traits&);
  void join() override;

 private:
  void onReelInfo(int32_t count);
  void onMainSpin(int32_t count, int32_t base, int32_t lineBet);
  void onMainSettle(int32_t count);
  void onFreeStart(int32_t count, int32_t type);
  void onFreeSpin(int32_t count, int32_t index);
  void onFreeSettle(int32_t count);
  void _initMainSpinAckData();
  FreeSpinAck normalSpin() const;
  FreeSpinAck stepSpin() const;
  bool triggers() const;

  const bool m_hasExtraBet;
  MainSpinAck m_MainSpinAck;
  int32_t m_iCheatKey = 0, m_iLineBet = 1, m_iRedScatterScore = 0;
  int32_t m_iFreeSelect = NoFreeType, m_iFreeTotalTimes = 0, m_iFreeSpinAckTime = 0;
};

}  // namespace remblo
