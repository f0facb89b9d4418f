/*
 * Computes the reflected CRC-32 (polynomial 0xEDB88320) of a byte string with one table lookup per
 * byte.
 */
#include "framework/game/core/crc32.h"

#include <array>

static constexpr std::array<uint32_t, 256> kCrcTable = [] {
  std::array<uint32_t, 256> table{};
  for (uint32_t i = 0; i < 256; ++i) {
    uint32_t c = i;
    for (int bit = 0; bit < 8; ++bit) c = c & 1 ? 0xEDB88320u ^ (c >> 1) : c >> 1;
    table[i] = c;
  }
  return table;
}();

uint32_t Crc32::CountCrc(std::string_view bytes) {
  uint32_t crc = 0xFFFFFFFFu;
  for (const char b : bytes) crc = kCrcTable[(crc ^ uint8_t(b)) & 0xFF] ^ (crc >> 8);
  // Empty input gives 0: the start value and this inversion cancel out.
  return crc ^ 0xFFFFFFFFu;
}
