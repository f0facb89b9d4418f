#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"

class GameSoundMgr;
class PX_UNumberAnimation;
class SlotBars;

// The thief runs through the bazaar with a bag of money. Obrenth throws his slipper, the bag flies and bursts, and the
// player gets what was in it.
class Obrenth_Feature : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<SlotBars> Bars;
  Ref<Animator> m_aniHunt;  // its scenes: Quiet, Chase, Hit, Money, Wow
  Ref<Skeleton> m_SpriteAniObrenth;
  Ref<PX_UNumberAnimation> m_numAniWin;

  Routine Play(int32_t totalWin);
  void init() { m_aniHunt->object().setActive(false); }

  FIELDS(SndMgr, Bars, m_aniHunt, m_SpriteAniObrenth, m_numAniWin)

 private:
  Wait show(std::string_view scene);
};
