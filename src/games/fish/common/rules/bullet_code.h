#pragma once

#include <cstdint>

namespace fish {

// A bullet's name on the wire is one number with the decimal digits PCCBBSSSS. Each game numbers its cannons itself.
struct BulletParts {
  int32_t player = 0, cannon = 0, bullet = 0, serial = 0;
  bool operator==(const BulletParts&) const = default;
};

struct BulletHelper {
  static constexpr int32_t Code(int32_t playerID, int32_t cannonType, int32_t bulletType, int32_t sid) {
    return playerID * 100'000'000 + cannonType * 1'000'000 + bulletType * 10'000 + sid;
  }
  static constexpr BulletParts Decode(int32_t code) {
    return {code / 100'000'000 % 10, code / 1'000'000 % 100, code / 10'000 % 100, code % 10'000};
  }
};

}  // namespace fish
