#pragma once

#include "framework/game/core/singleton.h"

// The button that opens the jackpot's event message for a few seconds.
class pX_JpEventMsgCtrl : public pX_SingletonMono<pX_JpEventMsgCtrl> {
 public:
  Ref<Button> m_uibtnEventMsg;
  Ref<Object> m_goEventMsgGroup;

  void EventMsgBtn();
  void SetEventMsgBtnOpen(bool bisOpen);

  FIELDS(m_uibtnEventMsg, m_goEventMsgGroup)
  METHODS(EventMsgBtn)

 protected:
  void onStart() override { setEnabled(false); }

 private:
  Routine showMessage();
};
