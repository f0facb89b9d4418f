#include "framework/game/jackpot/jp_event_msg_ctrl.h"

REGISTER_COMPONENT(pX_JpEventMsgCtrl)

void pX_JpEventMsgCtrl::EventMsgBtn() {
  stopAll();
  start(showMessage());
}

Routine pX_JpEventMsgCtrl::showMessage() {
  m_goEventMsgGroup->setActive(true);
  co_await seconds(3.5);
  m_goEventMsgGroup->setActive(false);
}

void pX_JpEventMsgCtrl::SetEventMsgBtnOpen(bool bisOpen) {
  if (m_uibtnEventMsg) m_uibtnEventMsg->setEnabled(bisOpen);
}
