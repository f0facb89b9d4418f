#pragma once

#include <string>
#include <string_view>

// Text as the content server's lists and our notes beside them hold it: UTF-16, the low byte first.
struct PX_StringConvert {
  static std::string GetBytes(std::string_view text);
  static std::string GetString(std::string_view bytes);  // throws an Error when half a sign is left
};
