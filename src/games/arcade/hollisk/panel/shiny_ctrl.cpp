/*
 * Blinks a widget with a repeating timer that flips m_isLit, while m_Light stays on. Play begins
 * with Stop, so a second call restarts the blinking instead of adding a timer, and Stop leaves the
 * widget visible.
 */
#include "games/arcade/hollisk/panel/shiny_ctrl.h"

REGISTER_COMPONENT(hollisk::ShinyCtrl)

namespace hollisk {

void ShinyCtrl::Play(double delay, double repeat) {
  Stop();
  if (m_Light) m_Light->setActive(true);
  invoke({this, &ShinyCtrl::SwitchAlpha}, delay, repeat);
}

void ShinyCtrl::Stop() {
  cancelInvokes();
  if (m_Light) m_Light->setActive(false);
  show(true);
}

void ShinyCtrl::SwitchAlpha() { show(!m_isLit); }

void ShinyCtrl::show(bool isLit) {
  m_isLit = isLit;
  Ref<Widget> graphic = object().get<Image>();
  if (!graphic) graphic = object().get<Label>();
  if (graphic)
    graphic->color.a = isLit;
  else
    object().setActive(isLit);
}

}  // namespace hollisk
