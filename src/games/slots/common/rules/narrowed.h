#pragma once

#include "games/slots/common/rules/face.h"

namespace slot {

// Of servers that send each symbol in four bytes. What can't be one becomes kNoCell, for which no reel has a picture.
inline Face narrowed(const std::vector<int32_t>& symbols) {
  Face face;
  for (const int32_t symbol : symbols) face.push_back(symbol >= 0 && symbol < kNoCell ? uint8_t(symbol) : kNoCell);
  return face;
}

}  // namespace slot
