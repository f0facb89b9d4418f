#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

// One mode to pick.
class GV_FreeSelectBtnCtrl : public Component {
 public:
  int32_t m_iID = 0;
  Ref<Button> m_btn;
  Ref<Image> m_imgMain, m_imgFreeSpin, m_imgAniEnter;
  Ref<Label> m_txtTimes;
  Ref<Animator> m_imgAniAppear;
  Ref<pX_UImageAnimation> m_imgAniEfft;

  void OnBtnClick(int32_t num);

  FIELDS(m_iID, m_btn, m_imgMain, m_imgFreeSpin, m_txtTimes, m_imgAniAppear, m_imgAniEnter, m_imgAniEfft)
  METHODS(OnBtnClick)
};
