#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

class GV_JpEgg;

// The board of eggs: the choice, the counts of what came out, and the marks of near wins and wins.
class GV_JpEft : public Component {
 public:
  Ref<Object> m_goMainBG, m_goBG, m_goJpBG, m_goJpRoot, m_goEggGroupRoot, m_goCoinParticle;
  std::vector<Ref<Image>> m_vecJpChange;
  Ref<Animator> m_animJpMask;
  std::vector<Ref<GV_JpEgg>> m_vecJpEgg;
  std::vector<Ref<pX_UImageAnimation>> m_vecCoinFall;

  FIELDS(m_goMainBG, m_goBG, m_goJpBG, m_goJpRoot, m_goEggGroupRoot, m_vecJpChange, m_animJpMask, m_vecJpEgg,
         sized(m_vecCoinFall, 5), m_goCoinParticle)
};
