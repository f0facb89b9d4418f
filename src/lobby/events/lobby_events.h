#pragma once

#include "lobby/bars/event_preview_time.h"

class EventPanelCtrl;

struct Event_BRD4PreviewTimeGet : EventTimes {
  Event_BRD4PreviewTimeGet() : EventTimes({"Brindor4EventTime", "Can't get BRD4_EventTime", ";", 0}) {}
};
struct Event_SlotPreviewTimeGet : EventTimes {
  Event_SlotPreviewTimeGet() : EventTimes({"SlotEventTime", "Can't get Slot_EventTime", ";", 0}) {}
};

// A promotion in the lobby: while it runs, its icon stands among the events and a tag beside the tab of its games. The
// icon opens the panel, which comes from the operator's bundle.
class LobbyGameEvent : public Component {
 public:
  void SetShowTag(bool);

  Ref<EventTimes> m_times;
  Ref<Button> m_btnTag;     // holds the game tag
  Ref<Object> m_goListTag;  // is moved onto the tab
  FIELDS(m_times, m_btnTag, m_goListTag)

 protected:
  virtual void load(Callback<void(Ref<Object>)>) = 0;
  virtual size_t tab() const = 0;
  void onStart() override;
  void onDestroy() override;

 private:
  Routine placeTags();
  Ref<EventPanelCtrl> m_Ctrl;
  bool m_bShowTag = false;
};

class Event_BRD4Event : public LobbyGameEvent {
 protected:
  void load(Callback<void(Ref<Object>)>) override;
  size_t tab() const override;
};

class Event_SlotEvent : public LobbyGameEvent {
 protected:
  void load(Callback<void(Ref<Object>)>) override;
  size_t tab() const override;
};
