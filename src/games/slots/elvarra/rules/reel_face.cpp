#include "games/slots/elvarra/rules/reel_face.h"

#include <algorithm>
#include <span>

#include "games/slots/elvarra/rules/records.h"

namespace elvarra {

std::array<Landing, slot::kCells> landingsOf(const slot::Face& face) {
  std::array<Landing, slot::kCells> landings{};
  int scatters = 0;
  for (size_t entry = 0; entry < landings.size() && entry < face.size(); ++entry) {
    const int reel = int(entry) / slot::kRows, fewest = reel - slot::kRows + 1;
    if (face[entry] == Elvarra_Protocol::SpecialWild) landings[entry] = Landing::SpecialWild;
    if (face[entry] != Elvarra_Protocol::Scatter || scatters < fewest) continue;
    landings[entry] = Landing::Scatter;
    ++scatters;
  }
  return landings;
}

int listensFrom(const slot::Face& face) {
  int found = 0;
  for (int reel = 0; reel < slot::kReels - 1; ++reel) {
    const auto cells = std::span(face).subspan(size_t(reel) * slot::kRows, slot::kRows);
    if (std::ranges::count(cells, Elvarra_Protocol::Scatter) > 0 && ++found == 2) return reel + 1;
  }
  return -1;
}

}  // namespace elvarra
