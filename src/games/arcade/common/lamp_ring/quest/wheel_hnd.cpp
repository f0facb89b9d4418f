/*
 * Fades the window of the enemies in, sets its reels spinning and stops them one by one on the
 * given enemies.
 */
#include "games/arcade/common/lamp_ring/quest/wheel_hnd.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::WheelHnd)

namespace lamp_ring {

void WheelHnd::clear() {
  tween::killOn(m_goWheelAll);
  for (const Ref<ReelCtrl>& reel : m_vecReelCtrl) reel->clear();
  for (const Ref<Image>& frame : m_vecFrame) frame->color.a = 0;
  fadeOut();
}

void WheelHnd::StartSpin() {
  constexpr float DEF_SHOW_REEL_TIME = 0.3f;
  const auto _spinReel = [this] {
    for (const Ref<ReelCtrl>& reel : m_vecReelCtrl) reel->StartSpin();
  };
  m_goWheelAll->alpha = 0;
  m_goWheelAll->object().setActive(true);
  // The reels start only when the fade is over, which is why clear() first kills a fade that still
  // runs.
  fadeTo(m_goWheelAll, 1, DEF_SHOW_REEL_TIME).onDone({this, _spinReel});
}

// A reel is stopped only from full speed, so StartSpin has to come first. at() throws when there
// are fewer enemies than reels.
Routine WheelHnd::StopSpin(std::vector<int8_t> enemies) {
  for (size_t i = 0; i < m_vecReelCtrl.size(); ++i) {
    if (i > 0) co_await seconds(m_fPreReelDelay);
    while (!m_vecReelCtrl[i]->isAtFullSpeed()) co_await frame();
    m_vecReelCtrl[i]->StopSpin(enemies.at(i));
  }
  while (!m_vecReelCtrl.back()->isAtRest()) co_await frame();
}

Routine WheelHnd::PlayFrameEffect() {
  constexpr float kPreDelayTime = 0.25f, kTime = 0.6f, kSize = 1.5f;
  for (const Ref<Image>& frame : m_vecFrame) {
    frame->color.a = 1;
    grow(frame->object(), 1, kSize, kTime);
    fadeTo(frame, 0, kTime);
    // The frames overlap: three of them start 0.25 s apart and are done after 0.25 + 0.25 + 0.6 =
    // 1.1 s.
    co_await seconds(frame == m_vecFrame.back() ? kTime : kPreDelayTime);
  }
}

}  // namespace lamp_ring
