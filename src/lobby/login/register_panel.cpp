/*
 * Switches between the login window and the two registration pages by activating one and hiding
 * the others. The way leads from Open() over OpenRegisterAccount() to Login(), which puts the
 * login window back before it starts the login.
 */
#include "lobby/login/register_panel.h"

#include "app/main/check_version.h"
#include "lobby/login/login_manager.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/mobile_auth.h"
#include "lobby/login/register_account.h"

REGISTER_COMPONENT(RegisterPanelControl)

void RegisterPanelControl::onUpdate() {
  // Checked with each update, because the version check may finish while the screen is already
  // open.
  m_registerBtn->setActive(CheckVersion::m_bCheckVersionSuccess && !CheckVersion::m_sLWM_SMSUrl.empty());
}

void RegisterPanelControl::Open() {
  m_loginWindow->setActive(false);
  m_registerAccountControl->object().setActive(false);
  m_MobileAuthControl->object().setActive(true);
  m_MobileAuthControl->Open();
  m_Root->setActive(true);
}

void RegisterPanelControl::OpenRegisterAccount() {
  m_MobileAuthControl->object().setActive(false);
  m_registerAccountControl->object().setActive(true);
  m_registerAccountControl->Open();
  // A second tap on "Next" would hit "Create account", which lies at the same place.
  constexpr double kSecondTap = 0.4;
  const Ref<Panel> page = m_registerAccountControl->object().get<Panel>();
  // The page shows at once but takes no touches for 0.4 seconds.
  page->touchable = false;
  invoke({this, [page] { page->touchable = true; }}, kSecondTap);
}

void RegisterPanelControl::CloseRegisterPanel() {
  m_Root->setActive(false);
  m_loginWindow->setActive(true);
}

void RegisterPanelControl::Login(const std::string& userName, const std::string& password) {
  CloseRegisterPanel();
  // The field gets the name without its login prefix, while the login itself uses the full name.
  LoginManager::Instance().FillLoginInfo(LoginStage::withoutLoginPrefix(userName), password);
  LoginManager::Instance().Login(userName, password);
}
