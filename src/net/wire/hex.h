#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

// Bytes as two digits each, for tests and logs.
inline std::string hex(std::span<const uint8_t> bytes) {
  std::string out;
  for (const uint8_t b : bytes) {
    out += "0123456789abcdef"[b >> 4];
    out += "0123456789abcdef"[b & 15];
  }
  return out;
}
inline std::string hex(std::string_view bytes) {
  return hex({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
}
