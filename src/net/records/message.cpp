/*
 * Serializes the two records whose length varies, a friend list and a whisper, by putting a count
 * or length before the variable part. Reader and writer must align at the same points, or the
 * fields after that point shift.
 */
#include "net/records/message.h"

namespace WbLegacy::Protocols {

using Va2::Serialization::Stream;
using Va2::Serialization::StringType;
namespace Serializer = Va2::Serialization::Serializer;

void FriendList::Serialize(Stream& out) const {
  Serializer::Serialize(out, user);
  Serializer::Serialize(out, state);
  out.align(2);
  Serializer::writeCount(out, friends.size());
  for (const FriendData_PX& one : friends) {
    // Padding precedes each entry, so an empty list ends right after its count.
    out.align(4);
    Serializer::Serialize(out, one);
  }
}

void FriendList::Deserialize(Stream& in) {
  Serializer::Deserialize(in, user);
  Serializer::Deserialize(in, state);
  in.align(2);
  for (int count = Serializer::readCount(in); count > 0; --count) {
    in.align(4);
    // Appends, so entries already in friends stay in front.
    Serializer::Deserialize(in, friends.emplace_back());
  }
}

void TalkData::Serialize(Stream& out) const {
  // The limit is the largest length that fits the single size byte written before the text; 300
  // bytes are cut to 255.
  const std::string text = Va2::Serialization::toBytes(content, StringType::NARROW, 255);
  Serializer::Serialize(out, fromUser);
  out.align(4);
  Serializer::Serialize(out, toUser);
  for (const uint8_t byte : {state, type, color, uint8_t(text.size())}) Serializer::Serialize(out, byte);
  out.write(text.data(), text.size());
}

void TalkData::Deserialize(Stream& in) {
  uint8_t size;
  Serializer::Deserialize(in, fromUser);
  in.align(4);
  Serializer::Deserialize(in, toUser);
  for (uint8_t* byte : {&state, &type, &color, &size}) Serializer::Deserialize(in, *byte);
  content = toText(in.take(size), StringType::NARROW);
}

}  // namespace WbLegacy::Protocols
