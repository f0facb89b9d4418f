/*
 * Draws one lamp from the state that the ring hands it each frame, and adds two effects of its
 * own. A flash takes over the background picture for its six steps, while tint and frames go on
 * following the ring.
 */
#include "games/arcade/mobrel/ring/run_ctl.h"

REGISTER_COMPONENT(mobrel::RunCtl)

namespace mobrel {

void RunCtl::show(const Shine& shine, float darkness) {
  constexpr float RUN_DARK_ALPHA = 0.7f;
  // At full darkness an unlit lamp keeps 0.3 of its brightness and a half-lit one 0.65; a free
  // lamp is never darkened.
  const float left = shine.beFree ? 1 : 1 - (1 - shine.light) * RUN_DARK_ALPHA * darkness;
  m_bg->tint = m_symbol->tint = {left, left, left, 1};
  // State 1 shows frame 0, and RUN_NONE matches no frame.
  for (size_t frame = 0; frame < m_frames.size(); ++frame) m_frames[frame]->setActive(shine.state == frame + 1);
  if (m_flashRunBgJob.running()) return;
  const bool isFreeOnly = shine.beFree && shine.state != RUN_FIRST && shine.state != RUN_SECOND;
  m_bg->picture = isFreeOnly ? m_freeBg : shine.light > 0 ? m_focusBg : m_plainBg;
}

void RunCtl::flashBg() {
  m_flashRunBgJob.stop();
  m_flashRunBgJob = start(flash());
}

Routine RunCtl::flash() {
  constexpr int kSteps = 6;
  for (int step = 0; step < kSteps; ++step) {
    m_bg->picture = step % 2 == 0 ? m_focusBg : m_freeBg;
    co_await seconds(flashRunBgDuration);
  }
}

void RunCtl::Jump() {
  constexpr float kUp = 0.18f, kBeat = 0.3f, kHigh = 1.35f, kLarge = 1.2f;
  Clear();
  tween::scale(object(), {kHigh, kHigh, 1}, kUp).ease(Ease::OutQuad).loops(2, true);
  // The delay of 0.36 lets the lamp go up and back, 0.18 each, before its symbol starts to pulse.
  tween::scale(m_symbol->object(), {kLarge, kLarge, 1}, kBeat).delay(2 * kUp).ease(Ease::InOutSine).loops(-1, true);
}

void RunCtl::Clear() {
  for (const Ref<Object>& jumping : {Ref<Object>(object()), Ref<Object>(m_symbol->object())}) {
    tween::killOn(jumping);
    jumping->setScale({1, 1, 1});
  }
}

}  // namespace mobrel
