#include "framework/kit/runtime/file_log.h"

#include "engine/engine.h"
#include "engine/service/store.h"

namespace kit {
namespace {

constexpr std::string_view kOpenLine = "-------- OPEN LOG --------";

std::string stamped(std::string_view prefix, std::string_view msg) {
  const Date now = Clock::local(Clock::unixMs());
  return text::format("[{0:00}/{1:00}][{2:00}:{3:00}:{4:00}] {5}{6}",
                      {now.month, now.day, now.hour, now.minute, now.second, prefix, msg});
}

}  // namespace

void PSLog::Open(const std::string& path) {
  m_path = path;
  files::write(m_path, "");
  Log(kOpenLine);
}

void PSLog::write(std::string_view msg, std::string_view prefix) {
  if (beOpened()) files::append(m_path, stamped(prefix, msg) + "\n");
}

void HtmlLog::Open(std::string path) {
  if (const size_t dot = path.find('.', path.rfind('/') + 1); dot != path.npos) path.replace(dot, path.npos, ".html");
  m_path = std::move(path);
  files::write(m_path, "\n");
  write(kOpenLine, "", "black");
}

void HtmlLog::Log(std::string_view msg) {
  log::write(log::Info, msg);
  write(msg, "", "black");
}

void HtmlLog::Warning(std::string_view msg) {
  log::write(log::Warning, msg);
  write(msg, "[WARNING] ", "DarkViolet");
}

void HtmlLog::Error(std::string_view msg) {
  log::write(log::Failure, msg);
  write(msg, "[ERROR] ", "Red");
}

void HtmlLog::write(std::string_view msg, std::string_view prefix, std::string_view color) {
  if (!beOpened()) return;
  // Lines quote what servers and other players have sent: a browser must not run it.
  std::string line = text::replaced(text::replaced(stamped(prefix, msg), "&", "&amp;"), "<", "&lt;");
  if (line.find('\n') == line.npos) line = "<nobr>" + line + "</nobr>";
  files::append(m_path, text::format("<font size=\"4\" color=\"{0}\" face=\"Consolas\" > <b>{1}</b> </font><br>\n",
                                     {color, line}));
}

}  // namespace kit
