#pragma once

#include <cstdint>

// What the smallest game and its host say to each other.
namespace coin {

enum Command : uint8_t {
  JOIN = 0,   // what a credit is worth, and the bets
  FLIP = 10,  // a bet; the answer is what it has won, or REFUSED
};
constexpr int32_t REFUSED = -1;

}  // namespace coin
