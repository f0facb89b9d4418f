/*
 * Converts between the client's UTF-8 and the forms that text takes on the wire. UTF-16 is the
 * hub: toUtf16 and toUtf8 do the decoding and encoding, and the Big5 converter and most forms work
 * on the units between them. Malformed text is replaced rather than refused, while a missing
 * encoding or an unsupported form throws.
 */
#include "net/wire/text_form.h"

#include <vector>

#include "net/wire/serializer.h"

namespace Va2::Serialization {

std::u16string toUtf16(std::string_view text) {
  std::u16string out;
  out.reserve(text.size());
  for (size_t i = 0; i < text.size();) {
    const auto first = uint8_t(text[i++]);
    if (first < 0x80) {
      out += char16_t(first);
      continue;
    }
    const int more = first >= 0xF0 && first < 0xF5 ? 3 : first >= 0xE0 ? 2 : 1;
    // Keeps the payload of the first byte: five bits with one byte to follow, four with two, three
    // with three.
    char32_t c = first & (0x3F >> more);
    int read = 0;
    // Stops before a byte that doesn't continue the character, so that it is decoded by itself: C3
    // 41 gives U+FFFD and then "A".
    for (; read < more && i < text.size() && (text[i] & 0xC0) == 0x80; ++read) c = c << 6 | (text[i++] & 0x3F);
    // The least value that needs so many bytes. E0 80 80 decodes to 0, below 0x800, and is refused
    // as overlong.
    constexpr char32_t kLeast[] = {0, 0x80, 0x800, 0x10000};
    const bool bad =
        first < 0xC2 || first >= 0xF5 || read < more || c < kLeast[more] || c > 0x10FFFF || (c >= 0xD800 && c < 0xE000);
    if (bad)
      out += u'\uFFFD';
    else if (c < 0x10000)
      out += char16_t(c);
    else {
      // 0xD7C0 is 0xD800 less 0x10000 >> 10, which saves a subtraction: U+1F600 becomes D83D DE00.
      out += char16_t(0xD7C0 + (c >> 10));
      out += char16_t(0xDC00 | (c & 0x3FF));
    }
  }
  return out;
}

std::string toUtf8(std::u16string_view text) {
  std::string out;
  out.reserve(text.size());
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t c = text[i];
    if (c >= 0xD800 && c < 0xE000) {
      // Only a high half directly before a low one makes a pair; any other half becomes U+FFFD.
      const bool pair = c < 0xDC00 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00;
      c = pair ? 0x10000 + ((c & 0x3FF) << 10 | (text[++i] & 0x3FF)) : 0xFFFD;
    }
    if (c < 0x80) {
      out += char(c);
      continue;
    }
    const int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    // The shift leaves the length mark in the low byte: C0, E0 or F0. U+20AC gives E2 82 AC.
    out += char(0xFF00 >> (more + 1) | c >> (6 * more));
    for (int k = more - 1; k >= 0; --k) out += char(0x80 | (c >> (6 * k) & 0x3F));
  }
  return out;
}

// Looks characters up in a reverse table, built from kSigns on the first call and kept. Where a
// character stands in several places, the lowest code wins.
std::string Big5Converter::ToBig5(std::string_view text) {
  static const std::vector<uint16_t> codes = [] {
    std::vector<uint16_t> all(0x10000);
    for (int lead = 0; lead < 89; ++lead)
      for (int low = 0; low < 157; ++low) {
        // The second byte has two ranges: 0 to 62 are 40 to 7E, 63 to 156 are A1 to FE.
        const auto code = uint16_t((0xA1 + lead) << 8 | (low < 63 ? 0x40 + low : 0xA1 + low - 63));
        const bool numeral = code == 0xA2CC || code == 0xA2CE;  // 十 and 卅 have a code of their own as words
        uint16_t& place = all[kSigns[lead][low]];
        if (!place && !numeral) place = code;
      }
    // A space in kSigns marks an empty place. Without this line, real spaces would be written as
    // the code of the first such place.
    all[u' '] = 0;
    return all;
  }();
  std::string out;
  for (const char16_t unit : toUtf16(text)) {
    if (const uint16_t code = codes[unit]) {
      out += char(code >> 8);
      out += char(code);
    } else {
      out += toUtf8({&unit, 1});
    }
  }
  return out;
}

