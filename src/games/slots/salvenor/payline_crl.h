#pragma once

#include "games/slots/common/reels/line_win_show.h"

// Salvenor's wins: all lines, then all their cells, again and again until the next spin.
class Salvenor_PaylineCrl : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  // Ends after the first pass; the others are silent. If a hunt begins, its maps cheer and that is all.
  Routine showWinLine(slot::Face, Lines, bool bShowBonusAnim);
  void shineBonus(int reel);  // its maps have landed

 private:
  enum Sounds : uint8_t { Silent, WithLines, WithSymbols };
  Routine loop(slot::Face, Lines);
  Routine showLines(const slot::Face&, const Lines&, Sounds);
};
