#include "entry/download/string_convert.h"

#include "net/wire/text_form.h"

std::string PX_StringConvert::GetBytes(std::string_view text) {
  std::string bytes;
  for (const char16_t unit : Va2::Serialization::toUtf16(text)) {
    bytes += char(unit & 0xff);
    bytes += char(unit >> 8);
  }
  return bytes;
}

std::string PX_StringConvert::GetString(std::string_view bytes) {
  if (bytes.size() % 2) throw eng::Error("UTF-16 text has an odd number of bytes");
  std::u16string units;
  for (size_t i = 0; i < bytes.size(); i += 2) units += char16_t(uint8_t(bytes[i]) | uint8_t(bytes[i + 1]) << 8);
  return Va2::Serialization::toUtf8(units);
}
