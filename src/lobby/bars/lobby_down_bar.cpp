#include "lobby/bars/lobby_down_bar.h"

#include <algorithm>

#include "engine/scene/ending.h"
#include "lobby/bars/lobby_event_manager.h"

void Lobby_DownBar::onStart() {
  LobbyEventManager::Instance().LobbyEventClose.add({this, &Lobby_DownBar::ClearIcon});
  LobbyEventManager::Instance().SetLobbyDownBarReady(true);
  scene::ending.add({this, &Lobby_DownBar::KeepEventIcon});
}

void Lobby_DownBar::onDestroy() {
  if (!LobbyEventManager::Exists()) return;
  LobbyEventManager::Instance().SetLobbyDownBarReady(false);
}

void Lobby_DownBar::AddEventIcon(const EventIcon& icon) {
  if (std::ranges::find(m_IconList, icon) == m_IconList.end()) m_IconList.push_back(icon);
  SortIcon();
}

void Lobby_DownBar::SortIcon() {
  std::erase_if(m_IconList, [](const EventIcon& i) { return !i.IconTransform; });
  std::ranges::stable_sort(m_IconList, std::greater(), &EventIcon::SortPriority);
  for (const EventIcon& i : m_IconList) {
    i.IconTransform->setParent(m_EventIconTarget, Keep::Local);
    i.IconTransform->setIndex(-1);
  }
  m_EventIconTarget->setActive(
      std::ranges::any_of(m_IconList, [](const EventIcon& i) { return i.IconTransform->activeSelf(); }));
}

void Lobby_DownBar::onLate() {
  const float scale = std::min(m_largest, m_widest / m_EventIconTarget->size().x);
  object().setScale({scale, scale, 1});
}

void Lobby_DownBar::KeepEventIcon() {
  const auto icons = m_EventIconTarget->children();
  for (size_t i = icons.size(); i-- > 1;) LobbyEventManager::Instance().MoveEventIconItemToPool(icons[i]);
  m_EventIconTarget->setActive(false);
  m_IconList.clear();
}

REGISTER_COMPONENT(Lobby_DownBar)
