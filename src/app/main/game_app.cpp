#include "app/main/game_app.h"

#include "app/config/click_log_id.h"
#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/application_states.h"
#include "app/main/check_version.h"
#include "app/main/engine_money.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/http.h"
#include "engine/ui/input_source.h"
#include "net/client/user_client.h"
#include "net/transport/line.h"

REGISTER_COMPONENT(GameApp)

using plexaslib::GameErrorCode;

namespace {

using Buttons = TopViewModel::MessageUI_BtnType;

constexpr double kLogoutSecs = 3;  // the server closes the connection by then

void showCritical(Buttons buttons, std::string_view text, Callback<void()> ok, Callback<void()> no = {}) {
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Critical, buttons, text, std::move(ok),
                                         std::move(no));
}

Http askForVersions(double limit) {
  return http::get(plexaslib::GameConfig_PX::GetVersion2Url() + breaksCaches(), {}, limit);
}

}  // namespace

bool GameApp::isInRound() { return isLockedIn() && s_isGameReady && !(s_session && s_session->m_iDoReconnect); }

void GameApp::onCreate() {
  s_instance = *this;
  scene::keep(object());
}

void GameApp::onStart() {
  usage(PX_ClickLogID::SYSTEM_CLICK_ICON);
  auto& states = KVL::GameStateManager::Instance();
  states.createMethod = &GameApp::CreateGameState;
  if (ISessionObject::make) s_session = ISessionObject::make();
  states.NextState(KVL::GameState::GS_LOGIN);
}

std::unique_ptr<KVL::GameStateBase> GameApp::CreateGameState(KVL::GameState state) {
  switch (state) {
    case KVL::GameState::GS_LOGIN:
      return std::make_unique<LoginGameState>();
    case KVL::GameState::GS_PLAY:
      return std::make_unique<PlayGameState>();
    case KVL::GameState::GS_EXIT:
      return std::make_unique<ExitGameState>();
    default:
      return nullptr;
  }
}

void GameApp::onUpdate() {
  if (m_bQuit) return logOut();
  KVL::GameStateManager::Instance().Update();
  if (s_session) s_session->Update();
  if (input::key("back")) backKey();
  if (!s_session || m_checkingNetwork.running()) return;
  if (s_session->m_bCheckNetwork)
    m_checkingNetwork = start(CheckNetwork());
  else if (Line::isDoubted())
    m_checkingNetwork = start(checkLine());
}

// --- leaving

void GameApp::OnQuit() {
  if (s_instance) s_instance->m_bQuit = true;
  if (s_session) s_session->Disconnect();
  scene::load("LobbyExit");
}

// The servers must hear of the log-out, or they refuse the next login as a second one.
void GameApp::logOut() {
  m_dLogoutTime += Clock::realDt();
  if (auto* user = GameApp::user(); user && isLoggingOut()) user->MainProcess();
}

bool GameApp::isLoggingOut() {
  const auto* user = GameApp::user();
  return user && user->IsActive() && s_instance && s_instance->m_dLogoutTime < kLogoutSecs;
}

void GameApp::OnReturnLobby() {
  if (!s_session) return;
  s_session->LeaveGame();
  s_session->OnReturnSelectGame();
}

void GameApp::OnReturnLogin() {
  if (s_session)
    s_session->OnReturnLogin();
  else
    scene::load("Login3");
}

// --- the back key

void GameApp::Add_LockBackEvent(const std::string& sEventName, const std::string& sErrorMsg) {
  for (const auto& entry : s_lockBack)
    if (entry.first == sEventName) return log::write(log::Warning, "Already Add LockBackEvent: " + sEventName);
  s_lockBack.emplace_back(sEventName, sErrorMsg);
}

void GameApp::Remove_LockBackEvent(const std::string& sEventName) {
  if (!std::erase_if(s_lockBack, [&](const auto& entry) { return entry.first == sEventName; }))
    log::write(log::Warning, "Already Remove LockBackEvent: " + sEventName);
}

void GameApp::backKey() {
  if (TopViewModel::Instance().IsShowMessageUI()) return TopViewModel::Instance().ExecuteDefaultCB();
  bool closed = false;
  closesAPage(closed);
  if (closed) return;
  if (!m_bEnableEscapeKey || !CheckVersion::m_bCheckVersionSuccess || (s_session && s_session->m_iDoReconnect)) return;
  const Callback<void()> close = &GameApp::onCloseMsgUI;
  if (!s_lockBack.empty()) return showCritical(Buttons::OnlyConfirm, s_lockBack.back().second, close);
  if (input::tapClose()) return;
  if (isInGame()) {
    if (isInRound())
      showCritical(Buttons::OnlyConfirm, GameErrorCode::GetMsg(GameErrorCode::LOBBY_GAME_PROGRESSING), close);
    else if (!isGameLoading())
      backInGame();
    return;
  }
  showCritical(Buttons::YesNo, GameErrorCode::GetMsg(GameErrorCode::WANT_QUIT), &GameApp::OnQuit, close);
}

void GameApp::onCloseMsgUI() {
  if (const auto engine = scene::one<EngineMoney>()) engine->checkAddMoneyMsg();
}

// --- after a lost connection

Routine GameApp::CheckNetwork() {
  if (s_session->reLoginCount >= ISessionObject::MAX_RECONNECT_TIMES) {
    TopViewModel::Instance().showLeavingMessageUI(Buttons::OnlyConfirm,
                                                  GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED),
                                                  &GameApp::OnReturnLogin);
    s_session->endReconnection();
    co_return;
  }
  constexpr double kWaited = 10;  // whose line has been silent for so long has waited already
  constexpr double kLimit = 8;    // the system repeats a call that nobody takes after 1, 3 and 7 s
  const bool isFirst = s_session->reLoginCount++ == 0;
  if (!isFirst || !Line::isReached()) {
    if (!isFirst || !Line::isSilent(kWaited)) co_await seconds(ISessionObject::DELAY_TIME_PER_RECONNECT);
    const Http r = askForVersions(kLimit);
    co_await r;
    if (!r.error().empty()) co_return;
  }
  if (std::exchange(s_session->m_bCheckNetwork, false)) s_session->networkAnswers();
}

Routine GameApp::checkLine() {
  const double next = Clock::real() + ISessionObject::DELAY_TIME_PER_RECONNECT;
  http::distrustConnections();
  const Http r = askForVersions(ISessionObject::DELAY_TIME_PER_RECONNECT);
  co_await r;
  if (!r.error().empty()) {
    co_await until([next] { return Clock::real() >= next; });
    co_return;
  }
  co_await realSeconds(1);  // with the network the old connection may come back, too
  Line::reached();
}
