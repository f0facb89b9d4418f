/*
 * The parts of the serializer that need no template: counts, texts, dates and the process-wide
 * narrow encoding. Texts go through toBytes and toText, which throw until an encoding has been
 * set, so the setter has to run before the first text is written or read.
 */
#include "net/wire/serializer.h"

#include <algorithm>
#include <bit>

namespace Va2::Serialization {

static_assert(std::endian::native == std::endian::little, "numbers are copied to the wire as they stand in memory");

// The view points into the buffer and lives no longer than the stream. The position moves by the
// full count even if less is left: asking for 10 bytes with 4 remaining gives 4 and sets underrun.
std::string_view Stream::take(size_t count) {
  const char* from = reinterpret_cast<const char*>(data()) + position;
  const size_t got = std::min(count, room());
  pass(count);
  return {from, got};
}

void Stream::throwEnd(const char* what) { throw SerializationException(what); }

namespace {
auto narrowEncoding = SerializationStringEncoding::NONE;
}

SerializationStringEncoding Serializer::stringEncoding() { return narrowEncoding; }

void Serializer::stringEncoding(SerializationStringEncoding encoding) {
  if (encoding != SerializationStringEncoding::BIG5 && encoding != SerializationStringEncoding::GB2312)
    throw SerializationException("Only big5 and gb2312 is accept for string encoding!");
  narrowEncoding = encoding;
}

// The count travels signed, so 0x8000 would come back as a negative number.
void Serializer::writeCount(Stream& out, size_t count) {
  if (count > 0x7FFF) throw SerializationException("more than a 16-bit count can say");
  Serialize(out, int16_t(count));
}

// May be negative, and the callers differ: a text throws, a list counts as empty, a ByteBlock
// takes the bits as unsigned.
int Serializer::readCount(Stream& in) {
  int16_t count;
  in.read(&count, sizeof count);
  return count;
}

// The count says bytes, for WIDE 16-bit units.
void Serializer::writeText(Stream& out, std::string_view text, StringType form) {
  const std::string bytes = toBytes(text, form);
  writeCount(out, bytes.size() / (form == StringType::WIDE ? 2 : 1));
  out.write(bytes.data(), bytes.size());
}

void Serializer::readText(Stream& in, std::string& text, StringType form) {
  const int count = readCount(in);
  if (count < 0) throw SerializationException("a text of negative length");
  text = toText(in.take(size_t(count) * (form == StringType::WIDE ? 2 : 1)), form);
}

void Serializer::writeFixedText(Stream& out, std::string_view text, StringType form, int size) {
  std::string bytes = toBytes(text, form);
  // A text may fill the field to the last byte; no closing zero is demanded.
  if (bytes.size() > size_t(size)) throw SerializationException("[SerializationException] 字串長度過長!");
  bytes.resize(size_t(size));
  out.write(bytes.data(), bytes.size());
}

void Serializer::readFixedText(Stream& in, std::string& text, StringType form, int size) {
  text = toText(in.take(size_t(size)), form);
  // Cut after decoding, since in WIDE form plain letters contain zero bytes too. Without a zero,
  // find() gives npos and the text stays whole.
  text.resize(std::min(text.size(), text.find('\0')));
}

// Seven bytes: two for the year and one for each other part. Nothing finer than a second is kept.
template <>
void Serializer::Serialize(Stream& out, const DateTime& value, StringType) {
  const eng::Date d = (value.ticks ? value : DateTime::of(1400, 1, 1)).parts();
  Serialize(out, uint16_t(d.year));
  for (const int part : {d.month, d.day, d.hour, d.minute, d.second}) Serialize(out, uint8_t(part));
}

template <>
void Serializer::Deserialize(Stream& in, DateTime& value, StringType) {
  uint16_t year;
  uint8_t part[5];
  in.read(&year, sizeof year);
  in.read(part, sizeof part);
  // Missing bytes were read as zeros, and month 0 is no date. The underrun flag is never cleared,
  // so an earlier short read also leads here.
  value = in.underrun ? DateTime() : DateTime::of(year, part[0], part[1], part[2], part[3], part[4]);  // left out: none
}

}  // namespace Va2::Serialization
