#include "lobby/login/login_btn.h"

#include "framework/game/core/debug_console_log.h"
#include "lobby/login/login_stage.h"

REGISTER_COMPONENT(LobbyLoginBtn)

static void sayGreen(const char* what) { pX_DebugConsoleLog::Log(what, "", Color{0, 1, 0, 1}); }

void LobbyLoginBtn::OnLoginClick() {
  if (m_bLoginBtnClick) return sayGreen("Btn Lock");
  m_bLoginBtnClick =
      LoginStage::logIn(LoginStage::withLoginPrefix(m_UserIDLabel->text), m_PasswdIDInput->text, [](bool) {
    m_bLoginBtnClick = false;
    sayGreen("Btn UnLock");
  });
}