std::string Big5Converter::ToUnicode(std::string_view bytes) {
  std::u16string out;
  for (size_t i = 0; i < bytes.size(); ++i) {
    const auto lead = uint8_t(bytes[i]);
    if (lead < 0x80) {
      out += char16_t(lead);
      continue;
    }
    // A first byte with nothing behind it still yields a "?".
    if (++i == bytes.size()) {
      out += u'?';
      break;
    }
    const auto low = uint8_t(bytes[i]);
    // The reverse of the split in ToBig5: 40 is place 0, A1 is place 63, and -1 means no valid
    // second byte. Both bytes are used up even then.
    const int place = low >= 0x40 && low < 0x7F ? low - 0x40 : low >= 0xA1 && low < 0xFF ? low - 0xA1 + 63 : -1;
    const char16_t sign = lead >= 0xA1 && lead < 0xFA && place >= 0 ? kSigns[lead - 0xA1][place] : u' ';
    const int code = lead << 8 | low;
    out += code < 0x8140 ? char16_t(code) : sign == u' ' ? u'?' : sign;
  }
  return toUtf8(out);
}

std::string toBytes(std::string_view text, StringType form) {
  const auto encoding = Serializer::stringEncoding();
  if (encoding == SerializationStringEncoding::NONE) throw SerializationException("Default string encoding not set!");
  std::string out;
  switch (form) {
    case StringType::NARROW:
      if (encoding == SerializationStringEncoding::BIG5) return Big5Converter::ToBig5(text);
      break;
    case StringType::WIDE:
      for (const char16_t unit : toUtf16(text)) {
        out += char(unit);
        out += char(unit >> 8);
      }
      return out;
    case StringType::WIDE_UTF8:
      return std::string(text);
    case StringType::CHAR_ARRAY:
      // Lossy above U+00FF: U+4E2D is sent as 2D and read back as "-".
      for (const char16_t unit : toUtf16(text)) out += char(unit);
      return out;
    case StringType::NONE:
      break;
  }
  throw SerializationException("String type or encoding not support!");
}

// Drops UTF-16 units from the end and encodes again until the result fits, so no character is
// split. In WIDE_UTF8 with room for 4, two letters and a three-byte sign shrink to the 2 bytes of
// the letters.
std::string toBytes(std::string_view text, StringType form, size_t most) {
  std::string bytes = toBytes(text, form);
  if (bytes.size() <= most) return bytes;
  // No unit takes less than a byte, so more than `most` units can't fit; the extra one is what the
  // first pop_back() removes.
  for (std::u16string cut = toUtf16(text).substr(0, most + 1); bytes.size() > most;) {
    cut.pop_back();
    const bool isHalf = !cut.empty() && (cut.back() & 0xFC00) == 0xD800;
    // While the cut ends in half a pair, the old bytes stay, still too long, and the loop takes
    // that half off too.
    if (!isHalf) bytes = toBytes(toUtf8(cut), form);
  }
  return bytes;
}

std::string toText(std::string_view bytes, StringType form) {
  const auto encoding = Serializer::stringEncoding();
  if (encoding == SerializationStringEncoding::NONE) throw SerializationException("Default string encoding not set!");
  std::u16string out;
  switch (form) {
    case StringType::NARROW:
      if (encoding == SerializationStringEncoding::BIG5) return Big5Converter::ToUnicode(bytes);
      break;
    case StringType::WIDE:
      // An odd last byte is dropped. The casts keep a signed char from spreading its sign bit into
      // the other half.
      for (size_t i = 0; i + 1 < bytes.size(); i += 2) out += char16_t(uint8_t(bytes[i]) | uint8_t(bytes[i + 1]) << 8);
      return toUtf8(out);
    case StringType::WIDE_UTF8:
      // The detour through UTF-16 turns malformed bytes into U+FFFD before the client sees them.
      return toUtf8(toUtf16(bytes));
    case StringType::CHAR_ARRAY:
      for (const char c : bytes) out += char16_t(uint8_t(c));
      return toUtf8(out);
    case StringType::NONE:
      break;
  }
  throw SerializationException("String type or encoding not support!");
}

}  // namespace Va2::Serialization
