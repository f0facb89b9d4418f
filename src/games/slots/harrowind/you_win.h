#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace Harrowind {

// The show of a large win: words slide in, the symbol that has won most drops between them, and the amount counts up.
// After a bonus game the words are others, and no symbol comes. It stays on show until it is hidden, or, once play can
// go on, until the player touches the screen.
class YouWin : public Component {
 public:
  Ref<Animator> m_src;  // with the states "You" and "Bonus"
  Ref<Image> m_symbol;
  Ref<Label> m_winNumber;
  Ref<Object> m_shade;
  Ref<GameSoundMgr> SndMgr;

  Routine PlayYouWin(int32_t win, Ref<Picture> symbol);  // none: without it
  Routine playBonusWin(int32_t win);
  void rest();  // play can go on
  void Hide();
  FIELDS(m_src, m_symbol, m_winNumber, m_shade, SndMgr)

 private:
  void begin(std::string_view state);
  Routine countUp(int32_t win);
  Routine leaveAtTouch();
  void rain(bool);
  Run m_resting;
};

}  // namespace Harrowind
