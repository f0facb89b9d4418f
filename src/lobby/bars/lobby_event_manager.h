#pragma once

#include <deque>

#include "framework/game/core/singleton.h"
#include "lobby/bars/event_icon.h"

class Lobby_DownBar;
class LobbyEventWindowManager;

// Brings the lobby's features together with its screens: a feature may hand over its icon or window at any time, and
// gets word of where the player goes. It stays for the whole run.
//
//   LobbyEventManager::Instance().LobbyEventInit.add({this, &DailyWheel::onLogin});
//   LobbyEventManager::Instance().InitNewEventIcon({m_icon, 30});
class LobbyEventManager : public pX_SingletonMono<LobbyEventManager> {
 public:
  Event<> LobbyEventInit;       // after a login
  Event<> LobbyEventClose;      // the session ends: whatever belongs to the player must go
  Event<> ReturnLobbyCallBack;  // from a game
  Event<> EnterGameCallBack;
  Event<> EnterH5GameCallBack;  // a web game, raised by what opens it
  Event<> OnAnySceneLoadCallBack;

  void InitNewEventIcon(const EventIcon&);
  void InitNewEventWindow(Ref<Object> window);
  void MoveEventIconItemToPool(Ref<Object> item);
  void SetLobbyDownBarReady(bool ready) { m_LobbyDownBarReady = ready; }

  void OnReturnLobby();
  void OnEnterGame();
  void SendOnEnterGameCB() { EnterGameCallBack(); }

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  Ref<Object> makePool(std::string_view name);
  void OnAnySceneLoad(const std::string& name);
  void startGame();
  void reset();
  Routine addIcons();
  Routine addWindows();

  Ref<Object> m_EventIconPoolTarget, m_EventWindowPoolTarget;  // where they wait, out of sight
  Ref<Lobby_DownBar> m_LobbyDownBar;
  Ref<LobbyEventWindowManager> m_LobbyEventWindowManager;
  std::deque<EventIcon> m_WaitForAddIcon;
  std::deque<Ref<Object>> m_WaitForWindowIcon;
  Run m_AddIconRoutine, m_AddWindowRoutine;
  bool m_LobbyDownBarReady = false;
};

// Where the features' windows are shown, over the lobby and over games.
class LobbyEventWindowManager : public Component {
 public:
  void AddEventWindow(Ref<Object> item) { item->setParent(m_LobbyEventWindowTarget, Keep::Local); }
  Ref<Object> m_LobbyEventWindowTarget;
  FIELDS(m_LobbyEventWindowTarget)
};
