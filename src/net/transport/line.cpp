#include "net/transport/line.h"

#include <limits>

#include "engine/core/clock.h"

using eng::Clock;

static double g_heardAt = std::numeric_limits<double>::infinity();  // without a connection it is never silent
static int64_t g_missedIn = -2;                                     // frame

bool Line::isSilent(double quiet) { return Clock::now() - g_heardAt > quiet; }
void Line::miss() { g_missedIn = Clock::frame(); }
bool Line::isMissed() { return Clock::frame() <= g_missedIn + 1; }
void Line::heard() { g_heardAt = Clock::now(); }
