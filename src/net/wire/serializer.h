#pragma once

#include <algorithm>
#include <array>
#include <cstdlib>

#include "engine/core/registry.h"
#include "net/morwen/date_time.h"
#include "net/wire/stream.h"

// Records and their bytes. A record is a struct that names its fields once, in wire order, texts with their form:
//
//   struct GV_RoomInfo {
//     int32_t m_iRoomId = 0;
//     std::string m_sName;
//     std::vector<GV_Seat> m_vecSeat;
//     std::array<int8_t, 5> m_cFlags{};
//     FIELDS(m_iRoomId, wide(m_sName), m_vecSeat, m_cFlags)
//   };
//
// Numbers travel low byte first at their own width, enumerations as their underlying number, a std::vector with a
// 16-bit count, a std::array (and a list marked `sized`) without one, ByteBlock as raw bytes with their count.
namespace Va2::Serialization {

using ByteBlock = std::vector<std::byte>;

// A text's form in FIELDS; for a list of texts, the form of each. The size is for WB_FIELDS: so many bytes, filled up
// with zeros.
template <class T>
eng::Marked<T> marked(T& text, StringType form, int size) {
  return {text, -(int(form) << 16 | size)};  // below zero: the engine takes other marks for a list's length
}
template <class T>
eng::Marked<T> narrow(T& text, int size = 0) {
  return marked(text, StringType::NARROW, size);
}
template <class T>
eng::Marked<T> wide(T& text, int size = 0) {
  return marked(text, StringType::WIDE, size);
}
template <class T>
eng::Marked<T> utf8(T& text, int size = 0) {
  return marked(text, StringType::WIDE_UTF8, size);
}
template <class T>
eng::Marked<T> chars(T& text, int size = 0) {
  return marked(text, StringType::CHAR_ARRAY, size);
}

template <class T>
concept Serializable = requires(T& t, std::nullptr_t& visitor) { t.fields(visitor); };
template <class T>  // laid out as a C structure that is packed to four bytes
concept WbSerializable = Serializable<T> && T::kWbStruct;
template <class T>  // writes and reads itself
concept CustomizeSerializable = requires(T& t, const T& whole, Stream& s) {
  whole.Serialize(s);
  t.Deserialize(s);
};

// Walks FIELDS and hands each field to D::field(value, form, size).
template <class D>
struct FieldVisitor {
  template <class... F>
  void add(const char*, F&&... f) {
    (one(f), ...);
  }

