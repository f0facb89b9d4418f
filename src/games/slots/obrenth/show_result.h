#pragma once

#include "games/slots/common/reels/line_win_show.h"

class SlotBars;

// Obrenth's wins: one line after the other, each paid onto the bar, then all of them with the call of the dearest
// picture, and the lamps last.
class Obrenth_ShowResultMgr : public Slot_LineWinShow {
 public:
  struct Result {
    slot::Face face;
    std::vector<Slot_LineInfo> lines;
    int32_t scatterWin = 0;
    bool isFree = false;
    bool isHeard = true;  // the pictures call
  };
  Ref<SlotBars> Bars;

  Routine showLineResult(Result);
  void RecoverTotalWin(int32_t win) { m_iTotalWin = win; }  // what the bar shows already

  FIELDS_ON(Slot_LineWinShow, Bars)

 private:
  void pay(int32_t win);
  int32_t m_iTotalWin = 0;
};
