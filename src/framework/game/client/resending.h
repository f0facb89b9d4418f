#pragma once

#include <algorithm>

// When an unanswered request is sent again, in seconds: after 2, 5, 10, 18, 31 and 52, if anybody waits so long. Each
// pause grows by the one before it.
struct Resending {
  static double timeOf(int resend) {  // the first is 0
    constexpr double kLongestStep = 15;
    double pause = 2, step = 1, time = pause;
    for (int i = 0; i < resend; ++i) {
      const double before = pause;
      pause += step;
      step = std::min(before, kLongestStep);
      time += pause;
    }
    return time;
  }
};
