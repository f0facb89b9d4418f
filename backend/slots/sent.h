#pragma once

#include "backend/slots/machine.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/common/rules/reel_records.h"

// A machine's strips and faces as records have them.
namespace backend {

inline std::vector<Slot_ReelData> stripsOf(const Machine& machine) {
  std::vector<Slot_ReelData> all;
  for (const Strip& strip : machine.strips) all.push_back({{strip.begin(), strip.end()}});
  return all;
}
inline std::vector<Slot_ReelData> stripsFromBelow(const Machine& machine) {
  std::vector<Slot_ReelData> all;
  for (const Strip& strip : machine.strips) all.push_back({{strip.rbegin(), strip.rend()}});
  return all;
}

inline slot::Face flat(const Face& face) {  // reel by reel
  slot::Face cells;
  for (const std::vector<int>& reel : face) cells.insert(cells.end(), reel.begin(), reel.end());
  return cells;
}
inline std::vector<int32_t> sent(const slot::Face& face) { return {face.begin(), face.end()}; }  // in four bytes each

}  // namespace backend
