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
  Wait heroesAtRest() const { return seconds(std::max(m_dHeroSeenAt - Clock::now(), 0.0)); }  // their landing is told
  void previewScatter(int entry);                                                             // in the main game only
  void ShowPreviewMonkey(int entry);                                                          // in a free spin only

 protected:
  bool standsIn(uint8_t symbol, const Slot_LineInfo&) const override;
  int reelsOf(const Slot_LineInfo&) const override;

 private:
  Routine showFreeWins(slot::Face, std::vector<Slot_LineInfo>);
  Routine landHero(int entry);

  double m_dHeroSeenAt = 0;
};

}  // namespace YK2
