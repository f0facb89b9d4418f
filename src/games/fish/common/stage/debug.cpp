/*
 * Sends a message to the engine's log, the debug console and a log file, each stamped with the
 * time of day.
 */
#include "games/fish/common/stage/debug.h"

#include "engine/engine.h"
#include "engine/service/store.h"
#include "framework/game/core/debug_console_log.h"

namespace {

std::string timeOfDay() {
  const Date now = Clock::local(Clock::unixMs());
  return text::format("{0:D2}:{1:D2}:{2:D2}", {now.hour, now.minute, now.second});
}

}  // namespace

void Utility::Debug::Log(std::string_view message, ENUM_LOG_MODE mode) {
  static constexpr const char* logColors[] = {"#FFFFCC", "#FFFF00", "#FF0000", "#66FF33",
                                              "#66FFFF", "#FF6600", "#9966FF", "#FF00FF"};
  // Bit n of silent mutes mode n: a value of 5 mutes modes 0 and 2. A muted message reaches none
  // of the three outputs.
  if (!isActive || (silent >> mode & 1) != 0) return;
  const std::string time = timeOfDay();
  log::write(log::Info, text::format("<b><size={0}><color={1}>[{4}][{2}] {3}</color></size></b>",
                                     {fontSize, logColors[mode], time, message, gameName}));
  pX_DebugConsoleLog::Log(text::format("[{0}] {1}", {time, message}), "", pX_DebugConsoleLog::LogType::Warning);
  fish::LogWriter::WriteLog(message);
}

void Utility::Debug::Log(std::initializer_list<text::Value> messages) {
  // Tested here too, so that nothing is joined while logging is off. Each value is followed by a
  // space, the last one included.
  if (!isActive) return;
  std::string line;
  for (const text::Value& message : messages) line += text::format("{0} ", {message});
  Log(line, NONE);
}

void fish::LogWriter::CreateLogFile() {
  const Date today = Clock::local(Clock::unixMs());
  files::keep(debug_log_path,
              text::format("debug log file created: {0}/{1}/{2}\n\n", {today.month, today.day, today.year}));
}

void fish::LogWriter::WriteLog(std::string_view log) {
  if (!isActive) return;
  // Tested at each write, so a file that is deleted while the game runs starts again with its
  // dated heading.
  if (!files::has(debug_log_path)) CreateLogFile();
  files::append(debug_log_path, text::format("[{0}]\t\t{1}\n", {timeOfDay(), log}));
}
