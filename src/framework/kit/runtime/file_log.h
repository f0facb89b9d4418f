#pragma once

#include <string>
#include <string_view>

namespace kit {

// Lines with the time in front, in a file below the client's folder. Until it is opened they are dropped.
class PSLog {
 public:
  void Open(const std::string& path);  // starts an empty file
  bool beOpened() const { return !m_path.empty(); }
  void Log(std::string_view msg) { write(msg, ""); }
  void Warning(std::string_view msg) { write(msg, "[WARNING] "); }
  void Error(std::string_view msg) { write(msg, "[ERROR] "); }

 private:
  void write(std::string_view msg, std::string_view prefix);
  std::string m_path;
};

// The same as a page for a browser, a colour for each level. Its lines also go to the client's log, opened or not.
class HtmlLog {
 public:
  void Open(std::string path);  // an ending of the file's name becomes .html
  bool beOpened() const { return !m_path.empty(); }
  void Log(std::string_view msg);
  void Warning(std::string_view msg);
  void Error(std::string_view msg);

 private:
  void write(std::string_view msg, std::string_view prefix, std::string_view color);
  std::string m_path;
};

}  // namespace kit
