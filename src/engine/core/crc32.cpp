#include "engine/core/crc32.h"

#include <array>

// Table k says what a byte does to the number that k more bytes follow: so eight are taken at once, as bundles are
// large.
static constexpr auto kCrcTables = [] {
  std::array<std::array<uint32_t, 256>, 8> t{};
  for (uint32_t i = 0; i < 256; ++i) {
    uint32_t c = i;
    for (int bit = 0; bit < 8; ++bit) c = c & 1 ? 0xEDB88320u ^ (c >> 1) : c >> 1;
    t[0][i] = c;
  }
  for (size_t k = 1; k < 8; ++k)
    for (size_t i = 0; i < 256; ++i) t[k][i] = t[0][t[k - 1][i] & 0xFF] ^ (t[k - 1][i] >> 8);
  return t;
}();

uint32_t Crc32::CountCrc(std::string_view bytes) {
  const auto& t = kCrcTables;
  uint32_t crc = 0xFFFFFFFFu;
  for (; bytes.size() >= 8; bytes.remove_prefix(8)) {
    const auto b = [&](int i) { return uint32_t(uint8_t(bytes[size_t(i)])); };
    crc ^= b(0) | b(1) << 8 | b(2) << 16 | b(3) << 24;
    crc = t[7][crc & 0xFF] ^ t[6][crc >> 8 & 0xFF] ^ t[5][crc >> 16 & 0xFF] ^ t[4][crc >> 24] ^ t[3][b(4)] ^
          t[2][b(5)] ^ t[1][b(6)] ^ t[0][b(7)];
  }
  for (const char b : bytes) crc = t[0][(crc ^ uint8_t(b)) & 0xFF] ^ (crc >> 8);
  return crc ^ 0xFFFFFFFFu;
}
