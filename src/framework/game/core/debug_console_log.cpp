/*
 * Writes each message to two logs: GameLogger gets title and text apart, the engine's log gets
 * them joined. Both overloads end in toConsole.
 */
#include "framework/game/core/debug_console_log.h"

#include "app/version.h"

static void toConsole(std::string_view title, std::string_view msg, plexaMobile::LogType type,
                      const plexaMobile::LogColor& color) {
  using plexaMobile::LogType;
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) return;
  plexaMobile::GameLogger::Log(title, msg, type, color);
  // Exceptions count as failures. What is neither a failure nor a Warning goes out as Info, as do
  // all messages logged with a colour.
  const bool failure = type == LogType::Error || type == LogType::Exception;
  log::write(failure                    ? log::Failure
             : type == LogType::Warning ? log::Warning
                                        : log::Info,
             std::string(title) + std::string(msg));
}

void pX_DebugConsoleLog::Log(std::string_view title, std::string_view msg, LogType logType) {
  toConsole(title, msg, logType, {});
}
void pX_DebugConsoleLog::Log(std::string_view title, std::string_view msg, const Color& color) {
  toConsole(title, msg, LogType::Log, color);
}
