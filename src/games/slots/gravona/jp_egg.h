#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// One egg: closed, then open with a jackpot level or an ingot.
class GV_JpEgg : public Component {
 public:
  Ref<Object> m_goGift, m_goCoin, m_goIngot, m_goEggParticle, m_rtShine;
  Ref<Button> m_btnGift;
  Ref<Image> m_imgCoin, m_imgIngot;
  Ref<Animator> m_animJpAll;  // Status 0 to 7

  FIELDS(m_goGift, m_btnGift, m_imgCoin, m_goCoin, m_imgIngot, m_goIngot, m_goEggParticle, m_animJpAll, m_rtShine)
};
