/*
 * Writes and reads a mail field by field in the layout of a C structure, with fixed-width texts
 * and padding to multiples of 4. Both methods must keep the same order and alignment, but they end
 * differently: sending writes 201 bytes of content whatever its length, while reading takes as
 * many as size announces.
 */
#include "net/records/mail.h"

namespace Va2::User::Message {

using Serialization::Stream;
using Serialization::StringType;
using WbLegacy::Protocols::ConstValue;
namespace Serializer = Serialization::Serializer;

void WbMailInfo::Serialize(Stream& out) const {
  const auto text = [&](const std::string& value, int length) {
    std::string bytes = toBytes(value, StringType::NARROW, size_t(length));
    // Fills short texts with null bytes, so the next field keeps its offset.
    bytes.resize(size_t(length));
    out.write(bytes.data(), bytes.size());
  };
  out.align(4);
  Serializer::Serialize(out, toUser);
  Serializer::Serialize(out, mailIndex);
  Serializer::Serialize(out, size);
  text(senderName, ConstValue::USER_NICKNAME_LENGTH);
  Serializer::Serialize(out, type);
  Serializer::Serialize(out, isRead);
  Serializer::Serialize(out, hasAttachment);
  text(title, ORVE_MAILTITLE_LENGTH);
  // If size ends on a multiple of 4, the texts and single bytes after it take 15 + 3 + 21 = 39
  // bytes, so createTime needs one byte of padding.
  out.align(4);
  Serializer::Serialize(out, createTime);
  text(content, ORVE_MAILCONTENT_LENGTH);
}

void WbMailInfo::Deserialize(Stream& in) {
  const auto text = [&](std::string& value, int length) {
    Serializer::readFixedText(in, value, StringType::NARROW, length);
  };
  const auto flag = [&](bool& value) {
    uint8_t byte;
    Serializer::Deserialize(in, byte);
    // A byte other than 1 counts as false.
    value = byte == 1;
  };
  in.align(4);
  Serializer::Deserialize(in, toUser);
  Serializer::Deserialize(in, mailIndex);
  Serializer::Deserialize(in, size);
  text(senderName, ConstValue::USER_NICKNAME_LENGTH);
  Serializer::Deserialize(in, type);
  flag(isRead);
  flag(hasAttachment);
  text(title, ORVE_MAILTITLE_LENGTH);
  in.align(4);
  Serializer::Deserialize(in, createTime);
  // Must come before size + 1 is used as a length; a mail of size 0 still brings one byte.
  if (size < 0) throw Serialization::SerializationException("a mail of negative length");
  text(content, size + 1);
}

}  // namespace Va2::User::Message
