#pragma once

#include "engine/core/ref.h"

namespace Vyrn {

// The kit's own lines in the log, from any thread. What merely informs is not written.
struct VyrnDebug {
  static void LogWarning(std::string_view message);
  static void LogError(std::string_view message);
};

// The kit is used wrongly, or got something that it can't understand. No network failure: callbacks report those.
struct VyrnException : eng::Error {
  explicit VyrnException(const std::string& what) : Error("[VyrnDebug.Error] " + what) {}
};

}  // namespace Vyrn
