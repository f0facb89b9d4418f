#pragma once

#include "framework/game/ui/image_animation.h"

// One coin on its way from a wild into the bowl.
class GV_WildStopObjToBowl : public Component {
 public:
  Ref<pX_UImageAnimation> m_imgAni;
  float m_fGoalX = 0, m_fGoalY = 230;  // the bowl, in the coin layer

  FIELDS(m_imgAni, m_fGoalX, m_fGoalY)
};
