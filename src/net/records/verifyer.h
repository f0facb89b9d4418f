#pragma once

#include "net/wire/command.h"

namespace Morwen {

// Tells whether two values are equal down to their numbers and texts. Records are compared by what travels of them, so
// that one that was read back equals the one that was written.
class Verifyer {
 public:
  template <class T>
  static bool TestEqual(const T& input, const T& output) {
    using namespace Va2::Serialization;
    if constexpr (std::is_same_v<T, Va2::Common::Command>) {
      return input.type() == output.type() && std::ranges::equal(input.contentData(), output.contentData());
    } else if constexpr (std::is_same_v<T, Stream>) {
      return std::equal(input.data(), input.data() + input.length, output.data(), output.data() + output.length);
    } else if constexpr (Serializer::kList<T> || Serializer::kArray<T>) {
      return std::ranges::equal(input, output, [](const auto& a, const auto& b) { return TestEqual(a, b); });
    } else if constexpr (Serializable<T>) {
      Places places;
      const_cast<T&>(output).fields(places);
      Comparison comparison(places);
      const_cast<T&>(input).fields(comparison);
      return comparison.isEqual;
    } else {
      return input == output;
    }
  }

 private:
  struct Places : Va2::Serialization::FieldVisitor<Places> {
    std::vector<const void*> at;
    template <class T>
    void field(const T& value, Va2::Serialization::StringType, int) {
      at.push_back(&value);
    }
  };
  struct Comparison : Va2::Serialization::FieldVisitor<Comparison> {
    explicit Comparison(const Places& other) : next(other.at.data()) {}
    const void* const* next;
    bool isEqual = true;
    template <class T>
    void field(const T& value, Va2::Serialization::StringType, int) {
      isEqual = isEqual && TestEqual(value, *static_cast<const T*>(*next));
      ++next;
    }
  };
};

}  // namespace Morwen
