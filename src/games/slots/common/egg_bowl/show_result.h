#pragma once

#include "games/slots/common/bowl/show_result.h"

// The result on the reels of a slot with an egg bowl. Wilds feed the bowl in the main game only. A game adds the
// sounds.
class EggBowlShowResult : public BowlShowResult {
 public:
  float m_fScatterScale = 1;   // as it announces free spins
  Event<size_t, Mark> chains;  // this cell has stopped with a wild or a scatter that counts

  void ShowSingleSymbol() override;
  void ShowFreeScatterWild() override { animateChain(m_fScatterScale, true); }
  void animateChain(float scatterScale, bool lightsFrames);

  FIELDS_ON(BowlShowResult, m_fScatterScale)

 protected:
  void cellStopped(size_t cell) override;
  void showFrames() override;

 private:
  bool counts(size_t cell) const { return mark(cell) != None && inChain(cell); }
  bool paysAsScatter(size_t cell) const { return m_spin.m_iScatterWin > 0 && counts(cell); }
};
