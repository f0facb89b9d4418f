#include "net/transport/line.h"

#include <limits>

#include "engine/core/clock.h"

using eng::Clock;

static double g_heardAt = std::numeric_limits<double>::infinity();  // without a connection it is never silent
static double g_reachedAt = -std::numeric_limits<double>::infinity();
static int64_t g_missedIn = -2, g_quietIn = -2, g_doubtedIn = -2;  // frames

bool Line::isSilent(double quiet) { return Clock::now() - g_heardAt > quiet; }
void Line::miss() { g_missedIn = Clock::frame(); }
bool Line::isMissed() { return Clock::frame() <= g_missedIn + 1; }
void Line::heard() { g_heardAt = Clock::now(); }

bool Line::watch(double heardAt) {
  constexpr double kToAnswer = 7;
  const double quiet = Clock::real() - heardAt;
  if (quiet > kDoubt - kToAnswer) g_quietIn = Clock::frame();
  if (quiet <= kDoubt) return false;
  g_doubtedIn = Clock::frame();
  return g_reachedAt > heardAt + kDoubt;
}

bool Line::isQuiet() { return Clock::frame() <= g_quietIn + 1; }
bool Line::isDoubted() { return Clock::frame() <= g_doubtedIn + 1; }
void Line::reached() { g_reachedAt = Clock::real(); }
bool Line::isReached() { return Clock::real() - g_reachedAt < 2; }
