/*
 * Moves a command's content through one stream and turns whole commands into frames and back.
 * Reading and writing share one position, and a write sets the length to where it ended, so
 * writing in the middle cuts off what followed.
 */
#include "net/wire/command.h"

namespace Va2::Common {

using Serialization::SerializationException;
using Serialization::Stream;
namespace Serializer = Serialization::Serializer;

void Command::WriteString(std::string_view text, StringType form) {
  Serializer::writeText(m_stream, text, form);
  m_stream.length = m_stream.position;
}

void Command::WriteStringVector(const std::vector<std::string>& texts, StringType form) {
  Serializer::Serialize(m_stream, texts, form);
  m_stream.length = m_stream.position;
}

std::string Command::ReadString(StringType form) {
  std::string text;
  Serializer::readText(m_stream, text, form);
  return text;
}

std::vector<std::string> Command::ReadStringVector(StringType form) {
  std::vector<std::string> texts;
  Serializer::Deserialize(m_stream, texts, form);
  return texts;
}

std::vector<std::string> Command::ReadArray(int size, StringType form) {
  std::vector<std::string> texts;
  // A negative size counts as zero and gives an empty list.
  Serializer::readItems(m_stream, texts, size_t(std::max(size, 0)), form);
  return texts;
}

void Command::OffsetPosition(int offset) {
  // Added in 64 bits, so that no offset can overflow. The bound is the capacity and not the
  // content's length: a position behind the content is allowed.
  const int64_t to = int64_t(m_stream.position) + offset;
  if (to < 0 || to > MAX_CONTENT_LENGTH) throw SerializationException("no such position in a command");
  m_stream.position = size_t(to);
}

Command Command::Clone() const {
  Command copy = *this;
  copy.ResetContentPosition();
  return copy;
}

void Command::Serialize(Stream& out) const {
  Serializer::Serialize(out, m_type);
  Serializer::Serialize(out, contentLength());
  out.write(m_stream.data(), m_stream.length);
}

void Command::Deserialize(Stream& in) {
  uint8_t type;
  uint16_t length;
  Serializer::Deserialize(in, type);
  Serializer::Deserialize(in, length);
  if (length > MAX_CONTENT_LENGTH) throw SerializationException("a command longer than any may be");
  Stream content(MAX_CONTENT_LENGTH);
  in.read(content.data(), length);
  content.length = length;
  // A frame that ended early leaves its mark on the command read from it, not just on the outer
  // stream.
  content.underrun = in.underrun;
  // Assigned last, so that a refused length leaves the command as it was.
  m_type = type;
  m_stream = std::move(content);
}

std::string Command::Frame(bool scrambled) const {
  // Scrambling works in place, so it is done on a copy and this command stays readable.
  Command sent = *this;
  if (scrambled) sent.scramble();
  Stream out(3 + size_t(contentLength()));
  sent.Serialize(out);
  return {out.data(), out.data() + out.position};
}

void Command::scramble() {
  // Modulo 256: with type 0x88, 0x41 becomes 0x46, and 0x46 becomes 0x41 again.
  for (size_t i = 0; i < m_stream.length; ++i) m_stream.data()[i] = uint8_t(m_type - m_stream.data()[i] - 1);
}

}  // namespace Va2::Common
