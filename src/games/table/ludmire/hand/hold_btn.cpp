/*
 * A touch flips the card's entry in the holds of GameApp and fades the mark to match. The
 * controller keeps no list of its own: it reads the same holds each time to pick the marks to fade
 * or to punch.
 */
#include "games/table/ludmire/hand/hold_btn.h"

#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::HoldBtn)
REGISTER_COMPONENT(ludmire::MainViewCtl)

namespace ludmire {

void HoldBtn::onStart() { m_touch->click.add({this, &HoldBtn::toggle}); }

void HoldBtn::toggle() {
  if (!object().above<MainViewCtl>()->beEnableHoldBtn || app->beAutoPlay) return;
  uint8_t& hold = app->holds[size_t(m_id)];
  // Whatever is not 1 counts as not held: 1 becomes 0, and any other value becomes 1.
  hold = hold != 1;
  sounds::play(hold ? "SD_E_HOLD" : "SD_E_HOLDNO");
  m_mark->fade(hold);
}

void HoldBtn::Confirmed() {
  if (confirmBy > 0) tween::punch(m_mark->object(), {confirmBy, confirmBy, 0}, 0.3f, 1, 0);
}

std::vector<Ref<HoldBtn>> MainViewCtl::held() const {
  std::vector<Ref<HoldBtn>> buttons;
  // The third dress has the second five buttons, so its place 2 is button 7; the other two dresses
  // share buttons 0 to 4.
  const size_t set = app->theme == THEME_DADIRI ? kCards : 0;
  for (size_t place = 0; place < kCards; ++place)
    if (app->holds[place] == 1) buttons.push_back(m_holdBtns.at(set + place));
  return buttons;
}

void MainViewCtl::HideHoldBtns() {
  for (const auto& button : m_holdBtns) button->Hide();
}

Routine MainViewCtl::FadeinHoldBtns() {
  std::vector<Tween> fades;
  // All fades begin before the first one is awaited, so the marks appear together.
  for (const auto& button : held()) fades.push_back(button->Fadein());
  for (const Tween& fade : fades) co_await fade;
}

void MainViewCtl::ConfrimHoldBtns() {
  for (const auto& button : held()) button->Confirmed();
}

void MainViewCtl::FadeoutHoldBtns() {
  for (const auto& button : held()) button->Fadeout();
}

}  // namespace ludmire
