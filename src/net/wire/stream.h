#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "net/wire/text_form.h"

namespace Va2::Serialization {

// Bytes with a place in them that every read and write moves on. The buffer never grows: what does not fit throws.
// Reading behind `length` gives the buffer's zeros and is remembered, so that a short command can be refused.
class Stream {
 public:
  explicit Stream(size_t capacity) : m_bytes(capacity) {}
  explicit Stream(std::string_view toRead) : length(toRead.size()), m_bytes(toRead.begin(), toRead.end()) {}

  void write(const void* from, size_t count) {
    if (count > room()) throwEnd("no room left in the stream");
    std::copy_n(static_cast<const uint8_t*>(from), count, m_bytes.data() + position);
    position += count;
  }
  void read(void* to, size_t count) {
    if (count > room()) throwEnd("end of the stream");
    std::copy_n(m_bytes.data() + position, count, static_cast<uint8_t*>(to));
    pass(count);
  }
  std::string_view take(size_t count);  // at most what the buffer still holds
  void align(size_t to) { position += (to - position % to) % to; }

  size_t room() const { return position < m_bytes.size() ? m_bytes.size() - position : 0; }
  uint8_t* data() { return m_bytes.data(); }
  const uint8_t* data() const { return m_bytes.data(); }

  size_t position = 0, length = 0;
  bool underrun = false;  // something was read that nobody had written

 private:
  void pass(size_t count) {
    position += count;
    underrun |= position > length;
  }
  [[noreturn]] static void throwEnd(const char* what);
  std::vector<uint8_t> m_bytes;
};

}  // namespace Va2::Serialization
