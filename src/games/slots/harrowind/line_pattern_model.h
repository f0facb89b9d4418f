#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/harrowind/rules/utility.h"

class SlotBars;

namespace Harrowind {

class SlotMgt;

// Shows what a spin has won: one line after the other, each with its amount on the bar; then all at once, with frames,
// blinking lamps and symbols that move, until it is cleared.
class LinePatternModel : public Component {
 public:
  Ref<PayLines> m_lines;
  Ref<SlotMgt> m_slotMgt;
  std::vector<Ref<Slot_ResultReelCtrl>> m_frames;  // by cell
  Ref<GameSoundMgr> SndMgr;
  Ref<SlotBars> Bars;

  // Until all are on show. showsBonus: the bonus symbols are, too.
  Routine Play(slot::Face, std::vector<CMD_LineInfo>, bool showsBonus);
  Wait effects() const {
    return until([over = m_effectsOver] { return Clock::now() >= over; });
  }  // of the symbols
  void Clear();
  void PlaySymbolWinSound(int symbol);
  FIELDS(m_lines, m_slotMgt, m_frames, SndMgr, Bars)

 private:
  void darken();
  void PlaySymbolEffect(const slot::Face&, int cell);
  static int32_t lineOf(const CMD_LineInfo&);  // its drawing and lamps, from 1

  double m_effectsOver = 0;
};

}  // namespace Harrowind
