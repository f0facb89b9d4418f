#pragma once

#include "engine/engine.h"

// The log of the library and of the games on it: each line has a category, which may be switched off, and a colour.
namespace plexaMobile {

enum class LogType : int32_t { Error, Warning, System, Event, Trace, Log, Network, Exception };

struct ILogHandler {
  virtual ~ILogHandler() = default;
  virtual void Log(LogType, std::string_view message) = 0;
};

struct LogColor {  // none: the category's own
  std::string text;
  LogColor() = default;
  LogColor(const char* t) : text(t) {}  // "#RRGGBB", "#RRGGBBAA" or a name
  LogColor(std::string t) : text(std::move(t)) {}
  LogColor(const Color&);  // without its alpha
};

// Writes "[System] <size=12><color=#CCFFCCFF>[08:30:00] title</color></size>content" to the client's log.
class ConsoleLogHandler : public ILogHandler {
 public:
  void Log(LogType type, std::string_view message) override { LogWithColorTitle(type, message, ""); }
  virtual void LogWithColorTitle(LogType, std::string_view title, std::string_view content, const LogColor& = {});
};

class Logger {
 public:
  LogType FilterLogType = LogType::Log;  // what stands behind it in the list is dropped, but never an Exception
  bool LogEnabled = true;
  ConsoleLogHandler* LogHandler;

  explicit Logger(ConsoleLogHandler& handler) : LogHandler(&handler) {}
  bool IsLogTypeAllowed(LogType) const;
  void Log(LogType, std::string_view title, std::string_view content = "", const LogColor& = {});
};

struct GameLogger {
  static Logger& logger();
  static void Log(std::string_view message, LogType type, const LogColor& color = {}) {
    logger().Log(type, message, "", color);
  }
  static void Log(std::string_view title, std::string_view content, LogType type, const LogColor& color = {}) {
    logger().Log(type, title, content, color);
  }
};

}  // namespace plexaMobile
