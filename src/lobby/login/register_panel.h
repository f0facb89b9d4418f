#pragma once

#include "engine/engine.h"

class MobileAuthControl;
class RegisterAccountControl;

// The registration on the login screen, with its two pages: the mobile number, then the password. A new account is
// logged in at once. Its button is there for operators whose version list names a service for the codes.
class RegisterPanelControl : public Component {
 public:
  void Open();
  void OpenRegisterAccount();  // the second page
  void CloseRegisterPanel();
  void Login(const std::string& userName, const std::string& password);
  Ref<MobileAuthControl> m_MobileAuthControl;
  FIELDS(m_Root, m_registerBtn, m_loginWindow, m_MobileAuthControl, m_registerAccountControl)
  METHODS(Open, CloseRegisterPanel)

 protected:
  void onUpdate() override;

 private:
  Ref<Object> m_Root, m_registerBtn, m_loginWindow;
  Ref<RegisterAccountControl> m_registerAccountControl;
};
