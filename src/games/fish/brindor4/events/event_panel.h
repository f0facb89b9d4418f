#pragma once

#include "games/fish/common/forts/fort_system.h"
#include "lobby/events/event_panels.h"

namespace Brindor4 {

// The lobby's window of this game's events, opened in the game, and the button with the running event's tag that opens
// it again. A game on its own has no lobby to take them from.
class EventPanel : public Component {
 public:
  // By the lobby's number, from 0.
  void SwitchEventType(int32_t setListIndex, bool InstantiateIcon);
  void Toggle(bool isOn);  // it opens by itself once for each event, when nobody plays
  void ShowPanel();
  void SwitchEvent();  // shows it, with that tab
  void SwitchRecord();
  FIELDS(EventInfoBtn, m_Forts)
  METHODS(ShowPanel, SwitchEvent, SwitchRecord)

 protected:
  void onStart() override;

 private:
  void show();
  Routine openWhenCalm();
  bool isCalm() const;

  Ref<Object> EventInfoBtn;
  Ref<fish::BD2Plus_FortSystem> m_Forts;
  Run m_opening;
  Ref<Event_BRD4LobbyCtrl> EventInfoCtrl;
  int32_t m_type = -1;
  bool m_hasIcon = false, m_isOn = false;
  static inline std::pair<int, int32_t> s_opened{-1, -1};  // by itself: visit and type
};

}  // namespace Brindor4
