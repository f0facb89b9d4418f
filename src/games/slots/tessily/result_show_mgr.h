#pragma once

#include "games/slots/common/ways/ways_result_show.h"

namespace TSL {

// Tessily's wins, and its scatters while the reels stop.
class TSL_ResultShowMgr : public WaysResultShow {
 public:
  // isBrief: something else follows, so the wins are only shown all at once.
  Routine showWins(slot::Face, std::vector<Slot_LineInfo>, int32_t totalWin, int32_t totalBet, bool isBrief);
  Routine showScatters(slot::Face);  // those that count: from the left, without a gap

  void previewScatter(int entry);
  void ShowScatterListen(int entry);  // once it has landed
  void stopPreviews() { StopPreview(true); }

 private:
  Routine WaitApearAnimAndPlayListen(int entry);
};

}  // namespace TSL
