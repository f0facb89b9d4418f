#pragma once

#include "engine/engine.h"

// Shows the last errors of the run on the screen, the newest first. Hidden in a release build.
class pX_DebugErrorTrace : public Component {
 public:
  Ref<Label> m_txtLogTrace;
  Ref<Button> m_btnClear;
  void clearErrLog() { m_vecErrShowLog.clear(); }
  FIELDS(m_txtLogTrace, m_btnClear)
  METHODS(clearErrLog)

 protected:
  void onCreate() override;
  void onFixed() override;

 private:
  void hear(log::Level, std::string_view line);
  std::vector<std::string> m_vecErrShowLog;  // the oldest first
};

// Puts the test console into the scene, unless this is a release build.
class IngameDebugConsoleSwitch : public Component {
 public:
  Ref<Object> m_console;
  FIELDS(m_console)

 protected:
  void onCreate() override;
};
