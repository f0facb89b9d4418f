#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/callback.h"

namespace eng {

struct Date {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, weekday = 0;
};  // weekday 0: Sunday
struct Clock {
  static float dt();
  static float realDt();
  static constexpr float fixedDt = 0.02f;  // inside onFixed, dt() is fixedDt
  static double now();
  static double real();
  static int64_t frame();  // seconds since the start, in game time and real time
  static int64_t ticks();
  static int64_t unixMs();
  static Date local(int64_t unixMs);  // the device's clock; ticks: local, 100 ns each
  static inline float scale = 1;
  static inline int targetFps = 60;
};
class Loop {  // each folder adds its step of the frame, so that core needs none of them
 public:
  enum Step : uint8_t { Arrivals, Input, Fixed, Tweens, Players, Layout, Draw };
  static void add(Step, Callback<void()>);
  static void frame(double realSecs);
};
namespace log {  // the client's own log fronts are thin names over write; mathematics is std::log
enum Level : uint8_t { Debug, Info, Warning, Failure };
void write(Level, std::string_view line);       // a Failure that a test did not announce fails it
inline Event<Level, std::string_view> written;  // for the console
}  // namespace log

}  // namespace eng
