#pragma once

#include <array>

#include "games/slots/common/rules/face.h"

// What a face of Elvarra's does to the player while its reels stop.
namespace elvarra {

enum class Landing : uint8_t { None, SpecialWild, Scatter };
std::array<Landing, slot::kCells> landingsOf(const slot::Face&);  // a scatter's only while there may still be three
int listensFrom(const slot::Face&);  // the first reel that keeps the player waiting for the third scatter; -1: none

}  // namespace elvarra
