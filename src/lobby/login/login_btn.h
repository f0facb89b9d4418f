#pragma once

#include "engine/engine.h"

// The login button of plain login windows, which have nothing but two fields: <Button
// click="LobbyLoginBtn.OnLoginClick"/>
class LobbyLoginBtn : public Component {
 public:
  static inline bool m_bLoginBtnClick = false;  // a login runs; other buttons of the window respect it, too
  void OnLoginClick();
  FIELDS(m_UserIDLabel, m_PasswdIDInput)
  METHODS(OnLoginClick)

 protected:
  void onCreate() override { m_bLoginBtnClick = false; }

 private:
  Ref<TextField> m_UserIDLabel, m_PasswdIDInput;
};
