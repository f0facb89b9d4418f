#pragma once

#include "framework/game/core/singleton.h"
#include "framework/modular/game_logger.h"

// The games' log: to the library's logger and, by category, to the client's own. Silent in a release build.
class pX_DebugConsoleLog : public pX_Singleton<pX_DebugConsoleLog>, public plexaMobile::ILogHandler {
 public:
  using LogType = plexaMobile::LogType;
  void Log(LogType logType, std::string_view message) override { Log(message, "", logType); }
  static void Log(std::string_view title, std::string_view msg, LogType logType);
  static void Log(std::string_view title, std::string_view msg, const Color& color);
};
