#pragma once

#include "engine/engine.h"
#include "lobby/bars/event_icon.h"

// The row of event icons at the bottom of the lobby, from the template "lobbyuiprefab/DownBar". LobbyEventManager hands
// it the icons.
class Lobby_DownBar : public Component {
 public:
  void AddEventIcon(const EventIcon&);
  void ClearIcon() { m_IconList.clear(); }

  Ref<Object> m_EventIconTarget;  // its first child is no icon
  float m_widest = 690;           // a longer row shrinks
  float m_largest = 1;            // the row's scale: its icons leave the names of the games above free
  FIELDS(m_EventIconTarget, m_widest, m_largest)

 protected:
  void onStart() override;
  void onLate() override;
  void onDestroy() override;

 private:
  void SortIcon();
  void KeepEventIcon();  // before the lobby goes: the icons wait elsewhere for the way back
  std::vector<EventIcon> m_IconList;
};
