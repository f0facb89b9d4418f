#pragma once

#include "lobby/events/event_data.h"

class Event_BRD4RecordRood;

// The panel of a kind of game's promotion: a picture that explains it, and a second tab. It also puts the event's tags
// into their holders. The event's type chooses title and tags.
class EventPanelCtrl : public Component {
 public:
  struct EventSet : NewEventSet {
    Ref<Object> m_prefabGameTag, m_prefabListTag;
    FIELDS_ON(NewEventSet, m_prefabGameTag, m_prefabListTag)
  };
  void ShowPanel();
  void ClosePanel();
  void SwitchEvent();
  void SwitchRecord();
  void showTag(bool);

  Ref<Object> m_goGameTag, m_goListTag;  // the holders, if it is given any: the event's icon, and beside the games' tab

  Ref<Object> m_goEventPanelRoot, m_goLoading;
  Ref<Image> m_rawPopUp;
  Ref<Button> m_btnEvent, m_btnRecord;
  Ref<Event_BRD4LabelCtrl> m_LabelCtrl;
  std::vector<EventSet> m_EventSetList;
  FIELDS(m_goEventPanelRoot, m_goLoading, m_rawPopUp, m_btnEvent, m_btnRecord, m_LabelCtrl, m_EventSetList)
  METHODS(ClosePanel, SwitchEvent, SwitchRecord)

 protected:
  virtual int32_t eventType() const = 0;  // -1: none
  virtual std::string pictureName() const = 0;
  virtual void showRecords(bool) {}
  const EventSet* eventSet() const;
  void setting();
  void forgetEvent();

 private:
  Routine loadEventPic();
  Ref<Picture> m_texture;
  Run m_corLoadEventPic;
  bool m_bSet = false;
};

// The fourth fish shooter's, from the template BRD4_Event; that game opens it, too. Its second tab lists the winners.
class Event_BRD4LobbyCtrl : public EventPanelCtrl {
 public:
  void SwitchEventType(int32_t setListIndex);
  Ref<Object> InstantiateFishTag(Ref<Object> parent) const;  // none without a parent, or without such a tag

  Ref<Event_BRD4RecordRood> m_records;
  FIELDS_ON(EventPanelCtrl, m_records)

 protected:
  int32_t eventType() const override { return BRD4_LobbyEventData::Instance().m_iEventType; }
  std::string pictureName() const override;
  void showRecords(bool) override;
};

// The slots', from the template Slot_Event.
class Event_SlotLobbyCtrl : public EventPanelCtrl {
 public:
  static inline int32_t m_iEventType = -1;  // from the version list

 protected:
  int32_t eventType() const override { return m_iEventType; }
  std::string pictureName() const override { return "Event"; }
};
