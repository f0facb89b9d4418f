#include "net/morwen/date_time.h"

#include <chrono>
#include <cstdio>

namespace {
constexpr std::chrono::sys_days kFirstDay = std::chrono::year{1} / 1 / 1;
}

DateTime DateTime::of(int year, int month, int day, int hour, int minute, int second) {
  const std::chrono::year_month_day date{std::chrono::year{year}, std::chrono::month(unsigned(month)),
                                         std::chrono::day(unsigned(day))};
  const auto within = [](int n, int end) { return n >= 0 && n < end; };
  if (year < 1 || year > 9999 || !date.ok() || !within(hour, 24) || !within(minute, 60) || !within(second, 60))
    throw eng::Error("no such date and time");
  const int64_t days = (std::chrono::sys_days(date) - kFirstDay).count();
  return {(((days * 24 + hour) * 60 + minute) * 60 + second) * kTicksPerSecond};
}

DateTime DateTime::parse(const std::string& text) {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
  const int parts = std::sscanf(text.c_str(), "%4d%*1[-/]%2d%*1[-/]%2d%*1[ T]%2d:%2d:%2d", &year, &month, &day, &hour,
                                &minute, &second);
  if (parts < 3 || parts == 4) throw eng::Error("'" + text + "' is no time");
  return of(year, month, day, hour, minute, second);
}

eng::Date DateTime::parts() const {
  const int64_t seconds = ticks / kTicksPerSecond;
  const std::chrono::sys_days day = kFirstDay + std::chrono::days(seconds / 86400);
  const std::chrono::year_month_day date = day;
  const int rest = int(seconds % 86400);
  return {int(date.year()),
          int(unsigned(date.month())),
          int(unsigned(date.day())),
          rest / 3600,
          rest / 60 % 60,
          rest % 60,
          int(std::chrono::weekday(day).c_encoding())};
}
