/*
 * Gathers the mini games' icons in a panel behind one main icon, which moves between the lobby and
 * a running game. MiniGameManager creates that icon with the first mini game, registers the games'
 * windows and moves the icon when the player enters or leaves a game. MiniGameListManager sorts
 * the icons, opens and closes the panel, and sums up the games' flags on the main icon.
 * AddMiniGame has to come first: until then the manager has no list, and its other methods return
 * without effect.
 */
#include "lobby/minigames/manager.h"

#include <algorithm>
#include <cmath>

#include "app/main/game_app.h"
#include "engine/ui/input_source.h"
#include "entry/loading/platform_games.h"
#include "entry/usage.h"
#include "lobby/bars/in_game_event_manager.h"
#include "lobby/bars/lobby_controllers.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/minigames/window.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(MiniGameIconController)
REGISTER_COMPONENT(MiniGameIconTimer)
REGISTER_COMPONENT(MiniGameListManager)
REGISTER_COMPONENT(MiniGameManager)

void MiniGameIconController::show(bool isAuto, bool isSunLight, bool isNew) {
  m_IconAutoRign->setActive(isAuto);
  m_IconSunLight->setActive(isSunLight);
  m_IconNew->setActive(isNew);
}

void MiniGameIconTimer::SetTime(int32_t milliseconds) {
  // Corrects the local countdown only if it is more than a second off, so small delays do not make
  // it jump.
  if (const float secs = float(milliseconds) / 1000; std::abs(m_fTimeLeft - secs) > 1) m_fTimeLeft = secs;
}

void MiniGameIconTimer::onUpdate() {
  constexpr int kMinute = 60, kHour = 3600;
  m_fTimeLeft -= Clock::dt();
  // Below zero both icon and text vanish, and they stay so until SetTime gives a new time.
  m_TimerIcon->setEnabled(m_fTimeLeft >= 0);
  m_TimerText->setEnabled(m_fTimeLeft >= 0);
  if (m_fTimeLeft < 0) return;
  const int n = int(m_fTimeLeft);
  // Units are cut, not rounded: 7199 seconds show as "1hr", 3599 as "59m".
  m_TimerText->text = n >= kHour     ? text::format("{0}hr", {n / kHour})
                      : n >= kMinute ? text::format("{0}m", {n / kMinute})
                                     : text::format("{0}s", {n});
}

// --- the panel

void MiniGameListManager::onCreate() { LobbyMiniGameWindowManager::Instance().AddMiniGameWindow(m_Panels); }

void MiniGameListManager::onDestroy() {
  // The panels were handed to the window manager in onCreate, so they are removed explicitly along
  // with this object, unless they are gone already.
  if (m_Panels) m_Panels->destroy();
}

void MiniGameListManager::onUpdate() {
  if (!m_IsPanelShow) return;
  const Pointer finger = input::pointer();
  if (!finger.down && !input::anyKey()) return;
  // The icons close the panel by their clicks, which one that shrinks away under the finger would lose.
  const Ref<Touch> touched = finger.down ? input::touchAt(finger.pos) : nullptr;
  if (!touched || !touched->object().get<MiniGameIconController>()) CloseMiniGameIconPanel();
}

void MiniGameListManager::AddGameIcon(const MiniGameIcon& icon) {
  // An icon added twice is ignored, so it takes one place in the list.
  if (std::ranges::count(m_GameIconList, icon)) return;
  m_GameIconList.push_back(icon);
  SortIcon();
}

void MiniGameListManager::SortIcon() {
  // Icons whose object no longer exists are dropped first, as the loop below moves the objects
  // themselves.
  std::erase_if(m_GameIconList, [](const MiniGameIcon& icon) { return !icon.IconTransform; });
  // Stable, so icons of equal priority keep the order in which they were added.
  std::ranges::stable_sort(m_GameIconList, {}, &MiniGameIcon::SortPriority);
  const auto append = [](const Ref<Object>& item, const Ref<Object>& list) {
    if (!item) return;
    // Appending in sorted order sorts the children too: priorities 3, 1, 2 are appended as 1, 2,
    // 3. The same step moves the icons to the list of the place where the player is now.
    item->setParent(list, Keep::Local);
    item->setIndex(-1);
  };
  for (const MiniGameIcon& icon : m_GameIconList) {
    append(icon.IconTransform, GameApp::isInGame() ? m_InGameMiniGameList : m_MiniGameList);
    append(icon.TimerTransform, m_MiniGameTimerList);
  }
}

