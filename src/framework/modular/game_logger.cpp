#include "framework/modular/game_logger.h"

#include <algorithm>
#include <cmath>

namespace plexaMobile {

static constexpr std::string_view kTypes[] = {"Error", "Warning", "System",  "Event",
                                              "Trace", "Log",     "Network", "Exception"};
static constexpr std::string_view kColors[] = {"#FF3300FF", "#FFFF66FF", "#CCFFCCFF", "#99FFAAFF",
                                               "#FF9933FF", "#FFFFCCFF", "#CCFFFFFF", "#FF66FFFF"};

LogColor::LogColor(const Color& c) : text("#") {
  for (const float part : {c.r, c.g, c.b}) {
    const int v = int(std::lround(std::clamp(part, 0.f, 1.f) * 255));
    text += "0123456789ABCDEF"[v / 16];
    text += "0123456789ABCDEF"[v % 16];
  }
}

void ConsoleLogHandler::LogWithColorTitle(LogType type, std::string_view title, std::string_view content,
                                          const LogColor& color) {
  const Date now = Clock::local(Clock::unixMs());
  const size_t i = std::min(size_t(type), std::size(kTypes) - 1);
  const std::string_view shade = color.text.empty() ? kColors[i] : std::string_view(color.text);
  log::write(log::Info, text::format("[{0}] <size=12><color={1}>[{2:00}:{3:00}:{4:00}] {5}</color></size>{6}",
                                     {kTypes[i], shade, now.hour, now.minute, now.second, title, content}));
}

bool Logger::IsLogTypeAllowed(LogType type) const {
  return LogEnabled && (type == LogType::Exception || type <= FilterLogType);
}
void Logger::Log(LogType type, std::string_view title, std::string_view content, const LogColor& color) {
  if (IsLogTypeAllowed(type)) LogHandler->LogWithColorTitle(type, title, content, color);
}

Logger& GameLogger::logger() {
  static ConsoleLogHandler console;
  static Logger logger(console);
  return logger;
}

}  // namespace plexaMobile
