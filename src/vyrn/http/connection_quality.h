#pragma once

#include "engine/core/json.h"

namespace Vyrn {

// How long the platform takes to answer. With several requests under way the latest start and the first end count.
struct ConnectionQuality {
  static void startRecording();
  static void endRecording();
  static void clean();

  static int getCMDcounts() { return s_count; }
  static float getCMDTotalResponsetime() { return s_total; }  // in tenths of a second
  static float getCMDAVGResponsetime() { return s_count ? s_total / float(s_count) : 0; }
  static eng::Json getCMDData();  // "network_type", "cmd_counts", "cmd_total_responsetime"

 private:
  static inline bool s_isRecording = false;
  static inline double s_started = 0;
  static inline int s_count = 0;
  static inline float s_total = 0;
};

}  // namespace Vyrn
