#pragma once

#include <cstdint>
#include <iterator>
#include <optional>
#include <string>
#include <string_view>

namespace backend {

// The bytes of the three game links, written for the backend alone. The client has a codec of its own and both are held
// to the same fixed frames, so a fault on one side cannot cancel out the other.
struct Frame {
  uint8_t type = 0;
  std::string content{};
  bool operator==(const Frame&) const = default;
};
constexpr size_t maxContent = 2056;

std::string pack(const Frame&);                // header and scrambled content; throws when the content is too long
std::optional<Frame> unpack(std::string& in);  // takes one whole frame off the front; throws on a length no frame has
std::string scramble(uint8_t type, std::string_view content);  // its own inverse

std::string utf16(std::string_view utf8);  // little-endian, no mark
std::string utf8(std::string_view utf16);

// Fields in order, little-endian, nothing between them.
class Writer {
 public:
  Writer& u8(uint64_t v) { return number(v, 1); }
  Writer& u16(uint64_t v) { return number(v, 2); }
  Writer& u32(uint64_t v) { return number(v, 4); }
  Writer& narrow(std::string_view text);                // 16-bit count, ASCII
  Writer& wide(std::string_view text);                  // 16-bit count of units, UTF-16
  Writer& fixed(std::string_view text, size_t length);  // padded with zeros; throws when it does not fit
  Writer& noDate();                                     // 1400-01-01
  Writer& raw(std::string_view bytes);
  template <class List, class Each>
  Writer& list(const List& items, Each each) {
    u16(std::size(items));
    for (const auto& item : items) each(*this, item);
    return *this;
  }
  template <class List>
  Writer& ints(const List& items) {
    return list(items, [](Writer& w, auto v) { w.u32(v); });
  }

  std::string bytes;

 private:
  Writer& number(uint64_t v, int width);
};

// Reads past the end give zeros and leave `isShort`.
class Reader {
 public:
  explicit Reader(std::string_view bytes) : m_rest(bytes) {}
  uint8_t u8() { return uint8_t(number(1)); }
  uint16_t u16() { return uint16_t(number(2)); }
  uint32_t u32() { return uint32_t(number(4)); }
  int32_t i32() { return int32_t(number(4)); }
  std::string narrow() { return raw(u16()); }
  std::string wide() { return utf8(raw(size_t(u16()) * 2)); }
  std::string fixed(size_t length);
  std::string raw(size_t length);
  std::string_view rest() const { return m_rest; }

  bool isShort = false;

 private:
  uint64_t number(int width);

  std::string_view m_rest;
};

// A game's or a service's command inside one of the base link's.
struct Wrapped {
  uint32_t index = 0;
  Frame inner;

  static Wrapped read(std::string_view content);
  std::string write() const;
};

// What both sides of every link show each other first. `permission` holds the minor version on the way in and the
// verdict on the way out.
struct LoginRecord {
  static constexpr uint16_t protocol = 17;

  uint16_t version = protocol;
  std::string user, password;
  uint32_t index = 0, key = 0;
  uint8_t clientId = 0, permission = 0;

  static LoginRecord read(Reader&);
  std::string write() const;
};

}  // namespace backend
