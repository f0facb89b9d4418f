#pragma once

#include "engine/engine.h"

// Buttons that bring the player to the operator, at the address that the version list has given: each stands beside its
// Button, and is off for good where there was nothing to open when it came.
class PX_ContactBtn : public Component {
 protected:
  void onStart() override;
  virtual const std::string& address() const = 0;
  virtual bool works() const { return true; }
  virtual void open();  // in the system's browser
  void OnClick();
};

class PX_LiveChatBtn : public PX_ContactBtn {  // a page within the client
 protected:
  const std::string& address() const override;
  void open() override;
};
class PX_TelegramBtn : public PX_ContactBtn {
 protected:
  const std::string& address() const override;
};
class PX_WhatsAppBtn : public PX_ContactBtn {  // not on an iPad
 protected:
  const std::string& address() const override;
  bool works() const override;
};

// The window with those buttons, from the template common/customer_service, and the button of a top bar that opens it.
// That one hides where there is no way to the operator.
class PX_CustomServiceControl : public Component {
 public:
  Ref<Object> m_MainUI;
  void ShowCustomServicePage(bool active) { m_MainUI->setActive(active); }
  void OnCloseBtnClicked() { ShowCustomServicePage(false); }
  FIELDS(m_MainUI)
  METHODS(ShowCustomServicePage, OnCloseBtnClicked)
};
class PX_TopBarCustomServiceBtn : public Component {
 public:
  Ref<PX_CustomServiceControl> m_customServicePanel;
  void OnClick() { m_customServicePanel->ShowCustomServicePage(true); }
  FIELDS(m_customServicePanel)
  METHODS(OnClick)

 protected:
  void onStart() override;
};

// Open the cashier's pages for the player who is logged in; without an address they do nothing.
class PX_TopBarDepositBtn : public Component {
 public:
  std::string m_sDepositUrl;
  void OnClick();
  FIELDS(m_sDepositUrl)
  METHODS(OnClick)
};
class PX_TopBarWithdrawBtn : public Component {
 public:
  std::string m_sWithdrawUrl;
  void OnClick();
  FIELDS(m_sWithdrawUrl)
  METHODS(OnClick)
};
