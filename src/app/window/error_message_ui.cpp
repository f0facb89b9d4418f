#include "app/window/error_message_ui.h"

REGISTER_COMPONENT(PX_ErrorMessageUI)

void PX_ErrorMessageUI::onStart() {
  m_instance = this;
  ShowUI(false);
  showWaiting(false);
}

void PX_ErrorMessageUI::ShowUI(bool bShow) {
  if (m_panel) m_panel->setActive(bShow);
}

void PX_ErrorMessageUI::showWaiting(bool is) {
  if (m_waiting) m_waiting->setActive(is);
}
