#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace Harrowind {

// The gift table: seven places on a cloth that turns under a pointer. They show multipliers at first, then gifts; an
// empty plate is the exit.
class Bonus1Spin : public Component {
 public:
  Ref<Object> m_spinPanel;                         // what turns
  std::vector<Ref<Image>> m_items;                 // the first lies under the pointer while the cloth is straight
  std::vector<Ref<Picture>> m_multiples, m_gifts;  // from 1
  Ref<Animator> m_arrow;                           // "Rest" and "Point"
  Ref<Image> m_cover;                              // closes over the table like a fan
  Ref<Animator> m_jump;                            // the gift that was hit: "Win" and "Jump"; with an Image and a Label
  Ref<GameSoundMgr> SndMgr;

  void Reset();
  void SetFace(bool beMultiple, int headIndex, std::vector<int32_t> items);  // that entry of the list comes first
  Routine PlaySpin();                 // goes on until there is a result, and ends with it under the pointer
  void SetSpinResult(int stopIndex);  // an entry of the list
  Routine PlayHit(int32_t itemWin);   // 0: none is shown, and nothing jumps out
  Routine PlayChangeItems(int headIndex, std::vector<int32_t> items);  // gifts, behind the cover
  FIELDS(m_spinPanel, m_items, m_multiples, m_gifts, m_arrow, m_cover, m_jump, SndMgr)

 protected:
  void onFixed() override;

 private:
  void turnTo(float degrees);
  Routine slide(float toFill);

  std::vector<int32_t> m_faces;  // by place
  bool m_beMultiple = true;
  int m_curHeadIndex = 0, m_spinResultIndex = -1;  // below 0: none yet
  float m_spinVelocity = 0;                        // degrees a step
};

}  // namespace Harrowind
