#pragma once

#include "engine/engine.h"

namespace plexaMobile {

// Major, minor, patch and build, ordered in that way.
struct GameVersion {
  std::array<uint32_t, 4> values{};

  GameVersion() = default;
  GameVersion(uint32_t major, uint32_t minor, uint32_t patch, uint32_t build) : values{major, minor, patch, build} {}
  explicit GameVersion(std::string_view text);  // "1.2.3.4"; a part that is missing or no number is 0
  std::string ToString() const;
  auto operator<=>(const GameVersion&) const = default;
};

}  // namespace plexaMobile
