/*
 * Tells the host whether to keep the screen awake, and reports the setting to listeners
 * afterwards.
 */
#include "framework/game/core/screen_sleep_ctrl.h"

#include "engine/service/device.h"

void pX_ScreenSleepCtrl::PushScreenLockPrevent() {
  // Only the first call acts: the flag is static and is not cleared again.
  if (m_bNeverSleep) return;
  stopAll();
  m_bNeverSleep = true;
  host::keepAwake(true);
  log::write(log::Info, "set Never Sleep OK!");
  cbOnSettingChangeCallback(true);
}

Routine pX_ScreenSleepCtrl::RevertToSystemSetting() {
  co_await realSeconds(DEF_SLEEP_TIME);
  host::keepAwake(false);
  log::write(log::Info, "-------------- set to System Setting OK! -----------------");
  cbOnSettingChangeCallback(m_bNeverSleep);
}

REGISTER_COMPONENT(pX_ScreenSleepCtrl)
