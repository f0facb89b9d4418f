#pragma once

#include "engine/engine.h"

// Asks the platform when its special activity begins and ends, every half hour, and counts down to both. The lobby's
// jackpot panel shows the activity in between.
class LobbyEventPreviewTimeGet : public Component {
 public:
  static Ref<LobbyEventPreviewTimeGet> Instance() { return s_instance; }
  Callback<void()> m_actShowEventObj, m_actHideEventObj;
  bool m_bShowEventObj = false;
  void CheckEventPreviewTime();

 protected:
  void onCreate() override { s_instance = this; }
  void onStart() override;
  void onUpdate() override;  // switched off while there is nothing to count

 private:
  Routine check();
  void read(const std::string& reply);
  void SetLobbyObj();
  void EventTimeCD();
  void show(bool);

  static inline Ref<LobbyEventPreviewTimeGet> s_instance;
  int32_t m_iPreviewWaitStartTime = -1, m_iEventWaitStartTime = 0, m_iEventWaitOverTime = -1;  // seconds until then
  float m_fNowTime = 0;
};
