#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/sorvil/rules/ways.h"

namespace Sorvil {

// Sorvil without a session: it draws from the reels' strips, and pays by the rules. A request out of count gets no
// answer and changes nothing.
class CmdLocalServer : public LocalServer {
 public:
  CmdLocalServer();
  void join() override;

 private:
  struct Drawn {
    Face face;
    Evaluation result;
  };
  Drawn draw(bool isFree);
  Drawn wished(bool isFree);
  bool _verifyCmdCnt(int32_t count);  // and counts on
  void _CmdCntNext();
  void onMainSpin(const int32_t& count, const int32_t& bet);
  void onFreeSpin(const int32_t& count);
  void settle(Sorvil::Command answer, int32_t count);

  int32_t m_currentCnt = 9, m_predictCnt = 0;
  int32_t m_lineBet = 0, m_totalWin = 0;  // of the last spin: its settling pays it
  int32_t m_freeGameTotalCounts = 0, m_freeGameSpincounts = 0;
  int32_t m_cheatKey = DEF_NO_CHEATKEY;
};

}  // namespace Sorvil
