#include "lobby/bars/in_game_event_manager.h"

#include <algorithm>

#include "app/main/game_app.h"
#include "engine/service/device.h"
#include "entry/visit.h"
#include "lobby/bars/lobby_event_manager.h"

InGameEventManager& InGameEventManager::Instance() {
  if (!Exists()) scene::use("lobby/in_game_events");
  return pX_SingletonMono::Instance();
}

void InGameEventManager::onCreate() {
  pX_SingletonMono::onCreate();
  scene::keep(object());
}

void InGameEventManager::onStart() {
  LobbyEventManager::Instance().ReturnLobbyCallBack.add({this, &InGameEventManager::ClearInGameIcon});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &InGameEventManager::ClearInGameIcon});
  UpdatePanelSize();
  UpdateRedDotShow();
}

void InGameEventManager::onUpdate() {
  const bool isLandscape = device().screen.x >= device().screen.y;
  if (m_isLandscape != isLandscape) SetupOrientation();
  if (!m_NeedCheckList) return;
  m_NeedCheckList = false;
  if (GameApp::isInGame() && !m_isPlayersChoice) suitTheGame();
  UpdatePanelSize();
  m_EventListBG->setActive(GameApp::isInGame() && std::ranges::any_of(m_IconList, [](const EventIcon& i) {
    return i.IconTransform && i.IconTransform->activeSelf();
  }));
  m_EventIconListTarget->get<Grid>()->layout();  // the same icons as in the last game bring their places in the lobby
}

void InGameEventManager::AddIconToInGameList(const EventIcon& icon) {
  // In a list that isn't shown yet the icon's routines would end, and none could start.
  if (GameApp::isInGame() && icon.IconTransform->activeSelf()) m_EventListBG->setActive(true);
  if (std::ranges::find(m_IconList, icon) == m_IconList.end()) {
    m_IconList.push_back(icon);
    SortIcon();
    UpdatePanelSize();
    CheckNeedToShow();
  }
  UpdateRedDotShow();
}

void InGameEventManager::SortIcon() {
  std::erase_if(m_IconList, [](const EventIcon& i) { return !i.IconTransform; });
  std::ranges::stable_sort(m_IconList, {}, &EventIcon::SortPriority);
  for (const EventIcon& i : m_IconList) {
    i.IconTransform->setParent(m_EventIconListTarget, Keep::Local);
    i.IconTransform->setIndex(-1);
  }
}

void InGameEventManager::ClearInGameIcon() {
  m_IconList.clear();
  m_RedDotShowList.clear();
  CheckNeedToShow();
}

void InGameEventManager::UpdatePanelSize() {
  constexpr float kWidth = 270, kLeast = 150, kMost = 400, kGap = 10, kEdges = 30;
  int count = 0;
  float height = 0;
  for (const Ref<Object>& icon : m_EventIconListTarget->children())
    if (m_IsOpen && icon->activeSelf()) {
      ++count;
      height += icon->size().y;
    }
  m_Scroll->vertical = count >= 4;
  if (m_Scroll->vertical) m_EventIconListTarget->setAnchored({-15, 0});
  if (m_IsOpen) height = m_Scroll->vertical ? kMost : height + kGap * float(count) + kEdges;
  m_EventListBG->setSize({kWidth, std::max(height, kLeast)});
  SetupOrientation();
}

void InGameEventManager::SetupOrientation() {
  m_isLandscape = device().screen.x >= device().screen.y;
  const float side = m_isLandscape ? 0.5f : 1;
  m_EventListBG->setAnchors({0, side}, {0, side});
  m_EventListBG->setPivot({0, side});
  m_EventListBG->setAnchored({m_EventListBG->anchored().x, m_isLandscape ? 0.f : -150.f});
  m_EventListBtn->setAnchors({1, side}, {1, side});
  m_EventListBtn->setPivot({m_isLandscape ? 0.f : 1.f, side});
  m_EventListBtn->setAnchored(m_isLandscape ? Vec2{-5, 0} : Vec2{47, -24.5f});
}

// The boards of tables and machines reach to the screen's edge: the open list would lie on bets. Elsewhere it is open
// for a moment, so that the player knows it.
void InGameEventManager::suitTheGame() {
  constexpr double kMoment = 8;
  const GameIcon game = Visit::CurrentGameData();
  if (std::exchange(m_game, game) == game) return;
  const bool hasRoom = !game || (game->GetGameType() != GameType::Casino && game->GetGameType() != GameType::Arcade);
  if (m_IsOpen != hasRoom) setOpen(hasRoom);
  if (hasRoom) invoke({this, &InGameEventManager::foldByItself}, kMoment);
}

void InGameEventManager::foldByItself() {
  if (m_IsOpen && !m_isPlayersChoice) setOpen(false);
}

void InGameEventManager::OpenEvenList() {
  m_isPlayersChoice = true;
  setOpen(!m_IsOpen);
}

void InGameEventManager::setOpen(bool is) {
  m_IsOpen = is;
  UpdatePanelSize();
  m_ArrorImageFilp->setScale({m_IsOpen ? 1.f : -1.f, 1, 1});
  tween::killOn(m_EventListBG);
  tween::moveAnchored(m_EventListBG, {m_IsOpen ? -100.f : -270.f, 0}, 0.3f).only('x').ease(Ease::OutBack);
  m_EventListBGImage->setEnabled(m_IsOpen);
  m_EventIconCanvasGroup->alpha = m_IsOpen ? 1 : 0;
  m_EventIconCanvasGroup->touchable = m_IsOpen;
  UpdateRedDotShow();
}

void InGameEventManager::SetRedDotShow(const std::string& eventName, bool show) {
  m_RedDotShowList[eventName] = show;
  UpdateRedDotShow();
}

void InGameEventManager::showRunning(bool is) {
  m_isRunning = is;
  UpdateRedDotShow();
}

void InGameEventManager::UpdateRedDotShow() {
  m_Running->setActive(!m_IsOpen && m_isRunning);
  m_RedDot->setActive(!m_IsOpen && std::ranges::any_of(m_RedDotShowList, [](const auto& e) { return e.second; }));
}

REGISTER_COMPONENT(InGameEventManager)
