#pragma once

#include "engine/motion/animator.h"
#include "framework/game/ui/image_animation.h"

// One mode to pick, from the template long_symbols/free_mode: it flashes up, then either glows and waits for the
// player, or turns grey at once.
class LongFreeSelectBtnCtrl : public Component {
 public:
  Ref<Button> m_btn;
  Ref<Image> m_imgMain, m_imgFreeSpin, m_imgAniEnter;
  Ref<Label> m_txtTimes;
  Ref<Object> m_imgAniAppear;
  Ref<pX_UImageAnimation> m_imgAniEfft;
  float m_fReadyTime = 1;  // from its appearance until it can be pressed

  static void SetVisible(pX_UImageAnimation& ani, bool bVisible);  // from its first picture
  void Appear(int32_t freeSpins, bool isClose);
  void ToDark();
  void ShowSelectEffect(Callback<void()> done);
  void CloseWithDoor();
  void Clear();

  FIELDS(m_btn, m_imgMain, m_imgFreeSpin, m_txtTimes, m_imgAniAppear, m_imgAniEnter, m_imgAniEfft, m_fReadyTime)

 protected:
  void onCreate() override { Clear(); }

 private:
  std::array<Ref<Widget>, 3> parts() const { return {m_imgMain, m_imgFreeSpin, m_txtTimes}; }
  void tint(Color, float secs);
  void darken(float secs) { tint({0.4f, 0.4f, 0.4f, 1}, secs); }
  void _ShowLoop() { offer(true); }
  void offer(bool);
};
