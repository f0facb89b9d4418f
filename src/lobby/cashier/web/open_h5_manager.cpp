#include "lobby/cashier/web/open_h5_manager.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "app/main/scene_flow.h"
#include "app/sound/sound_player.h"
#include "app/version.h"
#include "engine/service/http.h"
#include "entry/loading/platform_games.h"
#include "entry/visit.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/features/single_page.h"

REGISTER_COMPONENT(OpenH5Manager)

OpenH5Manager& OpenH5Manager::create() {
  if (const auto earlier = scene::one<OpenH5Manager>()) earlier->object().destroyNow();
  return *scene::use("cashier/web_game").get<OpenH5Manager>();
}

void OpenH5Manager::onCreate() {
  scene::keep(object());
  m_testExit->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION);
  m_view->message.add({this, &OpenH5Manager::OnReceiveMessage});
  m_view->closed.add({this, &OpenH5Manager::CheckAndExitH5Game});
  m_view->failed.add({this, &OpenH5Manager::CheckAndExitH5Game});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &OpenH5Manager::DestroySelf});
  ExitGame::leaving.add({this, &OpenH5Manager::endSoon});
}

void OpenH5Manager::EnterWebGame(const std::string& gameName) {
  PlatformGames::Instance().enterWebGame(Visit::CurrentGameData());
  GameApp::enterGame();
  GameApp::SetGameReady();
  LobbyEventManager::Instance().EnterH5GameCallBack();
  log::write(log::Info, "測試WebGame");
  const std::string logo = "&ShowLogo=" + http::escape(plexaslib::GameConfig_PX::GetWhiteLogo());
  log::write(log::Info, "[OpenH5Manager] EnterWebGame()--> WebGameURL = " + webGameAddress(gameName, false) + logo);
  m_view->open(webGameAddress(gameName) + logo);
  scene::load("WebH5Scene");
}

void OpenH5Manager::OnReceiveMessage(const std::string& message) {
  const std::string path = pathOfMessage(message);
  log::write(log::Info, "OnReceiveMessage : " + path);
  if (path != "close" || m_isLeaving) return;
  for (const std::string& argument : text::split(text::split(message, "?").back(), "&")) {
    if (argument.starts_with("isMute=")) plexaslib::SoundPlayer::globalSoundMute = argument == "isMute=true";
  }
  CheckAndExitH5Game();
}

void OpenH5Manager::CheckAndExitH5Game() {
  if (m_isLeaving) return;
  endSoon();
  PlatformGames::Instance().exit();
}

void OpenH5Manager::endSoon() {
  if (!std::exchange(m_isLeaving, true)) invoke({this, &OpenH5Manager::DestroySelf}, 0.5);
}
