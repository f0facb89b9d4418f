#pragma once

#include "games/slots/common/reels/line_win_show.h"
#include "games/slots/tiravel/rules/result.h"

class SlotBars;

// Tiravel's wins: one line after the other, each paid onto the bar, and then the eggs. Afterwards all of them stay lit,
// and the lines that a wild has doubled say so.
class Tiravel_LineShow : public Slot_LineWinShow {
 public:
  static constexpr int kBellChannel = 2;
  Ref<SlotBars> Bars;
  std::vector<Ref<Object>> X2;  // by line

  Routine Show(tiravel::Result, int32_t before, bool isLoud);  // before: what the bar shows already
  Routine ContinueShow(tiravel::Result, double secs);          // it goes on; this ends after so long
  void stopX2();

  FIELDS_ON(Slot_LineWinShow, Bars, X2)

 protected:
  void onStart() override;
};
