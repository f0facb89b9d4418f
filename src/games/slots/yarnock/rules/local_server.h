#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/yarnock/rules/bonus_ring.h"

// Yarnock without a session: fixed results. Its two settings, which a developer chooses by keys, say what the next main
// spin and the next bonus spin bring.
class YrnK_LocalServer : public LocalServer {
 public:
  enum SpinType : int32_t { Nothing, FourLines, Fever = 4, FeverAllSame, BonusGame };

  int32_t m_iMainSpinType = Nothing;
  int32_t m_iBonusSpinState = 0;  // a yarnock::BonusSymbol

  YrnK_LocalServer();
  void join() override;
  static YrnK_GameSettings setting();

 private:
  void spin();
  void settle();
  void feverSpin();
  void feverSettle();
  void bonusStart();
  void bonusSpin();
  void bonusSettle();

  int32_t m_iOwed = 0;  // of the last spin, until it is settled
  int32_t m_iFeverSpinTimes = 0, m_iBonusCurLevel = 1, m_iBonusTotalWin = 0;
  bool m_bHaveFeverAllSame = false;
};
