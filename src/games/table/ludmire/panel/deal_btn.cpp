/*
 * Times how long the button is kept down and raises heldLong once when the time is up; the click
 * that belongs to the same press is then swallowed.
 */
#include "games/table/ludmire/panel/deal_btn.h"

REGISTER_COMPONENT(ludmire::CustomBtnAutoPlayPanel)

namespace ludmire {

void CustomBtnAutoPlayPanel::onDown(const Pointer& pointer) {
  kit::CustomBtn::onDown(pointer);
  m_beTrigedAutoPanel = false;
  // A press that begins while the button is disabled is never timed, even if it is enabled
  // meanwhile.
  m_pressed = beEnable() ? 0 : -1;
}

void CustomBtnAutoPlayPanel::onUp(const Pointer& pointer) {
  kit::CustomBtn::onUp(pointer);
  m_pressed = -1;
}

void CustomBtnAutoPlayPanel::onClick() {
  if (!m_beTrigedAutoPanel) kit::CustomBtn::onClick();
}

void CustomBtnAutoPlayPanel::onUpdate() {
  kit::CustomBtn::onUpdate();
  if (!beEnable()) m_pressed = -1;
  if (m_pressed < 0 || (m_pressed += Clock::dt()) < dealBtnPressHoldTime) return;
  m_pressed = -1;
  m_beTrigedAutoPanel = true;
  heldLong();
}

}  // namespace ludmire
