#pragma once

#include "framework/game/bars/bar_host.h"

// Buttons that bring the player to the operator: each stands beside its Button, and is off for good where there is
// nothing to open.
class PX_ContactBtn : public Component {
 protected:
  explicit PX_ContactBtn(BarHost::Contact contact) : m_contact(contact) {}
  void onStart() override;
  virtual bool works() const { return true; }
  virtual void open(const std::string& address);  // in the system's browser

 private:
  void OnClick();
  BarHost::Contact m_contact;
};

class PX_LiveChatBtn : public PX_ContactBtn {  // a page within the client
 public:
  PX_LiveChatBtn() : PX_ContactBtn(BarHost::LiveChatAddress) {}

 protected:
  void open(const std::string& address) override { BarHost::get().open(BarHost::LiveChat, address); }
};
class PX_TelegramBtn : public PX_ContactBtn {
 public:
  PX_TelegramBtn() : PX_ContactBtn(BarHost::TelegramAddress) {}
};
class PX_WhatsAppBtn : public PX_ContactBtn {  // not on an iPad
 public:
  PX_WhatsAppBtn() : PX_ContactBtn(BarHost::WhatsAppAddress) {}

 protected:
  bool works() const override;
};

// The customer-service panel, and the button of a top bar that opens it.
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
