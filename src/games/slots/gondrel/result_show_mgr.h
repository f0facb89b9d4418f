#pragma once

#include "games/slots/common/reels/result_show_mgr.h"

// Gondrel shows its wins without a pause before them, and for a second only.
class Gondrel_ResultShowMgr : public Slot_ResultShowMgr {
 public:
  Routine ShowResult(slot::Face, int32_t state, int32_t totalWin, int32_t totalBet,
                     std::vector<Slot_LineInfo>) override;

 protected:
  bool belongs(const slot::Face&, int entry, const Slot_LineInfo&) const override;
  void showWin(int entry, uint8_t symbol, const Slot_LineInfo&, bool isShowAll) override;
};
