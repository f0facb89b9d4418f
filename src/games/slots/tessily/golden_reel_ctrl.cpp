#include "games/slots/tessily/golden_reel_ctrl.h"

namespace TSL {

REGISTER_COMPONENT(TSL_GoldenReelCtrl)

void TSL_GoldenReelCtrl::onCreate() {
  m_tfReel->advanced.add({this, [this] {
    m_strip.advance();
    refresh();
  }});
  refresh();
}

void TSL_GoldenReelCtrl::refresh() {
  for (size_t place = 0; place < m_img_Bg.size(); ++place) m_img_Bg[place]->setEnabled(m_strip.isGolden(place));
}

void TSL_GoldenReelCtrl::SetReelShowNow(const GoldenStrip::Cells& cells) {
  m_strip.SetReelShowNow(cells);
  refresh();
  showLines(true);
  m_imgChange->setEnabled(false);
  m_imgShine->setActive(false);
}

void TSL_GoldenReelCtrl::showLines(bool areShown) {
  for (size_t line = 0; line < m_vecBgLineImage.size(); ++line)
    m_vecBgLineImage[line]->setEnabled(areShown && m_strip.isGolden(line + 1) != m_strip.isGolden(line + 2));
}

Routine TSL_GoldenReelCtrl::turnGolden() {
  constexpr float kRunTime = 1;
  showLines(false);
  m_imgShine->setActive(true);
  m_imgChange->setEnabled(true);
  m_imgChange->object().setScale({1, 0, 1});
  co_await tween::scale(m_imgChange->object(), {1, 1, 1}, kRunTime).ease(Ease::InQuad);
  SetReelShowNow({1, 1, 1});
}

}  // namespace TSL
