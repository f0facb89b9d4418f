/*
 * Turns frames and their fields into bytes and back. A frame is a type byte, a 16-bit length and
 * the scrambled content; unpack takes such frames off the front of a buffer that the caller keeps
 * filling. Writer and Reader handle the single fields, low byte first, and Wrapped and LoginRecord
 * are fixed layouts built from them, so each read must follow the order of its write.
 */
#include "wire.h"

#include <stdexcept>

namespace backend {

std::string scramble(uint8_t type, std::string_view content) {
  std::string out(content);
  // Works modulo 256: with type 2 a byte 0 becomes 2 - 0 - 1 = 1, and that 1 becomes 2 - 1 - 1 = 0
  // again.
  for (char& c : out) c = char(type - uint8_t(c) - 1);
  return out;
}

std::string pack(const Frame& frame) {
  // Checked first because u16 would silently drop the high bits of a longer size.
  if (frame.content.size() > maxContent) throw std::length_error("a frame of " + std::to_string(frame.content.size()));
  return Writer().u8(frame.type).u16(frame.content.size()).raw(scramble(frame.type, frame.content)).bytes;
}

// An incomplete frame leaves the buffer untouched, so the caller can append more and try again.
std::optional<Frame> unpack(std::string& in) {
  if (in.size() < 3) return {};
  Reader header(in);
  const uint8_t type = header.u8();
  const size_t length = header.u16();
  // The header alone decides, before any content has come. The bytes stay in the buffer, so
  // another call throws again.
  if (length > maxContent) throw std::length_error("a frame that announces " + std::to_string(length));
  if (in.size() < 3 + length) return {};
  Frame frame{type, scramble(type, std::string_view(in).substr(3, length))};
  in.erase(0, 3 + length);
  return frame;
}

std::string utf16(std::string_view text) {
  Writer out;
  for (size_t i = 0; i < text.size();) {
    const auto lead = uint8_t(text[i++]);
    const int more = lead < 0x80 ? 0 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
    // The mask keeps the data bits of the lead byte: 0x1f, 0x0f or 0x07 for one, two or three more
    // bytes. For £, c2 a3, that leaves 2, and 2 << 6 | 0x23 is 0xa3.
    uint32_t sign = more ? lead & (0x3f >> more) : lead;
    for (int k = 0; k < more && i < text.size(); ++k) sign = sign << 6 | (uint8_t(text[i++]) & 0x3f);
    if (sign < 0x10000) {
      out.u16(sign);
    } else {
      // Signs beyond 16 bits take two units: 0x1f600 less 0x10000 is 0xf600, which splits into
      // d83d and de00.
      out.u16(0xd800 + ((sign - 0x10000) >> 10)).u16(0xdc00 + ((sign - 0x10000) & 0x3ff));
    }
  }
  return out.bytes;
}

std::string utf8(std::string_view units) {
  std::string out;
  Reader in(units);
  while (in.rest().size() >= 2) {
    uint32_t sign = in.u16();
    if (sign >= 0xd800 && sign < 0xdc00) sign = 0x10000 + ((sign - 0xd800) << 10) + (in.u16() - 0xdc00);
    const int more = sign < 0x80 ? 0 : sign < 0x800 ? 1 : sign < 0x10000 ? 2 : 3;
    // The low byte of the shifted 0xff00 is the lead mark: 0xc0, 0xe0 or 0xf0 for one, two or
    // three bytes to follow.
    out += more ? char(0xff00 >> (more + 1) | sign >> (6 * more)) : char(sign);
    for (int k = more - 1; k >= 0; --k) out += char(0x80 | ((sign >> (6 * k)) & 0x3f));
  }
  return out;
}

Writer& Writer::number(uint64_t v, int width) {
  for (int i = 0; i < width; ++i) bytes += char(v >> (8 * i));
  return *this;
}

Writer& Writer::narrow(std::string_view text) { return u16(text.size()).raw(text); }

Writer& Writer::wide(std::string_view text) {
  const std::string units = utf16(text);
  return u16(units.size() / 2).raw(units);
}

Writer& Writer::fixed(std::string_view text, size_t length) {
  if (text.size() > length) throw std::length_error("text too long for its field: " + std::string(text));
  bytes.append(text).append(length - text.size(), '\0');
  return *this;
}

Writer& Writer::noDate() { return u16(1400).u8(1).u8(1).u8(0).u8(0).u8(0); }

Writer& Writer::raw(std::string_view more) {
  bytes.append(more);
  return *this;
}

uint64_t Reader::number(int width) {
  uint64_t v = 0;
  const std::string taken = raw(width);
  for (size_t i = 0; i < taken.size(); ++i) v |= uint64_t(uint8_t(taken[i])) << (8 * i);
  return v;
}

// A short read hands out what is left; number then takes the absent high bytes as zeros.
std::string Reader::raw(size_t length) {
  if (length > m_rest.size()) isShort = true;
  std::string taken(m_rest.substr(0, length));
  m_rest.remove_prefix(taken.size());
  return taken;
}

std::string Reader::fixed(size_t length) {
  std::string text = raw(length);
  text.resize(std::min(text.size(), text.find('\0')));
  return text;
}

Wrapped Wrapped::read(std::string_view content) {
  Reader in(content);
  Wrapped out;
  out.index = in.u32();
  out.inner.type = in.u8();
  out.inner.content = in.raw(in.u16());
  return out;
}

std::string Wrapped::write() const {
  return Writer().u32(index).u8(inner.type).u16(inner.content.size()).raw(inner.content).bytes;
}

LoginRecord LoginRecord::read(Reader& in) {
  LoginRecord r;
  r.version = in.u16();
  r.user = in.fixed(21);
  r.password = in.fixed(15);
  // Two bytes that write fills with zeros; skipping them keeps index and key in place within the
  // 50 bytes.
  in.u16();
  r.index = in.u32();
  r.key = in.u32();
  r.clientId = in.u8();
  r.permission = in.u8();
  return r;
}

std::string LoginRecord::write() const {
  return Writer()
      .u16(version)
      .fixed(user, 21)
      .fixed(password, 15)
      .u16(0)
      .u32(index)
      .u32(key)
      .u8(clientId)
      .u8(permission)
      .bytes;
}

}  // namespace backend
