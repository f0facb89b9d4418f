#include "lobby/bars/lobby_event_manager.h"

#include <algorithm>

#include "app/main/scene_flow.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "lobby/bars/lobby_controllers.h"
#include "lobby/bars/lobby_down_bar.h"

namespace {
constexpr int32_t kBrindor4 = 3725;  // it has a lobby of its own before its game starts
}

void LobbyEventManager::onCreate() {
  pX_SingletonMono::onCreate();
  scene::keep(object());
  m_EventIconPoolTarget = makePool("Icons");
  m_EventWindowPoolTarget = makePool("Windows");
  LobbyEventClose.add({this, &LobbyEventManager::reset});
  scene::changed.add({this, &LobbyEventManager::OnAnySceneLoad});
  ExitGame::leaving.add({this, &LobbyEventManager::OnReturnLobby});
  LoadingBar::entered.add({this, &LobbyEventManager::OnEnterGame});
}

Ref<Object> LobbyEventManager::makePool(std::string_view name) {
  Object& pool = scene::create(name, object());
  Panel& hidden = pool.add<Panel>();
  hidden.alpha = 0;
  hidden.touchable = false;
  return pool;
}

void LobbyEventManager::onDestroy() {
  LobbyEventClose();
  pX_SingletonMono::onDestroy();
}

void LobbyEventManager::reset() {
  m_LobbyDownBar = nullptr;
  m_LobbyDownBarReady = false;
  m_WaitForAddIcon.clear();
  m_WaitForWindowIcon.clear();
  m_AddIconRoutine.stop();
  m_AddWindowRoutine.stop();
}

// --- icons and windows

void LobbyEventManager::MoveEventIconItemToPool(Ref<Object> item) {
  item->setParent(m_EventIconPoolTarget, Keep::Local);
}

void LobbyEventManager::InitNewEventIcon(const EventIcon& icon) {
  if (std::ranges::find(m_WaitForAddIcon, icon) != m_WaitForAddIcon.end()) return;
  MoveEventIconItemToPool(icon.IconTransform);
  m_WaitForAddIcon.push_back(icon);
  if (!m_AddIconRoutine.running()) m_AddIconRoutine = start(addIcons());
}

Routine LobbyEventManager::addIcons() {
  while (!m_LobbyDownBarReady) co_await frame();
  while (!m_LobbyDownBar) {
    m_LobbyDownBar = scene::one<Lobby_DownBar>();
    co_await frame();
  }
  while (!m_WaitForAddIcon.empty()) {
    const EventIcon icon = m_WaitForAddIcon.front();
    m_WaitForAddIcon.pop_front();
    if (icon.IconTransform) m_LobbyDownBar->AddEventIcon(icon);
  }
}

void LobbyEventManager::InitNewEventWindow(Ref<Object> window) {
  window->setParent(m_EventWindowPoolTarget, Keep::Local);
  m_WaitForWindowIcon.push_back(window);
  if (!m_AddWindowRoutine.running()) m_AddWindowRoutine = start(addWindows());
}

Routine LobbyEventManager::addWindows() {
  while (!m_LobbyEventWindowManager) {
    m_LobbyEventWindowManager = scene::one<LobbyEventWindowManager>();
    co_await frame();
  }
  while (!m_WaitForWindowIcon.empty()) {
    const Ref<Object> window = m_WaitForWindowIcon.front();
    m_WaitForWindowIcon.pop_front();
    if (window) m_LobbyEventWindowManager->AddEventWindow(window);
  }
}

// --- where the player goes

void LobbyEventManager::OnReturnLobby() {
  log::write(log::Info, "Return Lobby!!!!!!!!!!!!!!!!!!!");
  ReturnLobbyCallBack();
}

void LobbyEventManager::OnEnterGame() {
  log::write(log::Info, "Enter Game!!!!!!!!!!!!!!!!!!!");
  if (Visit::CurrentGameData() && Visit::CurrentGameData()->GetGameID() == kBrindor4)
    LobbyBrindorLink::Instance().AddRealStartGameCB({this, &LobbyEventManager::startGame});
  else
    SendOnEnterGameCB();
}

void LobbyEventManager::startGame() {
  LobbyBrindorLink::Instance().RemoveReelStartGameCB({this, &LobbyEventManager::startGame});
  SendOnEnterGameCB();
}

void LobbyEventManager::OnAnySceneLoad(const std::string& name) {
  log::write(log::Info, "<Color=red>Load Scene:" + name + "</Color>");
  OnAnySceneLoadCallBack();
}

REGISTER_COMPONENT(LobbyEventManager)
REGISTER_COMPONENT(LobbyEventWindowManager)
