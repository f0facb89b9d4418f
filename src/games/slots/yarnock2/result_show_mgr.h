#pragma once

#include "games/slots/common/ways/ways_result_show.h"

namespace YK2 {

// Yarnock 2's wins. The scatter stands in for the hero, and in a free spin for every symbol; scatters win anywhere.
class YK2_ResultShowMgr : public WaysResultShow {
 public:
  int32_t m_iHitFree = 0;  // of the last main spin
  Event<> heroLanded;

  bool isFree() const { return GameData->m_bisFreeRun; }
  Routine ShowResult(slot::Face, int32_t state, int32_t totalWin, int32_t totalBet,
                     std::vector<Slot_LineInfo>) override;
  void previewScatter(int entry);        // in the main game only
  Routine ShowPreviewMonkey(int entry);  // in a free spin only; the caller's routine, since it outlasts a Clear

 protected:
  bool standsIn(uint8_t symbol, const Slot_LineInfo&) const override;
  int reelsOf(const Slot_LineInfo&) const override;
  bool isFramed(uint8_t symbol, const Slot_LineInfo&, bool isAlone) const override;

 private:
  Routine showFreeWins(slot::Face, std::vector<Slot_LineInfo>);
};

}  // namespace YK2
