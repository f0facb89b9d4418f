#pragma once

#include <algorithm>
#include <vector>

// When an unanswered request is sent again, in seconds. Each pause grows by the one before it: as they stand here,
// after 2, 5, 10, 18, 31 and 52.
struct Resending {
  double firstPause = 2, firstStep = 1, longestStep = 15;
  double total = 60;       // and never after this
  std::vector<double> at;  // or exactly then

  double timeOf(int resend) const {  // the first is 0
    if (!at.empty()) return resend < int(at.size()) ? at[size_t(resend)] : total;
    double time = firstPause, pause = firstPause, step = firstStep;
    for (int i = 0; i < resend; ++i) {
      const double before = pause;
      pause += step;
      step = std::min(before, longestStep);
      time += pause;
    }
    return time;
  }
};
