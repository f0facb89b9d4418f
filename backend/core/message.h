#pragma once

#include <stdexcept>
#include <string>
#include <tuple>

#include "net/wire/serializer.h"
#include "operator.h"
#include "wire.h"

// What is inside a game's or a service's commands: numbers at their own width, lists and the game's own records, all
// as the client's serializer has them.
namespace backend {

struct Narrow {  // a text outside a record says how it travels
  std::string text;
  FIELDS(narrow(text))
};
struct Wide {
  std::string text;
  FIELDS(wide(text))
};

// bytesOf(int32_t(0), counter, settings, Wide{name}). What a Writer holds goes in as it is.
template <class... A>
std::string bytesOf(const A&... fields) {
  Va2::Serialization::Stream out(maxContent);
  [[maybe_unused]] const auto write = [&out]<class T>(const T& field) {
    static_assert(!std::is_convertible_v<T, std::string_view>, "say how the text travels: Narrow{text} or Wide{text}");
    if constexpr (std::is_same_v<T, Writer>) {
      out.write(field.bytes.data(), field.bytes.size());
    } else {
      if (!isOperator()) return Va2::Serialization::Serializer::Serialize(out, field);
      T bent = field;
      Bender{}.field("", bent, true);
      Va2::Serialization::Serializer::Serialize(out, bent);
    }
  };
  (write(fields), ...);
  return {reinterpret_cast<const char*>(out.data()), out.position};
}

template <class... A>
Frame frameOf(uint8_t type, const A&... fields) {
  return {type, bytesOf(fields...)};
}

// A client's request. Reading behind its end throws, so a host that reads first and acts then never acts on half of
// one:  const auto [counter, lineBet] = in.read<int32_t, int32_t>();
class Message {
 public:
  struct CutShort : std::runtime_error {
    CutShort() : runtime_error("cut short") {}
  };
  explicit Message(const Frame& frame) : type(frame.type), m_in(std::string_view(frame.content)) {}

  template <class T>
  T read() {
    T value{};
    try {
      Va2::Serialization::Serializer::Deserialize(m_in, value);
    } catch (const Va2::Serialization::SerializationException&) {
      throw CutShort();
    }
    if (m_in.underrun) throw CutShort();
    return value;
  }
  template <class A, class B, class... More>
  std::tuple<A, B, More...> read() {
    return {read<A>(), read<B>(), read<More>()...};
  }
  int32_t i32() { return read<int32_t>(); }
  bool isAtEnd() const { return m_in.room() == 0; }

  const uint8_t type;

 private:
  Va2::Serialization::Stream m_in;
};

}  // namespace backend
