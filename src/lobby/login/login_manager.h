#pragma once

#include "engine/engine.h"
#include "framework/game/core/singleton.h"

// The login window: account, password with its eye, and the button, which rests until the version list has let this
// client in.
class LoginManager : public pX_SingletonMono<LoginManager> {
 public:
  void OnLoginClick();
  void Login(const std::string& userName, const std::string& password);  // the account's full name
  void FillLoginInfo(const std::string& userName, const std::string& password);
  void ShowHidePassword();
  void OnCreatAccountClick();

  FIELDS(m_AccountInput, m_PasswordInput, m_HidePasswordSprite, m_ShowPasswordSprite, m_EyeImage, m_LoginBtn)
  METHODS(OnLoginClick, ShowHidePassword, OnCreatAccountClick)

 protected:
  void onUpdate() override;

 private:
  Ref<TextField> m_AccountInput, m_PasswordInput;
  Ref<Picture> m_HidePasswordSprite, m_ShowPasswordSprite;
  Ref<Image> m_EyeImage;
  Ref<Button> m_LoginBtn;
  bool m_isLoggingIn = false;
};
