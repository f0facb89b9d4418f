#include "lobby/login/login_manager.h"

#include "app/config/click_log_id.h"
#include "app/main/check_version.h"
#include "engine/ui/input_source.h"
#include "entry/usage.h"
#include "lobby/login/login_stage.h"

REGISTER_COMPONENT(LoginManager)

void LoginManager::onUpdate() {
  const bool isLetIn = CheckVersion::m_bCheckVersionSuccess;
  m_LoginBtn->interactable = isLetIn && !m_isLoggingIn;
  m_EyeImage->object().setActive(isLetIn && !CheckVersion::m_bLoginPasswordIsHide);
  if (!input::key("enter")) return;
  if (m_PasswordInput->text.empty())
    m_PasswordInput->focused = true;
  else
    input::tap(m_LoginBtn->object());
}

void LoginManager::OnLoginClick() {
  loginUsage(PX_ClickLogID::LOGIN_ON_LOGIN_CLICK, m_AccountInput->text, "");
  Login(LoginStage::withLoginPrefix(m_AccountInput->text), m_PasswordInput->text);
}

void LoginManager::Login(const std::string& userName, const std::string& password) {
  m_isLoggingIn = LoginStage::logIn(userName, password, {this, [this](bool) { m_isLoggingIn = false; }});
}

void LoginManager::FillLoginInfo(const std::string& userName, const std::string& password) {
  m_AccountInput->text = userName;
  m_PasswordInput->text = password;
}

void LoginManager::OnCreatAccountClick() { loginUsage(PX_ClickLogID::LOGIN_CREATE_ACCOUNT_CLICK, "", ""); }

void LoginManager::ShowHidePassword() {
  m_PasswordInput->password = !m_PasswordInput->password;
  m_EyeImage->picture = m_PasswordInput->password ? m_ShowPasswordSprite : m_HidePasswordSprite;
}
