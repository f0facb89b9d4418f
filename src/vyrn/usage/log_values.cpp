// What the usage log calls the facts that it tells.
#include <algorithm>

#include "engine/service/device.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/usage/vyrn_log.h"

namespace Vyrn {

LogCodes::Network VyrnLog::GetNetwork() {
  using enum LogCodes::Network;
  const std::pair<std::string_view, LogCodes::Network> known[] = {
      {"Lan", Lan}, {"Wifi", Wifi}, {"2G", G2}, {"3G", G3}, {"4G", G4}};
  const std::string network = VyrnUtility::Network();
  for (const auto& [name, code] : known)
    if (network == name) return code;
  return Unknown;
}

LogCodes::Intervals VyrnLog::GetIntervals(int64_t totalSeconds) {
  constexpr int64_t kHour = 3600, kDay = 24 * kHour;
  constexpr int64_t kLast[] = {0,          kHour,    2 * kHour, 3 * kHour, 4 * kHour, 5 * kHour, 8 * kHour,
                               12 * kHour, 1 * kDay, 2 * kDay,  3 * kDay,  7 * kDay,  14 * kDay, 28 * kDay};
  return LogCodes::Intervals(std::ranges::lower_bound(kLast, totalSeconds) - kLast);
}

int32_t VyrnLog::GetOpenType(std::string_view fromType) {
  constexpr int32_t kTencent = 7, kDevice = 102;
  const std::pair<std::string_view, int32_t> known[] = {
      {"facebook", 1},  {"twitter", 2},       {"qeb", 6},       {"tencent", kTencent}, {"guest", 101},
      {"ios", kDevice}, {"android", kDevice}, {"win", kDevice}, {"windows", kDevice},  {"linux", kDevice}};
  if (fromType.starts_with("tencent_")) return kTencent;
  for (const auto& [name, code] : known)
    if (fromType == name) return code;
  throw VyrnException("Unknown fromType: " + std::string(fromType));
}

std::string VyrnLog::GetResolution() {
  const Vec2 screen = device().screen;
  return text::format("{0}x{1}", {int(screen.x), int(screen.y)});
}

}  // namespace Vyrn