 private:
  template <class T>
  void one(T& f) {
    constexpr bool text =
        std::is_same_v<T, std::string> || requires { requires std::is_same_v<typename T::value_type, std::string>; };
    static_assert(!text, "say in FIELDS how this text travels: narrow(m_sName) or wide(m_sName)");
    static_cast<D*>(this)->field(f, StringType::NONE, 0);
  }
  template <class T>
  void one(eng::Marked<T>& f) {
    const int mark = std::abs(f.mark);
    static_cast<D*>(this)->field(f.field, StringType(mark >> 16), mark & 0xFFFF);
  }
};

namespace Serializer {

SerializationStringEncoding stringEncoding();  // of NARROW texts; no text travels before it is set
void stringEncoding(SerializationStringEncoding);

void writeText(Stream&, std::string_view, StringType);
void readText(Stream&, std::string&, StringType);
void writeFixedText(Stream&, std::string_view, StringType, int size);
void readFixedText(Stream&, std::string&, StringType, int size);
void writeCount(Stream&, size_t);
int readCount(Stream&);

template <class T>
constexpr bool kNumber = std::is_arithmetic_v<T> && !(std::is_unsigned_v<T> && sizeof(T) == 8);
template <class T>
constexpr bool kList = false;
template <class T>
constexpr bool kList<std::vector<T>> = true;
template <class T>
constexpr bool kArray = false;
template <class T, size_t N>
constexpr bool kArray<std::array<T, N>> = true;

template <class T>
void Serialize(Stream&, const T&, StringType = StringType::NONE);
template <class T>
void Deserialize(Stream&, T&, StringType = StringType::NONE);

// Moves on to where the C structure would place such a value.
template <class T>
void AdjustWbAlignment(Stream& s, const T& value) {
  if constexpr (kArray<T>) {
    AdjustWbAlignment(s, typename T::value_type{});
  } else {
    constexpr bool small = (kNumber<T> || std::is_enum_v<T>) && sizeof(T) < 4;
    s.align(small ? sizeof(value) : 4);
  }
}

template <class L>
void writeItems(Stream& out, const L& items, StringType form) {
  using Item = typename L::value_type;
  if constexpr (kNumber<Item> && !std::is_same_v<Item, bool>)
    out.write(items.data(), items.size() * sizeof(Item));
  else
    for (const auto& item : items) Serialize<Item>(out, item, form);
}
template <class L>
void readItems(Stream& in, L& items, size_t count, StringType form) {
  using Item = typename L::value_type;
  if constexpr (kNumber<Item> && !std::is_same_v<Item, bool>) {
    if (count * sizeof(Item) > in.room()) throw SerializationException("end of the stream");
    if constexpr (kList<L>) items.resize(std::max(items.size(), count));
    in.read(items.data(), count * sizeof(Item));
  } else if constexpr (std::is_same_v<L, std::vector<bool>>) {
    for (size_t i = 0; i < count; ++i) {
      bool item;
      Deserialize(in, item);
      if (i == items.size()) items.push_back(item);
      items[i] = item;
    }
  } else {
    for (size_t i = 0; i < count; ++i) {
      if constexpr (kList<L>)
        if (i == items.size()) items.emplace_back();  // one by one: a false count ends with the stream
      Deserialize(in, items[i], form);
    }
  }
}

struct PackedWriter : FieldVisitor<PackedWriter> {
  Stream& out;
  explicit PackedWriter(Stream& s) : out(s) {}
  template <class T>
  void field(const T& value, StringType form, int size) {
    if constexpr (kList<T>)
      if (size) {
        if (value.size() != size_t(size)) throw SerializationException("a list of fixed length has another one");
        return writeItems(out, value, form);
      }
    Serialize(out, value, form);
  }
};
struct PackedReader : FieldVisitor<PackedReader> {
  Stream& in;
  explicit PackedReader(Stream& s) : in(s) {}
  template <class T>
  void field(T& value, StringType form, int size) {
    if constexpr (kList<T>)
      if (size) {
        value.resize(size_t(size));
        return readItems(in, value, size_t(size), form);
      }
    Deserialize(in, value, form);
  }
};
struct WbWriter : FieldVisitor<WbWriter> {
  Stream& out;
  explicit WbWriter(Stream& s) : out(s) {}
  template <class T>
  void field(const T& value, StringType form, int size) {
    static_assert(!kList<T>, "a C structure holds no list: use std::array");
    if constexpr (std::is_same_v<T, std::string>) {
      writeFixedText(out, value, form, size);
    } else if constexpr (kArray<T>) {
      for (const auto& item : value) {
        AdjustWbAlignment(out, item);
        Serialize(out, item, form);
      }
    } else {
      AdjustWbAlignment(out, value);
      Serialize(out, value, form);
    }
  }
};
struct WbReader : FieldVisitor<WbReader> {
  Stream& in;
  explicit WbReader(Stream& s) : in(s) {}
  template <class T>
  void field(T& value, StringType form, int size) {
    static_assert(!kList<T>, "a C structure holds no list: use std::array");
    if constexpr (std::is_same_v<T, std::string>) {
      readFixedText(in, value, form, size);
    } else if constexpr (kArray<T>) {
      for (auto& item : value) {
        AdjustWbAlignment(in, item);
        Deserialize(in, item, form);
      }
    } else {
      AdjustWbAlignment(in, value);
      Deserialize(in, value, form);
    }
  }
};

template <class T>
void Serialize(Stream& out, const T& value, StringType form) {
  if constexpr (std::is_same_v<T, bool>) {
    out.write(value ? "\1" : "\0", 1);
  } else if constexpr (kNumber<T> || std::is_enum_v<T>) {
    out.write(&value, sizeof value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    writeText(out, value, form);
  } else if constexpr (std::is_same_v<T, ByteBlock>) {
    writeCount(out, value.size());
    out.write(value.data(), value.size());
  } else if constexpr (kList<T>) {
    writeCount(out, value.size());
    writeItems(out, value, form);
  } else if constexpr (kArray<T>) {
    writeItems(out, value, form);
  } else if constexpr (CustomizeSerializable<T>) {
    value.Serialize(out);
  } else {
    static_assert(Serializable<T>, "no rule for this type: a record needs FIELDS");
    std::conditional_t<WbSerializable<T>, WbWriter, PackedWriter> writer(out);
    const_cast<T&>(value).fields(writer);
  }
}

template <class T>
void Deserialize(Stream& in, T& value, StringType form) {
  if constexpr (std::is_same_v<T, bool>) {
    uint8_t byte;
    in.read(&byte, 1);
    value = byte != 0;
  } else if constexpr (kNumber<T> || std::is_enum_v<T>) {
    in.read(&value, sizeof value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    readText(in, value, form);
  } else if constexpr (std::is_same_v<T, ByteBlock>) {
    const std::string_view bytes = in.take(uint16_t(readCount(in)));
    value.assign(reinterpret_cast<const std::byte*>(bytes.begin()), reinterpret_cast<const std::byte*>(bytes.end()));
  } else if constexpr (kList<T>) {
    readItems(in, value, size_t(std::max(readCount(in), 0)), form);
  } else if constexpr (kArray<T>) {
    readItems(in, value, value.size(), form);
  } else if constexpr (CustomizeSerializable<T>) {
    value.Deserialize(in);
  } else {
    static_assert(Serializable<T>, "no rule for this type: a record needs FIELDS");
    std::conditional_t<WbSerializable<T>, WbReader, PackedReader> reader(in);
    value.fields(reader);
  }
}

// Year 1, "no date", travels as 1400-01-01 and is read back as that.
template <>
void Serialize(Stream&, const DateTime&, StringType);
template <>
void Deserialize(Stream&, DateTime&, StringType);

}  // namespace Serializer
}  // namespace Va2::Serialization

template <>
struct eng::Describe<std::byte> {
  static FieldType type() { return {.kind = FieldType::Int, .bytes = 1}; }
};

using Va2::Serialization::chars;
using Va2::Serialization::narrow;
using Va2::Serialization::utf8;
using Va2::Serialization::wide;

// FIELDS of a record that the older servers read as a C structure.
#define WB_FIELDS(...)                    \
  static constexpr bool kWbStruct = true; \
  FIELDS(__VA_ARGS__)
