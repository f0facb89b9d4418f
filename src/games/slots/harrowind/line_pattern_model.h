#pragma once

#include "games/slots/common/reels/result_show_mgr.h"
#include "games/slots/harrowind/rules/utility.h"

class SlotBars;

namespace Harrowind {

// Shows what a spin has won: one line after the other, each with its amount on the bar; then all at once, with frames,
// blinking lamps and symbols that move, until it is cleared.
class LinePatternModel : public Slot_ResultShowMgr {
 public:
  Ref<SlotBars> Bars;
  std::vector<Ref<Picture>> m_bonusEndings;  // by bonus game: what the symbols that open it turn into

  // Until all are on show.
  Routine Play(slot::Face, std::vector<CMD_LineInfo>, int32_t prizeType);
  Wait effects() const;  // until the symbols have shown their motions once
  void playSymbolWinSound(int symbol);
  FIELDS_ON(Slot_ResultShowMgr, Bars, m_bonusEndings)

 private:
  void PlaySymbolEffect(uint8_t symbol, int cell);
  double m_effectsOver = 0;
};

}  // namespace Harrowind
