#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/ref.h"

// Text on the wire. Inside the client all text is UTF-8; every field and every call names the form it travels in.
namespace Va2::Serialization {

struct SerializationException : eng::Error {
  using Error::Error;
};

enum class StringType : int32_t {
  NONE,
  NARROW,  // the process-wide narrow encoding
  WIDE,    // UTF-16, low byte first
  WIDE_UTF8,
  CHAR_ARRAY,  // a byte for each UTF-16 unit, its low half
};

enum class SerializationStringEncoding : int32_t { NONE = 0, GB2312 = 936, BIG5 = 950, UNICODE = 1200, UTF8 = 65001 };

std::string toBytes(std::string_view text, StringType form);
std::string toBytes(std::string_view text, StringType form, size_t most);  // of as many characters as fit
std::string toText(std::string_view bytes, StringType form);

std::u16string toUtf16(std::string_view text);  // what is no text becomes U+FFFD
std::string toUtf8(std::u16string_view text);

// Code page 950. A character that it lacks is written in UTF-8; bytes that mean nothing are read as "?".
class Big5Converter {
 public:
  static std::string ToBig5(std::string_view text);
  static std::string ToUnicode(std::string_view bytes);

 private:
  static const char16_t* const kSigns[89];  // by first byte from A1; 157 second bytes each
};

}  // namespace Va2::Serialization
