#include "app/engine/game_engine.h"

#include "app/config/common_string_table.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/config/game_setting.h"
#include "app/main/game_app.h"
#include "app/main/game_define.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/http.h"

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;
using BoxButtons = TopViewModel::MessageUI_BtnType;

REGISTER_COMPONENT(GameEngine)

Ref<GameEngine> GameEngine::Instance() { return scene::one<GameEngine>(); }

void GameEngine::onCreate() {
  scene::keep(object());
  TopViewModel::Instance().ShowHideTopFrame(true);
  host::paused.add({this, &GameEngine::onPaused});
  host::closing.add({this, &GameEngine::onClosing});
}

void GameEngine::onStart() {
  m_sCPUInfo = device().model;
  start(loadConfig());
}

void GameEngine::onUpdate() {
  if (m_isClientMoneyMode) sendClientMoney();
}

// --- configuration and texts

Routine GameEngine::loadConfig() {
  if (!GameConfig_PX::GetLocalConfigReady()) {
    TopViewModel::Instance().showLeavingMessageUI(
        BoxButtons::OnlyConfirm, LocalizationSystem::GetLocalizedValue("id_app_damaged"), &GameApp::OnQuit);
    co_return;
  }
  while (!GameConfig_PX::GetConfigSettingReady()) {
    const std::string url = GameConfig_PX::GetConfigSettingAddress();
    const Http request = http::get(url + breaksCaches(), {}, 10);
    co_await request;
    try {
      if (request.status() != 200)
        throw Error(request.error().empty() ? "status " + std::to_string(request.status()) : request.error());
      const Xml config = Xml::parse(request.body());
      if (config.name() != "ConfigSetting") throw Error("it is no configuration");
      GameConfig_PX::SetConfigSettingXml(config);
    } catch (const std::exception& e) {
      log::write(log::Warning, "LoadConfigSetting error, url = " + url + ", error: " + e.what());
    }
    if (GameConfig_PX::GetConfigSettingReady()) break;
    const auto isAnswered = std::make_shared<bool>(false);
    TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_app_no_config"), [isAnswered] { *isAnswered = true; });
    co_await until([isAnswered] { return *isAnswered; });
  }
  GameErrorCode::OnConfigLoaded();
  plexaslib::GameSetting::OnConfigLoaded();
  plexaslib::CommonStringTable::OnConfigLoaded();
  SetDebugMode(GameConfig_PX::GetDebugValue() == "1");
  m_isFinishLoadingConfig = true;
  log::write(log::Info, "OnConfigLoadFinsish");
}

void GameEngine::SetDebugMode(bool bDebug) {
  m_isDevelopDebug = bDebug;
  m_isClientMoneyMode = m_isClientMoneyMode && !bDebug;
  stopClientMoneyTimer();
}

bool GameEngine::GetKeyDown(std::string_view key) const {
  const TopViewModel& top = TopViewModel::Instance();
  return !top.IsShowMessageUI() && !top.m_bStopGetKey && input::key(key);
}

// --- closing

void GameEngine::onClosing(bool& stays) {
  if (m_readyCloseGame) return;
  stays = true;
  askCloseGame();
}

bool GameEngine::CanCloseGame() const { return m_canCloseGame && !GameApp::isInRound(); }

void GameEngine::askClose(Callback<void()> refused) {
  if (CanCloseGame()) return Close();
  TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::LOBBY_GAME_PROGRESSING), refused);
}

void GameEngine::onJSAskCloseGame() {
  if (std::exchange(m_isOnJSAskCloseGame, true)) return;
  if (CanCloseGame()) m_isOnJSAskCloseGame = false;
  askClose({this, [this] { m_isOnJSAskCloseGame = false; }});
}

void GameEngine::Close() {
  m_readyCloseGame = m_canCloseGame = true;
  hostWindow(HostCode::MFC_CLOSE_WIN);
  if (device().platform == Device::Browser) mfcGoTop();
  GameApp::OnQuit();
}

void GameEngine::ExitGame() {
  if (ISessionObject* session = GameApp::Session()) session->DoLogout();
  Close();
}

// --- pages

static void openPage(const std::string& url) {
  if (!GameEngine::hostPage || !GameEngine::hostPage(url)) host::browse(url);
}

void GameEngine::ShowHelpPage() {
  openPage(text::format("{0}?lobby=1&lang={1}&pageid={2}&title=Help&width=968&height=600",
                        {GameConfig_PX::GetPXHelpURL(), http::escape(m_accountInfo ? m_accountInfo->lang : ""),
                         GameSpace::GameDefine::GAME_ID}));
}

void GameEngine::ShowHistoryPage() {
  const LoginInfo login = m_accountInfo.value_or(LoginInfo());
  const std::string page = GameConfig_PX::GetPXLogURL();
  log::write(log::Info, "History url: " + page);  // what follows holds the player's token
  openPage(text::format(
      "{0}?lobby=1&lang={1}&method=gamelog&account={2}&token={3}&gameID={4}&title=History&width=783&height=490",
      {page, http::escape(login.lang), http::escape(login.account), http::escape(login.token),
       GameSpace::GameDefine::GAME_ID}));
}
