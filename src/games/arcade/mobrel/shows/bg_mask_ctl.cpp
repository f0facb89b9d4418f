#include "games/arcade/mobrel/shows/bg_mask_ctl.h"

REGISTER_COMPONENT(mobrel::BgMaskCtl)

namespace mobrel {

void BgMaskCtl::Show(Color color) {
  m_tw.kill();
  m_mask->color = color;
  m_mask->setEnabled(true);
}

void BgMaskCtl::Hide() {
  m_tw.kill();
  m_mask->setEnabled(false);
}

void BgMaskCtl::PlayFreeBg() {
  constexpr Color kYellow{1, 0.92156863f, 0.015686275f, 0.35f}, kOrange{1, 0.45f, 0.05f, 0.35f};
  constexpr float kTurn = 0.6f;
  Show(kYellow);
  m_tw = tween::color(m_mask, kOrange, kTurn).ease(Ease::InOutSine).loops(-1, true);
}

Routine BgMaskCtl::FadeOut() {
  constexpr float kFade = 0.4f;
  m_tw.kill();
  m_tw = tween::fade(m_mask, 0, kFade).onDone({this, [this] { m_mask->setEnabled(false); }});
  co_await m_tw;
}

}  // namespace mobrel
