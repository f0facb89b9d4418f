#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace Harrowind {

// The little lion who walks over the board. He can hold up a prize, and vanish into the tai-chi sign.
class LittleLion : public Component {
 public:
  std::vector<Ref<Object>> m_squares;
  Ref<Object> m_start, m_figure;  // where he waits beside the board; what turns and sways
  Ref<Animator> m_prize;          // "Hold", with an Image
  Ref<Animator> m_taichi;         // "Out" and "In", which also fade him
  Ref<GameSoundMgr> SndMgr;

  int curIndex() const { return m_index; }  // -1: beside the board
  void SetAndReady(int index);
  Routine WalkTo(int target);
  Routine playGetPrize(Ref<Picture>);
  Routine playTrans(int target);
  void hidePrize() { m_prize->object().setActive(false); }
  FIELDS(m_squares, m_start, m_figure, m_prize, m_taichi, SndMgr)

 private:
  Vec3 placeOf(int index) const;
  void face(int index);
  Routine sway();
  int m_index = -1;
};

}  // namespace Harrowind
