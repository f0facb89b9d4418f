#pragma once

#include "games/slots/common/reels/line_win_show.h"

// Pashwin's wins: one line after the other, until the next bet.
class PW_ShowResult : public Slot_LineWinShow {
 public:
  bool isFast = false;  // each line once and briefly: in auto spin, in free games and before them

  // Of a small win it ends with the first line, and the others go on.
  Routine ShowResult(slot::Face, int32_t state, int32_t totalWin, int32_t totalBet,
                     std::vector<Slot_LineInfo>) override;

 private:
  Routine ShowWinLine(slot::Face, std::vector<Slot_LineInfo>);
  void showBanner(int32_t ofAKind);
};
