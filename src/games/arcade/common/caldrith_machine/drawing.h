#pragma once

#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"
#include "games/arcade/common/caldrith_machine/visit.h"

namespace caldrith_machine {

// The second half of a round: the light's runs to what the server has drawn, and the result. The wins that are added up
// on the way are only shown; what is counted into the credit is the server's total.
class Drawing {
 public:
  explicit Drawing(Visit&);
  Routine Play();

 private:
  Routine playNormalPrize();
  Routine playDragonPrize();
  Routine _playFeature();
  Routine hit(int pos, int32_t pause);
  void cheer(int pos, int playCounts);
  void _SendDrawingFinish();
  Routine showResult();
  Routine _CountDownWin();
  Routine takeRefusals();  // of the last bet, which the draw has overtaken

  Visit& m_visit;
  GameData& m_data;
  GameSrcCtl& m_table;
  const Cmd_GameDrawing& m_draw;
  Payout m_payout;
  bool m_mayBeRefused = true;
};

}  // namespace caldrith_machine
