#include "framework/modular/resource/game_version.h"

#include <charconv>

#include "engine/assets/value.h"

namespace plexaMobile {

GameVersion::GameVersion(std::string_view text) {
  const auto parts = split(text, '.');
  for (size_t i = 0; i < std::min(parts.size(), values.size()); ++i) {
    const char* end = parts[i].data() + parts[i].size();
    if (std::from_chars(parts[i].data(), end, values[i]).ptr != end) values[i] = 0;
  }
}

std::string GameVersion::ToString() const {
  return text::format("{0}.{1}.{2}.{3}", {values[0], values[1], values[2], values[3]});
}

}  // namespace plexaMobile
