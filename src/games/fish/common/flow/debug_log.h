#pragma once

#include <deque>

#include "engine/engine.h"

namespace fish {

// The last ten lines of the log, on the label beside it; failures in red. The entry enables it for a developer.
class BD2Plus_DebugLog : public Component {
 protected:
  void onEnable() override { log::written.add({this, &BD2Plus_DebugLog::hear}); }
  void onDisable() override { log::written.remove({this, &BD2Plus_DebugLog::hear}); }

 private:
  void hear(log::Level, std::string_view line);
  std::deque<std::string> m_logList;
};

}  // namespace fish
