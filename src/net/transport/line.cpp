#include "net/transport/line.h"

#include <algorithm>
#include <limits>

#include "engine/core/clock.h"

using eng::Clock;

namespace {
constexpr double kNotice = 8;
double g_heardAt = std::numeric_limits<double>::infinity();  // without a connection it is never silent
double g_awaitedFrom = 0;
int64_t g_awaitedIn = 0;  // frame

bool isQuietFor(double secs) { return Clock::now() - g_heardAt > secs; }
}  // namespace

float Line::dt(double quiet) { return isQuietFor(quiet) ? 0 : Clock::dt(); }

void Line::awaited() {
  if (Clock::frame() > g_awaitedIn + 1) g_awaitedFrom = Clock::now();
  g_awaitedIn = Clock::frame();
}

bool Line::isMissed() {
  return Clock::frame() <= g_awaitedIn + 1 &&
         (isQuietFor(kSilence) || Clock::now() - std::max(g_awaitedFrom, g_heardAt) > kNotice);
}

void Line::heard() { g_heardAt = Clock::now(); }
