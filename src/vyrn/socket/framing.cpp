/*
 * Frames outgoing messages and cuts received bytes back into messages. For receiving, add collects
 * the bytes and next is called until it returns false; each success takes one message off the
 * front, and an unfinished one waits for more bytes.
 */
#include "vyrn/socket/framing.h"

#include <algorithm>

#include "engine/core/text.h"

namespace Lib {

namespace {

constexpr size_t kIncomplete = std::string_view::npos;

// How many bytes so many UTF-16 units take in UTF-8.
size_t bytesOfUnits(std::string_view text, size_t units) {
  // The first byte of a character tells its size, and one of four bytes counts as two units, a
  // surrogate pair. Three units over a three-byte and a four-byte character thus give 7 bytes.
  size_t at = 0;
  while (units > 0 && at < text.size()) {
    const auto first = uint8_t(text[at]);
    const size_t size = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
    at += size;
    units -= std::min(units, size_t(size == 4 ? 2 : 1));
  }
  // The position passes the end when the last character has only some of its bytes yet.
  return units > 0 || at > text.size() ? kIncomplete : at;
}

}  // namespace

std::string Framing::frame(std::string_view message) const {
  if (m_version == SocketProtocalVersion::ver1) return std::string(message) + '\0';
  const std::string length = std::to_string(eng::text::units(message));
  // A buffer size of 1024 gives four digits, so "abc" becomes "0003abc"; a longer number would
  // shift the message.
  if (length.size() > m_lengthWidth) throw eng::Error("a message of " + length + " characters");
  return std::string(m_lengthWidth - length.size(), '0') + length + std::string(message);
}

bool Framing::next(std::string& message) {
  size_t from = 0, size = m_received.find('\0'), behind = 1;
  if (m_version == SocketProtocalVersion::ver2) {
    // At least one byte must follow the length, so the empty message "0000" comes out only once
    // more has arrived.
    if (m_received.size() <= m_lengthWidth) return false;
    const std::string length = m_received.substr(0, m_lengthWidth);
    if (!std::all_of(length.begin(), length.end(), [](char c) { return c >= '0' && c <= '9'; }))
      throw eng::Error("package format error:" + m_received);
    from = m_lengthWidth;
    size = bytesOfUnits(std::string_view(m_received).substr(from), std::stoul(length));
    behind = 0;
  }
  if (size == kIncomplete) return false;
  message = m_received.substr(from, size);
  m_received.erase(0, from + size + behind);
  return true;
}

}  // namespace Lib
