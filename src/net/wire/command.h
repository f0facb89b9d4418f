#pragma once

#include <span>

#include "net/wire/serializer.h"

namespace Va2::Common {

using Serialization::StringType;

// The unit of every exchange: a type byte and up to 2,056 bytes of content, written and read field by field.
//
//   Command spin(GV_Protocol::GV_U2G_MAINGAME_SPIN_REQ);
//   spin.WriteInt32(counter);
//   spin.WriteObject(bet);
//
// Reading behind the content gives zeros and marks the command as `underrun`; a handler that changes money or state
// refuses such a one.
class Command {
 public:
  static constexpr uint16_t MAX_CONTENT_LENGTH = 2056;

  template <class Type = uint8_t>  // a number or an enumerator
  explicit Command(Type type = {}) : m_type(uint8_t(type)) {}
  template <class Type, class T>
  Command(Type type, const T& value) : Command(type) {
    WriteObject(value);
  }
  template <class Type>
  Command(Type type, std::string_view text, StringType form) : Command(type) {
    WriteString(text, form);
  }
  template <class Type>  // what was written into the stream, to be read from its beginning
  Command(Type type, const Serialization::Stream& written) : Command(type) {
    WriteArray(std::span(written.data(), written.position));
    ResetContentPosition();
  }

  uint8_t type() const { return m_type; }
  uint16_t contentLength() const { return uint16_t(m_stream.length); }
  std::span<const uint8_t> contentData() const { return {m_stream.data(), m_stream.length}; }
  size_t position() const { return m_stream.position; }
  bool underrun() const { return m_stream.underrun; }
  Serialization::Stream& stream() { return m_stream; }  // for records that are read from one, as JSON is

  void WriteInt8(int8_t v) { WriteObject(v); }
  void WriteUint8(uint8_t v) { WriteObject(v); }
  void WriteInt16(int16_t v) { WriteObject(v); }
  void WriteUint16(uint16_t v) { WriteObject(v); }
  void WriteInt32(int32_t v) { WriteObject(v); }
  void WriteUint32(uint32_t v) { WriteObject(v); }
  void WriteInt64(int64_t v) { WriteObject(v); }
  void WriteFloat(float v) { WriteObject(v); }
  void WriteDouble(double v) { WriteObject(v); }
  void WriteBoolean(bool v) { WriteObject(v); }
  void WriteString(std::string_view text, StringType form);
  void WriteStringVector(const std::vector<std::string>& texts, StringType form);
  template <class T>
  void WriteObject(const T& value) {  // a record, a number, an enumerator, a list with its count
    static_assert(!std::is_convertible_v<T, std::string_view>, "WriteString says how the text travels");
    Serialization::Serializer::Serialize(m_stream, value);
    m_stream.length = m_stream.position;
  }
  template <class T>
  void WriteVector(const std::vector<T>& values) {
    WriteObject(values);
  }
  template <class L>
  void WriteArray(const L& values, StringType form = StringType::NONE) {  // without a count
    Serialization::Serializer::writeItems(m_stream, values, form);
    m_stream.length = m_stream.position;
  }

  int8_t ReadInt8() { return ReadObject<int8_t>(); }
  uint8_t ReadUint8() { return ReadObject<uint8_t>(); }
  int16_t ReadInt16() { return ReadObject<int16_t>(); }
  uint16_t ReadUint16() { return ReadObject<uint16_t>(); }
  int32_t ReadInt32() { return ReadObject<int32_t>(); }
  uint32_t ReadUint32() { return ReadObject<uint32_t>(); }
  int64_t ReadInt64() { return ReadObject<int64_t>(); }
  float ReadFloat() { return ReadObject<float>(); }
  double ReadDouble() { return ReadObject<double>(); }
  bool ReadBoolean() { return ReadObject<bool>(); }
  std::string ReadString(StringType form);
  std::vector<std::string> ReadStringVector(StringType form);
  std::vector<std::string> ReadArray(int size, StringType form);
  template <class T>
  T ReadObject() {
    T value{};
    Serialization::Serializer::Deserialize(m_stream, value);
    return value;
  }
  template <class T>
  std::vector<T> ReadVector() {
    return ReadObject<std::vector<T>>();
  }

  void ResetContentPosition() { m_stream.position = 0; }  // before reading a command that was written here
  void OffsetPosition(int offset);
  Command Clone() const;  // to be read from its beginning

  // The frame: type, 16-bit length, content. A command can so be a field of another one.
  void Serialize(Serialization::Stream&) const;
  void Deserialize(Serialization::Stream&);
  std::string Frame(bool scrambled) const;

  // What the content looks like on a scrambled connection, and back again: the transform undoes itself.
  void scramble();

 private:
  uint8_t m_type;
  Serialization::Stream m_stream{MAX_CONTENT_LENGTH};
};

}  // namespace Va2::Common
