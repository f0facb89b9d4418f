#include "lobby/pages/operator_time.h"

#include <algorithm>
#include <chrono>

#include "app/config/game_config.h"
#include "engine/engine.h"
#include "net/morwen/date_time.h"

namespace chrono = std::chrono;

static int64_t operatorsOffset() { return int64_t(plexaslib::GameConfig_PX::GetAddUtcHours() * 3600); }

int64_t utcNow() { return Clock::unixMs() / 1000; }
int64_t operatorNow() { return utcNow() + operatorsOffset(); }

int64_t readTime(const std::string& written) {
  return (DateTime::parse(written).ticks - DateTime::of(1970, 1, 1).ticks) / DateTime::kTicksPerSecond;
}

std::string operatorDateAndTime(int64_t utc) {
  constexpr int64_t kLatest = 253'402'000'000;  // in the year 9999
  const chrono::sys_seconds time{chrono::seconds(std::clamp<int64_t>(utc, 0, kLatest) + operatorsOffset())};
  const chrono::sys_days midnight = chrono::floor<chrono::days>(time);
  const chrono::year_month_day date(midnight);
  const int64_t minutes = (time - midnight).count() / 60;
  return text::format("{0}/{1:D2}/{2:D2} {3:D2}:{4:D2}",
                      {int(date.year()), unsigned(date.month()), unsigned(date.day()), minutes / 60, minutes % 60});
}

std::string operatorDate(int64_t utc) { return operatorDateAndTime(utc).substr(0, 10); }

std::string operatorTime(int64_t utc) {
  constexpr int64_t kDay = 86400;
  return clockText(double((std::max<int64_t>(utc, 0) % kDay + operatorsOffset() + kDay) % kDay));
}

std::string operatorMoment(int64_t utc) { return operatorDate(utc) + " " + operatorTime(utc); }

std::string clockText(double secs) {
  const auto all = int64_t(std::clamp(secs, 0.0, 1e12));
  return text::format("{0:00}:{1:00}:{2:00}", {all / 3600, all / 60 % 60, all % 60});
}
