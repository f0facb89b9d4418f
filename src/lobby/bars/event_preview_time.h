#pragma once

#include "engine/engine.h"

// Asks one of the platform's pages when an event begins and ends, every half hour, and counts down to both.
class EventTimes : public Component {
 public:
  Callback<void()> m_actShowEventObj, m_actHideEventObj;
  bool m_bShowEventObj = false;  // the event runs
  void CheckEventPreviewTime();

 protected:
  struct Page {
    const char *name, *failure;
    const char* mark;   // between the numbers of its answer
    size_t firstField;  // of the three times
  };
  explicit EventTimes(Page page) : m_page(page) {}
  void onStart() override;
  void onUpdate() override;  // switched off while there is nothing to count

 private:
  Routine check();
  void read(const std::string& reply);
  void SetLobbyObj();
  void EventTimeCD();
  void show(bool);

  const Page m_page;
  int32_t m_iPreviewWaitStartTime = -1, m_iEventWaitStartTime = 0, m_iEventWaitOverTime = -1;  // seconds until then
  float m_fNowTime = 0;
};

// Of the platform's special activity, which the lobby's jackpot shows.
class LobbyEventPreviewTimeGet : public EventTimes {
 public:
  LobbyEventPreviewTimeGet() : EventTimes({"SpecialActivityEvents", "Can't get EventTime", ",", 1}) {}
  static Ref<LobbyEventPreviewTimeGet> Instance() { return s_instance; }

 protected:
  void onCreate() override { s_instance = this; }

 private:
  static inline Ref<LobbyEventPreviewTimeGet> s_instance;
};

// Gives the lobby's jackpot another frame and other digits while that activity runs.
class JpEventLobbyCtrl : public Component {
 public:
  Ref<Label> m_txtTopJp;
  Ref<Font> m_fontTopJpNor, m_fontTopJpEvent;
  Ref<Object> m_goJpNor, m_goJpEvent;
  FIELDS(m_txtTopJp, m_fontTopJpNor, m_fontTopJpEvent, m_goJpNor, m_goJpEvent)

 protected:
  void onCreate() override;

 private:
  void show(bool isEvent);
};
