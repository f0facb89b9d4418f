#pragma once

#include <compare>
#include <cstdint>
#include <string>

#include "engine/core/clock.h"
#include "engine/core/fields.h"

// A date and time of day without a zone, counted as Clock::ticks() counts: 100 ns each from 0001-01-01 00:00:00, which
// also stands for "no date".
struct DateTime {
  static constexpr int64_t kTicksPerSecond = 10'000'000;
  int64_t ticks = 0;

  static DateTime of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);  // throws if none
  // "2026-01-31 18:00:00", also with "/" or "T", and without the time or its seconds. Throws at anything else.
  static DateTime parse(const std::string&);
  eng::Date parts() const;
  auto operator<=>(const DateTime&) const = default;
  FIELDS(ticks)
};
