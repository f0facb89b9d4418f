#pragma once

#include "lobby/bars/event_preview_time.h"
#include "lobby/icons/game_icon_item.h"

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
  bool isRunning() const { return m_times->m_bShowEventObj; }
  void ShowPanel();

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
 public:
  static Ref<Event_BRD4Event> Instance() { return s_instance; }

 protected:
  void onCreate() override { s_instance = this; }
  void load(Callback<void(Ref<Object>)>) override;
  size_t tab() const override;

 private:
  static inline Ref<Event_BRD4Event> s_instance;
};

// On that game's icon, while the event runs: its sign, which opens the same panel.
class GameIconBRD4Event : public Component {
 public:
  void ShowBRD4Panel();
  FIELDS(m_item, m_BRD4EventIcon, m_BRD4EventObjList)
  METHODS(ShowBRD4Panel)

 protected:
  void onUpdate() override;

 private:
  Ref<GameIconItem> m_item;
  Ref<Object> m_BRD4EventIcon;
  std::vector<Ref<Object>> m_BRD4EventObjList;  // by the event's type
};

class Event_SlotEvent : public LobbyGameEvent {
 protected:
  void load(Callback<void(Ref<Object>)>) override;
  size_t tab() const override;
};
