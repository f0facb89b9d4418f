#pragma once

#include "backend/slots/machine.h"
#include "games/slots/common/rules/reel_records.h"

namespace backend {

// A machine's strips and a face, for records that have symbols of one byte and of four.
inline std::vector<Slot_ReelData> stripsOf(const Machine& machine) {
  std::vector<Slot_ReelData> all;
  for (const Strip& strip : machine.strips) all.push_back({{strip.begin(), strip.end()}});
  return all;
}
inline std::vector<int32_t> sent(const slot::Face& face) { return {face.begin(), face.end()}; }

}  // namespace backend
