#pragma once

#include "games/slots/common/reels/line_win_show.h"

// Wellibar's wins: all of them at once, and then one after the other until the next bet.
class WL_ShowResultCtrl : public Slot_LineWinShow {
 public:
  using Lines = std::vector<Slot_LineInfo>;
  void showAllWins(const slot::Face&, const Lines&);
  void ShowLoopWinLine(slot::Face, Lines);
  void alert(int entry);  // it has landed, and something will come of it

 private:
  Routine cycle(slot::Face, Lines);
};
