#pragma once

#include "engine/engine.h"

class RegisterPanelControl;

// The first page of the registration: sends a code to the player's mobile number, and goes on with the right one.
class MobileAuthControl : public Component {
 public:
  void Open();
  const std::string& GetMobileNum() const { return m_sCurrentMobileNum; }            // to which the last code was sent
  const std::string& GetMobileAuthCode() const { return m_sCurrentMobileAuthCode; }  // that was accepted
  void OnSendBtnClicked();
  void OnConfirmBtnClicked();
  FIELDS(m_sendBtn, m_confirmBtn, m_inputMobileNum, m_inputAuthCode, m_sentHint)
  METHODS(OnSendBtnClicked, OnConfirmBtnClicked)

 private:
  Routine RequestMobileAuthCode(std::string sMobileNum);
  Routine RequestMobileAuth(std::string sMobileNum, std::string sCode);
  Ref<Button> m_sendBtn, m_confirmBtn;
  Ref<TextField> m_inputMobileNum, m_inputAuthCode;
  Ref<Object> m_sentHint;
  std::string m_sCurrentMobileNum, m_sCurrentMobileAuthCode;
};
