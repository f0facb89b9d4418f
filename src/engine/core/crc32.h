#pragma once

#include <cstdint>
#include <string_view>

// The check number of downloaded files, as zlib and PNG count it.
struct Crc32 {
  static uint32_t CountCrc(std::string_view bytes);
};
