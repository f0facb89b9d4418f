#include "games/table/stud/bet_slide_bar.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(stud::BetSlideBarCtl)

namespace stud {

void BetSlideBarCtl::onStart() {
  m_plusBtn->SetOnClick({this, [this] { moveBy(1); }});
  m_minusBtn->SetOnClick({this, [this] { moveBy(-1); }});
  m_slider->changed.add({this, &BetSlideBarCtl::moved});
  m_slider->down.add({this, [this](const Pointer&) { sounds->Play("SD_S3_Other"); }});
  Hide();
}

void BetSlideBarCtl::Show(RaiseRange range) {
  m_range = range;
  m_slider->value = 0;
  m_container->setActive(true);
  m_tipValue->text = text::number(app->credits(app->stakes.limit));
  m_showBetRaiseTipTime = 0;
  m_tipGo->show(true);
  m_tipBetRaiseGo->show(false);
}

void BetSlideBarCtl::moveBy(int steps) {
  if (!m_range.steps()) return;
  const float before = m_slider->value;
  moved(std::clamp(before + float(steps) / float(m_range.steps()), 0.0f, 1.0f));
  if (m_slider->value != before) sounds->Play("SD_S3_Other");
}

void BetSlideBarCtl::moved(float value) {
  const float steps = float(m_range.steps());
  m_slider->value = steps > 0 ? std::round(value * steps) / steps : 0;
  m_showBetRaiseTipTime = sliderBarShowBetRaiseTipTime;
  m_tipGo->show(false);
  m_tipBetRaiseGo->show(true);
}

void BetSlideBarCtl::onUpdate() {
  m_tipBetValue->text = text::number(app->credits(playerBetRise()));
  if (m_showBetRaiseTipTime <= 0 || m_slider->held()) return;
  if ((m_showBetRaiseTipTime -= Clock::dt()) > 0) return;
  m_tipBetRaiseGo->fade(false);
  m_tipGo->fade(true);
}

}  // namespace stud