void MiniGameListManager::ToggleMiniGameIconPanel() {
  m_IsPanelShow = !m_IsPanelShow;
  // Sorted at every toggle, since the player may have changed between lobby and game since the
  // last one.
  SortIcon();
  (GameApp::isInGame() ? m_InGameTweenScale : m_TweenScale)->play(m_IsPanelShow);
  m_TimerTweenScale->play(m_IsPanelShow);
  // Counts closing as well as opening, also when CloseMiniGameIconPanel does it; the game's ID is
  // 0 in the lobby.
  lobbyUsage(MiniGame::Usage::LOBBY_DOWNBAR_MINIGAME_ICON_CLICK, "",
             GameApp::isInGame() ? ClientNetwork::Instance().m_iJoinedGameID : 0);
  UpdateIconRing();
}

void MiniGameListManager::CloseMiniGameIconPanel() {
  // Needed because a toggle on a closed panel would open it.
  if (!m_IsPanelShow) return;
  ToggleMiniGameIconPanel();
  // The toggle closes the panel of the current place only. If the player opened it in the lobby
  // and has since entered a game, the lobby's one is still open, so both are told to close.
  m_TweenScale->play(false);
  m_InGameTweenScale->play(false);
}

void MiniGameListManager::UpdateIconRing() {
  using Window = MiniGame::PX_MiniGame;
  // Tells whether a flag is set for at least one mini game, skipping entries whose window is gone.
  const auto any = [](bool (Window::*flag)() const) {
    return std::ranges::any_of(MiniGameManager::Instance().MiniGameList,
                               [flag](const Ref<Window>& game) { return game && (*game.*flag)(); });
  };
  // The marks on the main icon stand for the icons hidden behind it, so an open panel turns them
  // off.
  const bool isClosed = !m_IsPanelShow;
  show(isClosed && any(&Window::GetAutoRing), isClosed && any(&Window::GetSunLight),
       isClosed && any(&Window::GetIsNew));
  // Unlike the marks, these two depend on the running games alone, whether the panel is open or
  // not.
  if (any(&Window::GetAutoRing)) MiniGame::keepAwake();
  if (InGameEventManager::Exists()) InGameEventManager::Instance().showRunning(any(&Window::GetAutoRing));
}

// --- the manager

void MiniGameManager::onStart() {
  LobbyEventManager& lobby = LobbyEventManager::Instance();
  lobby.LobbyEventClose.add({this, &MiniGameManager::OnDisconnected});
  lobby.EnterGameCallBack.add({this, [this] { placeIcon(true); }});
  lobby.ReturnLobbyCallBack.add({this, [this] { placeIcon(false); }});
}

void MiniGameManager::AddMiniGame(const MiniGameIcon& icon, Ref<Object> mainGame) {
  // The main icon is made with the first mini game and placed at once, as the player may be in a
  // game already and no event would follow.
  if (!m_MiniGameListManager) {
    m_MiniGameListManager = scene::use("minigames/main_icon", object()).get<MiniGameListManager>();
    placeIcon(GameApp::isInGame());
  }
  // Closes the panel on the icon's click, which is why onUpdate leaves touches on icons alone. The
  // icon must have a Button.
  icon.IconTransform->get<Button>()->click.add(
      {m_MiniGameListManager.get(), &MiniGameListManager::CloseMiniGameIconPanel});
  MiniGameList.push_back(mainGame->get<MiniGame::PX_MiniGame>());
  m_MiniGameListManager->AddGameIcon(icon);
  LobbyMiniGameWindowManager::Instance().AddMiniGameWindow(mainGame);
}

void MiniGameManager::UpdateMiniGameIconState() {
  if (m_MiniGameListManager) m_MiniGameListManager->UpdateIconRing();
}

void MiniGameManager::placeIcon(bool isInGame) {
  if (!m_MiniGameListManager) return;
  // In a game it stands first, so that spins which go on by themselves are seen and can be ended.
  const EventIcon icon{m_MiniGameListManager->object(), isInGame ? 0 : SortPriority};
  // Within a game the icon is hidden while one of the platform games is played.
  icon.IconTransform->setActive(!isInGame || !PlatformGames::Instance().isPlaying());
  if (isInGame) {
    InGameEventManager::Instance().AddIconToInGameList(icon);
    InGameEventManager::Instance().CheckNeedToShow();
  } else {
    LobbyEventManager::Instance().InitNewEventIcon(icon);
  }
  // The panel may have been opened in the place just left, so it is closed with every move.
  m_MiniGameListManager->CloseMiniGameIconPanel();
}

void MiniGameManager::OnDisconnected() {
  if (!m_MiniGameListManager) return;
  MiniGameList.clear();
  // Destroyed at once, so that the check below already finds the icon gone.
  m_MiniGameListManager->object().destroyNow();
  if (InGameEventManager::Exists()) InGameEventManager::Instance().CheckNeedToShow();
}
