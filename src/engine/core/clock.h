#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/callback.h"

namespace eng {

struct Date {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, weekday = 0;  // weekday 0: Sunday
};

// All time that the client sees. Game time follows `scale`; real time does not; the device's clock tells the date.
struct Clock {
  static float dt();  // this frame's share of game time; inside onFixed it is fixedDt
  static float realDt();
  static constexpr float fixedDt = 0.02f;
  static double now();  // seconds since the start, in game time
  static double real();
  static int64_t frame();
  static int64_t ticks();        // the device's local time in 100 ns since the year 1
  static int64_t steadyTicks();  // 100 ns of real time: what is waited for, however the device's clock is set meanwhile
  static int64_t unixMs();       // the device's clock
  static Date local(int64_t unixMs);
  static inline float scale = 1;
  static inline int targetFps = 60;

  // From now on the device's clock starts at this time and moves with the frames, the same in every run.
  static void simulate(int64_t unixMs, int minutesEastOfUtc);
};

// The frame. Each folder of the engine adds its step, so that core needs none of them.
class Loop {
 public:
  enum Step : uint8_t { Arrivals, Input, Fixed, Tweens, Players, Layout, Draw };
  static void add(Step, Callback<void()>);
  static void frame(double realSecs);
};

// The client's own log fronts are thin names over write; mathematics is std::log.
namespace log {
enum Level : uint8_t { Debug, Info, Warning, Failure };
void write(Level, std::string_view line);       // from any thread; a Failure that a test did not announce fails it
inline Event<Level, std::string_view> written;  // for the console; on the main thread
}  // namespace log

}  // namespace eng
