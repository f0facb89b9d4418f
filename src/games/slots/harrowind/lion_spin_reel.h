#pragma once

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

namespace Harrowind {

// A single cell that says how far the lion walks. It comes up for each spin, and goes again.
class LionSpinReel : public Component {
 public:
  Ref<CellReel> m_reelCtl;
  Ref<Animator> m_src;                  // "Rise" and "Sink"
  std::vector<Ref<Picture>> m_numbers;  // from 1
  Ref<GameSoundMgr> SndMgr;

  void Hide();
  Routine Play();  // until it shows the result
  void SetRecvSpinResult(int steps) { m_steps = steps; }
  FIELDS(m_reelCtl, m_src, m_numbers, SndMgr)

 private:
  void prepare();
  int m_steps = 0;  // 0: there is no answer yet
};

}  // namespace Harrowind
