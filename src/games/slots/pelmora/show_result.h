#pragma once

#include "games/slots/common/reels/line_win_show.h"

class SlotBars;

// Pelmora's wins: one line after the other, each paid onto the bar, and then all together. The fever's lines are
// quicker, and all is dark behind them.
class Pelmora_ShowResult : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  Ref<SlotBars> Bars;

  // before: what the bar shows already; isFever: the spin has won the fever, too
  Routine showLineResult(slot::Face, Lines, int32_t before, float rate, bool isFever = false);
  Routine FevershowLineResult(slot::Face, Lines, int32_t before);
  Routine showFeverSymbolResult(slot::Face);  // they cheer, and the garden is announced

  FIELDS_ON(Slot_LineWinShow, Bars)

 private:
  Routine showEach(const slot::Face&, const Lines&, double lineTime, int32_t before, bool hasFrames);
};
