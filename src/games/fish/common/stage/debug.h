#pragma once

#include "engine/core/text.h"

namespace Utility {

// The shooters' log: coloured lines to the engine's log, the testers' console and the log file. Silent until a game's
// entry switches it on; the mode chooses the colour.
struct Debug {
  enum ENUM_LOG_MODE { NONE, WARNING, ERROR, SYSTEM, NETWORK, LOG_1, LOG_2, LOG_3 };
  static inline bool isActive = false;
  static inline uint32_t silent = 0;  // the modes that a tester has switched off, a bit each
  static inline int fontSize = 14;
  static inline std::string gameName;

  static void Log(std::string_view message, ENUM_LOG_MODE mode);
  static void Log(std::initializer_list<eng::text::Value> messages);  // each followed by a blank
  template <class... A>
  static void Log(ENUM_LOG_MODE mode, std::string_view pattern, const A&... values) {
    if (isActive) Log(eng::text::format(pattern, {values...}), mode);
  }
};

}  // namespace Utility

namespace fish {

using Utility::Debug;

// The log as a file on the device, for a developer who switches it on.
struct LogWriter {
  static inline bool isActive = false;
  static constexpr const char* debug_log_path = "debug_log.txt";
  static void CreateLogFile();
  static void WriteLog(std::string_view log);
};

}  // namespace fish
