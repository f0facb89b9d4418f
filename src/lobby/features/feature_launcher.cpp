/*
 * Ties a feature to the lobby's events and to the life of a platform session. Each login passes
 * through DoInitNetwork, which drops the previous session, obtains a client by cloning the lobby's
 * or by a device login, and then waits in onInitNetwork for the templates before the feature's
 * onNetworkReady runs. OnDisconnect undoes all this. Meanwhile the icon is handed between the
 * lobby's list and the game's as the player enters and leaves games.
 */
#include "lobby/features/feature_launcher.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "app/version.h"
#include "entry/download/lobby_ab_loader.h"
#include "framework/game/bars/top_bar.h"
#include "lobby/bars/in_game_event_manager.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/features/feature_parts.h"
#include "lobby/pages/page_parts.h"
#include "session/network/client_network.h"

using Vyrn::VyrnBaseHttpSystem;

void debugLine(std::string_view system, std::string_view line) {
  debugLine(text::format("<color=#FF8800>[{0}][{1}] {2}</color>", {Vyrn::logTime(), system, line}));
}

// Waits before the first call as well: with 60 seconds and repeats, nothing happens until a minute
// has passed. A repeating one runs until its routine is stopped, as OnDisconnect does with
// stopAll.
static Routine callLater(double secs, Callback<void()> call, bool repeats) {
  do {
    co_await realSeconds(secs);
    call();
  } while (repeats);
}

void FeatureLauncher::onStart() {
  LobbyEventManager& lobby = LobbyEventManager::Instance();
  lobby.LobbyEventInit.add({this, &FeatureLauncher::Init});
  lobby.LobbyEventClose.add({this, &FeatureLauncher::OnDisconnect});
  // The icon moves first, so onEnterGame and onExitGame find it already in its new place.
  lobby.EnterGameCallBack.add({this, [this] {
    IconEnterGame();
    onEnterGame();
  }});
  lobby.ReturnLobbyCallBack.add({this, [this] {
    IconExitGame();
    onExitGame();
  }});
  lobby.OnAnySceneLoadCallBack.add({this, &FeatureLauncher::onAnySceneLoad});
  VyrnBaseHttpSystem::OnNetworkErrorEvent.add({this, &FeatureLauncher::onSystemCmdErrorEvent});
  LobbyABLoader::s_InitCompleteEvent.add({this, &FeatureLauncher::load});
}

void FeatureLauncher::load() {
  loadTemplates(*LobbyABLoader::Instance(), {this, [this](const std::vector<Ref<Object>>& all) {
    m_templates = all;
    // A flag of its own, because a feature without templates delivers an empty list and must still
    // get past the wait in onInitNetwork.
    m_hasTemplates = true;
  }});
}

Run FeatureLauncher::every(double secs, Callback<void()> call) { return start(callLater(secs, std::move(call), true)); }
Run FeatureLauncher::after(double secs, Callback<void()> call) {
  return start(callLater(secs, std::move(call), false));
}

// --- the platform

void FeatureLauncher::Init() {
  Event<>& atLogin = ClientNetwork::Instance().m_cbVyrnDoLogin;
  // Init may run more than once; without the removal, one login would start DoInitNetwork several
  // times.
  atLogin.remove({this, &FeatureLauncher::DoInitNetwork});
  atLogin.add({this, &FeatureLauncher::DoInitNetwork});
}

void FeatureLauncher::DoInitNetwork() {
  constexpr float kLoginTimeout = 5;
  // A login can come without a close before it, so what is left of the old session goes before the
  // new client is made.
  OnDisconnect();
  onLoginStarts();
  if (!plexaslib::VersionEx::IS_RELEASE_VERSION) VyrnBaseHttpSystem::ShowGameLog = true;
  m_vyrnclient = std::make_shared<Vyrn::VyrnClient>();
  const std::string url = plexaslib::GameConfig_PX::GetVyrnLobbyServerURL();
  const auto& lobby = ClientNetwork::Instance().m_vyrnLobbyClient;
  // Without a lobby client the feature logs in by itself and goes on in onLogin. If that fails, it
  // is only logged, and the feature waits for the next login.
  if (!lobby) return m_vyrnclient->DeviceLogin({this, &FeatureLauncher::onLogin}, url, kLoginTimeout);
  m_vyrnclient->clone(*lobby, url);
  start(onInitNetwork());
}

