#pragma once

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace eng {

// Reaches FIELDS and METHODS wherever they stand in a class.
struct Access {
  template <class T>
  static constexpr bool record = requires(T& t, Fields& out) { t.fields(out); };
  template <class T>
  static void fields(void* o, Fields& out) {
    if constexpr (record<T>) static_cast<T*>(o)->fields(out);
  }
  template <class T>
  static void methods(void* o, Methods& out) {
    if constexpr (requires(T& t) { t.methods(out); }) static_cast<T*>(o)->methods(out);
  }
};

// All that a reader needs to know of a field's type: readers are plain functions over Fields.
struct FieldType {
  enum Kind : uint8_t { Bool, Int, Float, Text, Enum, Floats, Record, List, Link, Event };  // Floats: Vec2, Color ...
  Kind kind = Record;
  uint8_t bytes = 0;  // numbers
  bool sign = false;
  std::string_view names{};         // an enumeration's
  const FieldType* item = nullptr;  // List
  size_t (*count)(const void*) = nullptr;
  void* (*at)(void*, size_t) = nullptr;
  bool (*resize)(void*, size_t) = nullptr;
  void (*fields)(void*, Fields&) = nullptr;  // Record
  Thing* (*get)(const void*) = nullptr;
  bool (*set)(void*, Thing*) = nullptr;    // Link, a Ref: false when the class does not fit
  const std::type_info* target = nullptr;  // Link: the class it is declared for
  // Event: sends the scene's argument, else its own first.
  void (*bind)(void*, Callback<void(const Arg&)>, const Arg* fixed) = nullptr;
};

// How a type becomes a FieldType. A type of its own kind gets a specialization beside it.
template <class T>
struct Describe {
  static FieldType type() {
    if constexpr (std::is_same_v<T, bool>)
      return {.kind = FieldType::Bool, .bytes = 1};
    else if constexpr (std::is_enum_v<T>)
      return {.kind = FieldType::Enum,
              .bytes = sizeof(T),
              .sign = std::is_signed_v<std::underlying_type_t<T>>,
              .names = enumNames(T{})};
    else if constexpr (std::is_integral_v<T>)
      return {.kind = FieldType::Int, .bytes = sizeof(T), .sign = std::is_signed_v<T>};
    else if constexpr (std::is_floating_point_v<T>)
      return {.kind = FieldType::Float, .bytes = sizeof(T)};
    else if constexpr (std::is_same_v<T, std::string>)
      return {.kind = FieldType::Text};
    else {
      static_assert(Access::record<T>, "a field of this type needs FIELDS");
      return {.kind = FieldType::Record, .fields = &Access::fields<T>};
    }
  }
};
template <int N>
struct FloatsType {
  static FieldType type() { return {.kind = FieldType::Floats, .bytes = 4 * N}; }
};
template <>
struct Describe<Vec2> : FloatsType<2> {};
template <>
struct Describe<Vec3> : FloatsType<3> {};
template <>
struct Describe<Color> : FloatsType<4> {};
template <>
struct Describe<Rect> : FloatsType<4> {};
template <class T>
struct Describe<Ref<T>> {
  static FieldType type() {
    return {.kind = FieldType::Link, .get = [](const void* r) -> Thing* {
      return static_cast<const Ref<T>*>(r)->get();
    }, .set = [](void* r, Thing* t) {
      T* fits = dynamic_cast<T*>(t);
      if (fits || !t) *static_cast<Ref<T>*>(r) = fits;
      return fits || !t;
    }, .target = &typeid(T)};
  }
};
template <class L>
struct ListType {
  static FieldType type() {
    return {.kind = FieldType::List, .item = &typeOf<typename L::value_type>(), .count = [](const void* l) {
      return static_cast<const L*>(l)->size();
    }, .at = [](void* l, size_t i) -> void* { return &static_cast<L*>(l)->at(i); }, .resize = [](void* l, size_t n) {
      if constexpr (requires(L& v) { v.resize(n); }) static_cast<L*>(l)->resize(n);
      return static_cast<L*>(l)->size() == n;
    }};
  }
};
template <class T>
struct Describe<std::vector<T>> : ListType<std::vector<T>> {};
template <class T, size_t N>
struct Describe<std::array<T, N>> : ListType<std::array<T, N>> {};
template <class T>
Arg toArg(const T& v) {
  if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
    return {double(v), {}, &v};
  else if constexpr (std::is_convertible_v<T, std::string_view>)
    return {0, std::string(std::string_view(v)), &v};
  else
    return {0, {}, &v};
}
template <class... A>
struct Describe<Event<A...>> {
  static FieldType type() {
    return {.kind = FieldType::Event, .bind = [](void* e, Callback<void(const Arg&)> to, const Arg* fixed) {
      static_cast<Event<A...>*>(e)->add([to, has = fixed != nullptr, arg = fixed ? *fixed : Arg{}](A... a) {
        if constexpr (sizeof...(A) > 0)
          to(has ? arg : [](const auto& first, const auto&...) { return toArg(first); }(a...));
        else
          to(has ? arg : Arg{});
      });
    }};
  }
};
template <class T>
const FieldType& typeOf() {
  static const FieldType t = Describe<T>::type();
  return t;
}

// A registered component, state script or data asset.
struct ClassEntry {
  std::string_view name;
  const std::type_info* type;
  Thing* (*make)();
  void (*fields)(void*, Fields&);
  void (*methods)(void*, Methods&);
  static const ClassEntry& add(const ClassEntry&);
  static const ClassEntry* find(std::string_view name);
  static const ClassEntry* of(const Thing&);
};
Fields fieldsOf(Thing&);                                             // empty for a class that is not registered
Callback<void(const Arg&)> methodOf(Thing&, std::string_view name);  // none when METHODS does not list it

}  // namespace eng

// Stands in the class's source, outside every namespace. That source includes the headers of all classes that its Ref
// fields name. A class that is not registered can't stand in a scene, and its clones lose their values.
#define REGISTER_COMPONENT(...) REGISTER_AT(__COUNTER__, __VA_ARGS__)
#define REGISTER_AT(n, ...) REGISTER_AS(n, __VA_ARGS__)
#define REGISTER_AS(n, ...)                                                                                      \
  [[maybe_unused]] static const eng::ClassEntry& engClass##n =                                                   \
      eng::ClassEntry::add({#__VA_ARGS__, &typeid(__VA_ARGS__), []() -> eng::Thing* { return new __VA_ARGS__; }, \
                            &eng::Access::fields<__VA_ARGS__>, &eng::Access::methods<__VA_ARGS__>});
