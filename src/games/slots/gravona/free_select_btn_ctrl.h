#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

// One mode to pick: it flashes up, then either glows and waits for the player, or turns grey at once.
class GV_FreeSelectBtnCtrl : public Component {
 public:
  int32_t m_iID = 0;  // of its number of free spins
  Ref<Button> m_btn;
  Ref<Image> m_imgMain, m_imgFreeSpin, m_imgAniEnter;
  Ref<Label> m_txtTimes;
  Ref<Animator> m_imgAniAppear;
  Ref<pX_UImageAnimation> m_imgAniEfft;

  Callback<void(GV_FreeSelectBtnCtrl&)> m_ClickCB;

  static void SetVisible(pX_UImageAnimation& ani, bool bVisible);  // from its first picture
  void Appear(bool isClose);
  void ToDark();
  void ShowSelectEffect();
  void OnBtnClick(int32_t num);  // num: the free game's mode
  void CloseWithDoor();
  void Clear();

  FIELDS(m_iID, m_btn, m_imgMain, m_imgFreeSpin, m_txtTimes, m_imgAniAppear, m_imgAniEnter, m_imgAniEfft)
  METHODS(OnBtnClick)

 protected:
  void onCreate() override { Clear(); }

 private:
  std::array<Ref<Widget>, 3> parts() const { return {m_imgMain, m_imgFreeSpin, m_txtTimes}; }
  void tint(Color, float secs);
  void darken(float secs) { tint({0.4f, 0.4f, 0.4f, 1}, secs); }
  void showLoop(bool);
  Run m_ready;  // from its appearance until it can be pressed
};
