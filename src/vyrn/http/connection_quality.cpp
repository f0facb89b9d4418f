#include "vyrn/http/connection_quality.h"

#include "vyrn/base/vyrn_utility.h"

namespace Vyrn {

void ConnectionQuality::startRecording() {
  s_started = Clock::real();
  s_isRecording = true;
}

void ConnectionQuality::endRecording() {
  if (!std::exchange(s_isRecording, false)) return;
  ++s_count;
  s_total += float(10 * (Clock::real() - s_started));
}

void ConnectionQuality::clean() {
  s_isRecording = false;
  s_count = 0;
  s_total = 0;
}

Json ConnectionQuality::getCMDData() {
  return Json::object()
      .set("network_type", VyrnUtility::Network())
      .set("cmd_counts", s_count)
      .set("cmd_total_responsetime", double(s_total));
}

}  // namespace Vyrn
