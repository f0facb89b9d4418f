#include "lobby/account/free_play.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "framework/game/core/debug_console_log.h"
#include "lobby/login/free_account.h"
#include "lobby/login/login_btn.h"
#include "lobby/login/login_stage.h"

REGISTER_COMPONENT(LobbyChkFreePlay)
REGISTER_COMPONENT(LobbyFreePlayBtn)

void LobbyChkFreePlay::onCreate() {
  const bool isFree = plexaslib::GameConfig_PX::IsFreePlayerMode();
  if (m_freePlay) m_freePlay->setActive(isFree);
  if (!m_neighbour) return;
  const Vec3 at = m_neighbour->pos();
  m_neighbour->setPos({at.x, isFree ? m_yFreePlay : m_yElse, at.z});
}

static void sayInGreen(const char* what) { pX_DebugConsoleLog::Log(what, "", Color{0, 1, 0, 1}); }

static void unlockLogin() {
  LobbyLoginBtn::m_bLoginBtnClick = false;
  sayInGreen("Btn UnLock");
}

void LobbyFreePlayBtn::OnClick() {
  if (!CheckVersion::m_bCheckVersionSuccess) return;
  if (LobbyLoginBtn::m_bLoginBtnClick) return sayInGreen("Btn Lock");
  LobbyLoginBtn::m_bLoginBtnClick = true;
  start(GetAccount());
}

Routine LobbyFreePlayBtn::GetAccount() {
  const Http answer = FreeAccount::ask();
  co_await answer;
  const FreeAccount account = FreeAccount::read(answer);
  if (account.name.empty() || !LoginStage::logIn(account.name, account.password, &unlockLogin, true)) unlockLogin();
}
