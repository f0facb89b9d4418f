#include "lobby/minigames/window.h"

#include "app/config/game_error_code.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "entry/loading/platform_games.h"
#include "entry/usage.h"
#include "entry/visit.h"
#include "framework/game/core/screen_sleep_ctrl.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/pages/page_parts.h"
#include "session/network/client_network.h"

namespace MiniGame {

void PX_MiniGame::onCreate() {
  m_DefaultScale = MainUI->scale();
  LobbyEventManager::Instance().EnterGameCallBack.add({this, &PX_MiniGame::OnEnterGame});
  LobbyEventManager::Instance().EnterH5GameCallBack.add({this, &PX_MiniGame::OnEnterGame});
  GameIconController::isCovered.add({this, [this](bool& is) {
    const Ref<Panel> all = MainUI->get<Panel>();
    is |= MainUI->active() && (!all || all->alpha > 0);
  }});
}

void PX_MiniGame::OnEnterGame() {
  if (PlatformGames::Instance().isPlaying()) onPlatformGame();
}

void PX_MiniGame::ShowMainUI() {
  if (MainUI->activeSelf()) return CloseMainUI();
  logUse(m_opened);
  MainUI->setActive(true);
  SetToTop();
}

void PX_MiniGame::reveal(bool is) {
  Panel& all = *MainUI->get<Panel>();
  all.alpha = is ? 1 : 0;
  all.touchable = is;
  MainUI->get<LobbyWindow>()->setEnabled(is);
  m_Sounds->isStop = !is;
  if (!is) return;
  logUse(m_opened);
  SetToTop();
}

void PX_MiniGame::scaleUI(bool isBig) {
  constexpr float kTime = 0.15f;
  m_ScaleBig = isBig;
  const auto grow = [this](const Ref<Object>& part, float to) {
    tween::killOn(part);
    tween::scale(part, m_DefaultScale * to, kTime);
  };
  grow(MainUI, isBig ? 1 : 0.5f);
  if (NotScaleUI) grow(NotScaleUI, isBig ? 1 : 2);
}

void PX_MiniGame::setIconTime(int32_t milliseconds) {
  for (const Ref<MiniGameIconTimer>& label : m_IconTimerList) label->SetTime(milliseconds);
}

void PX_MiniGame::awaitBetAck() {
  constexpr double kPatience = 5;
  if (!isInvoking({this, &PX_MiniGame::tellSilence})) invoke({this, &PX_MiniGame::tellSilence}, kPatience);
}

void PX_MiniGame::tellSilence() { TopViewModel::Tell(silenceText()); }

void PX_MiniGame::JoinGameComplete() {
  if (ClientNetwork::IsInstanceExist()) ClientNetwork::Instance().AddTransferMoneyType(m_TranferMoneyType);
}

void PX_MiniGame::mark(bool& flag, bool is) {
  flag = is;
  if (m_GameIconController) m_GameIconController->show(m_isAuto, m_isSunLight, m_isNew);
  MiniGameManager::Instance().UpdateMiniGameIconState();
}

void logUse(int32_t event) { lobbyUsage(event, "", GameApp::isInGame() ? Visit::gameID() : 0); }

void logLobbyUse(int32_t event) { lobbyUsage(event, "", 0); }

int64_t money() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  return user ? user->money() : 0;
}

std::string silenceText() {
  constexpr uint32_t kServerIsSilent = 204;
  return plexaslib::GameErrorCode::GetMsg(kServerIsSilent);
}

void keepAwake() {
  if (const auto sleep = pX_ScreenSleepCtrl::Instance()) sleep->PushScreenLockPrevent();
}

std::string MoneyToString(int32_t amount) {
  constexpr int32_t kThousand = 1000, kMillion = kThousand * kThousand;
  if (amount >= kMillion) return text::format("{0}M", {amount / kMillion});
  return amount >= kThousand ? text::format("{0}K", {amount / kThousand}) : text::number(amount);
}

bool followVersionList(const std::string& element, bool& flag) {
  CheckVersion::feature(element).add([&flag](const std::string& text, int32_t) {
    if (text == "1" || text == "0") flag = text == "1";
  });
  return true;
}

}  // namespace MiniGame
