#pragma once

#include <deque>
#include <map>

#include "framework/kit/runtime/job.h"

namespace kit {

// A game's own lines, with their level in front. While the upload is on each also goes to the game's log server, one
// after the other, with the data fields as headers.
class GameLog {
 public:
  static void Log(std::string_view);
  static void Warning(std::string_view);
  static void Error(std::string_view);

  static void enableHttpLog(bool);
  static void SetData(const std::string& key, const std::string& value);
  static void RemoveData(const std::string& key);
  static void Reset();  // of the data fields
};

struct LogUpload {
  PSJob pump;  // none: the upload is off
  std::deque<std::string> lines;
  std::map<std::string, std::string> data;
};

}  // namespace kit