void FeatureLauncher::onLogin(const Vyrn::VyrnReply& reply) {
  if (reply.status == Vyrn::ResultStatus::Ok)
    start(onInitNetwork());
  else
    log::write(log::Warning, "VyrnClient登入失敗: " + std::string(enumName(reply.status)));
}

// The login and the templates may be ready in either order, so this waits frame by frame for the
// later one.
Routine FeatureLauncher::onInitNetwork() {
  while (!m_hasTemplates) co_await frame();
  onNetworkReady();
}

void FeatureLauncher::onSystemCmdErrorEvent(Vyrn::ResultStatus status, const VyrnBaseHttpSystem::Command& command) {
  // The event is shared by the platform's systems; only commands of this launcher's own modules
  // are passed on.
  if (std::ranges::any_of(m_modules, [&](const auto& module) { return module->CmdId == command.cmdId; }))
    OnSystemErrorEvent(status, command.cmdName);
}

void FeatureLauncher::OnDisconnect() {
  if (!m_vyrnclient) return;
  // The order matters: onClose still finds modules, icon and window, and the routines stop before
  // the things they use are gone. Moving the client out at the end leaves m_vyrnclient null, so a
  // second call returns at once.
  onClose();
  stopAll();
  removeIcon();
  removeWindow();
  OnSystemErrorEvent.clear();
  for (const auto& module : m_modules) module->end();
  m_vyrnclient->end();
  post([client = std::move(m_vyrnclient), modules = std::exchange(m_modules, {})] {});  // one may be what called
}

// --- icon and window

Button& FeatureLauncher::placeIcon(Ref<Object> shape) {
  removeIcon();
  m_icon = addRow(*shape, object());
  // Also enters the icon in the list of the game or the lobby, depending on where the player is.
  showIcon(true);
  return *m_icon->get<Button>();
}

Object& FeatureLauncher::placeWindow(Ref<Object> shape) {
  removeWindow();
  m_window = addRow(*shape, object());
  LobbyEventManager::Instance().InitNewEventWindow(m_window);
  return *m_window;
}

void FeatureLauncher::showIcon(bool is) {
  if (!m_icon) return;
  m_icon->setActive(is);
  GameApp::isInGame() ? IconEnterGame() : IconExitGame();
}

void FeatureLauncher::removeIcon() {
  if (!m_icon) return;
  // The bars hold a callback that reaches for the icon, so it is withdrawn before the icon is
  // destroyed.
  leaveBars();
  m_icon->destroyNow();
  if (InGameEventManager::Exists()) InGameEventManager::Instance().CheckNeedToShow();
}

void FeatureLauncher::removeWindow() {
  if (m_window) m_window->destroyNow();
}

void FeatureLauncher::IconEnterGame() {
  if (!m_icon) return;
  InGameEventManager::Instance().AddIconToInGameList({m_icon, m_SortPriority});
  if (const auto dot = m_icon->first<EventRedDot>()) dot->showAgain();
  InGameEventManager::Instance().CheckNeedToShow();
  // showIcon can bring us here again within the same game; the old callbacks go first, so that
  // none is registered twice. The bars are then looked up anew.
  leaveBars();
  m_OldTopBar = scene::one<PX_TopBar>();
  m_TopBar = scene::one<Lobby_TopBar>();
  if (m_OldTopBar) m_OldTopBar->AddHomeBtnDisableCB({this, &FeatureLauncher::SetIconInteractable});
  if (m_TopBar) m_TopBar->AddDisableAllbtnCB({this, &FeatureLauncher::SetIconInteractable});
}

void FeatureLauncher::IconExitGame() {
  if (!m_icon) return;
  leaveBars();
  LobbyEventManager::Instance().InitNewEventIcon({m_icon, m_SortPriority});
  // False means unlocked: a game's bar may have locked the icon just before the player left, and
  // nobody would release it afterwards.
  SetIconInteractable(false);
}

void FeatureLauncher::leaveBars() {
  if (m_OldTopBar) m_OldTopBar->RemoveHomeBtnDisableCB({this, &FeatureLauncher::SetIconInteractable});
  if (m_TopBar) m_TopBar->RemoveDisableAllbtnCB({this, &FeatureLauncher::SetIconInteractable});
}

void FeatureLauncher::SetIconInteractable(bool disable) {
  if (m_icon) m_icon->get<Button>()->interactable = !disable;
}
