#pragma once

#include "engine/engine.h"

// Reminders that the device shows while the client is away: once, daily or weekly, as the operator's list says. The
// list is read anew every half hour, and then everything is planned afresh. The player may switch them off. Stands on
// the entry object for the whole run; only phones have them.
class NotificationManager : public Component {
 public:
  static constexpr float m_iPeriod = 1800;  // seconds

  static bool IsOpen();  // as the player has chosen
  void setNotificationSwitch(bool);

 protected:
  void onStart() override;

 private:
  Routine keepPlanned();
};

// The switch for them, among the lobby's settings: the template app/notification_panel. It counts when the panel
// closes.
class NotificationSetPanel : public Component {
 public:
  void ShowSetPanel();
  void SwitchBtn();
  void SetAndClose();
  FIELDS(m_goNotificationRoot, m_imgOn, m_imgOff)
  METHODS(ShowSetPanel, SwitchBtn, SetAndClose)

 private:
  void show(bool isOn);
  Ref<Object> m_goNotificationRoot, m_imgOn, m_imgOff;
  bool m_bNowSet = false;
};
