#pragma once

#include "engine/engine.h"

// Keeps the screen from dimming. It stands on an object that outlives every scene; once pushed, the screen stays awake
// for the rest of the run.
class pX_ScreenSleepCtrl : public Component {
 public:
  static constexpr double DEF_SLEEP_TIME = 120;
  static Ref<pX_ScreenSleepCtrl> Instance() { return s_instance; }

  void PushScreenLockPrevent();
  void PopScreenLockPrevent() {}
  Routine RevertToSystemSetting();        // after two minutes the screen follows the system's setting
  Event<bool> cbOnSettingChangeCallback;  // never sleeps

 protected:
  void onCreate() override { s_instance = this; }

 private:
  static inline bool m_bNeverSleep = false;
  static inline Ref<pX_ScreenSleepCtrl> s_instance;
};
