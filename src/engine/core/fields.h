#pragma once

#include <string_view>

#include "engine/core/callback.h"
#include "engine/core/geometry.h"

namespace eng {

struct Access;
struct FieldType;

// One member of an object that FIELDS lists, with its name and where it lies.
struct Field {
  std::string_view name;
  void* data = nullptr;
  const FieldType* type = nullptr;
  int mark = 0;
  double number() const;         // any numeric width
  void setNumber(double) const;  // whole ones truncate
};

// A field with a number that its reader understands: how long a list must be, how a wire writes it.
template <class T>
struct Marked {
  T& field;
  int mark;
};
template <class T>
Marked<T> sized(T& list, int count) {  // FIELDS(sized(m_vecReel, 5), m_fStopTime)
  return {list, count};
}

template <class T>
const FieldType& typeOf();

// One object's fields in the order of FIELDS, a base's first.
struct Fields {
  std::vector<Field> list;
  const Field* find(std::string_view name) const;
  template <class... F>
  void add(const char* names, F&&... f) {
    (one(names, f), ...);
  }
  static std::string_view next(const char*& names);  // m_vecReel out of "sized(m_vecReel, 5), ..."

 private:
  template <class T>
  void one(const char*& names, T& f) {
    list.push_back({next(names), &f, &typeOf<T>(), 0});
  }
  template <class T>
  void one(const char*& names, Marked<T>& m) {
    list.push_back({next(names), &m.field, &typeOf<T>(), m.mark});
  }
};

// A value from a scene, an event or a clip, for a method that was found by its name.
struct Arg {
  double number = 0;
  std::string text{};
  const void* object = nullptr;
};
template <class T>
T fromArg(const Arg& a) {
  if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
    return T(a.number);
  else if constexpr (std::is_convertible_v<std::string, T>)
    return T(a.text);
  else {
    if (!a.object) throwNull("argument");
    return *static_cast<const std::remove_reference_t<T>*>(a.object);
  }
}

// Looks one method of METHODS up by its name.
struct Methods {
  std::string_view wanted;
  Callback<void(const Arg&)> found{};
  template <class C, class B, class R>
  void add(std::string_view name, C* o, R (B::*m)()) {
    if (name == wanted) found = {o, [o, m](const Arg&) { (o->*m)(); }};
  }
  template <class C, class B, class R, class A>
  void add(std::string_view name, C* o, R (B::*m)(A)) {
    if (name == wanted) found = {o, [o, m](const Arg& a) { (o->*m)(fromArg<A>(a)); }};
  }
};

std::string_view nameIn(std::string_view names, int64_t value);               // of an enumerator; "" when there is none
bool valueIn(std::string_view names, std::string_view name, int64_t& value);  // the way back
template <class E>
std::string_view enumName(E e) {
  return nameIn(enumNames(e), int64_t(e));
}

}  // namespace eng

// ENUM stands inside a class, ENUM_CLASS in a namespace. Both give names to scenes, texts and logs.
//
// FIELDS lists the members that are read from outside: by scenes, clones, JSON, data sheets and wires. What code fills
// at run time stays out. METHODS lists what scenes and animations may call. Both stand among the public members, once;
// FIELDS_ON begins with a base's fields, while METHODS names the inherited ones again.
#define ENUM(Name, Width, ...)       \
  enum Name : Width { __VA_ARGS__ }; \
  friend constexpr std::string_view enumNames(Name) { return #__VA_ARGS__; }
#define ENUM_CLASS(Name, Width, ...)       \
  enum class Name : Width { __VA_ARGS__ }; \
  constexpr std::string_view enumNames(Name) { return #__VA_ARGS__; }
#define FIELDS(...)                      \
  friend struct eng::Access;             \
  template <class F>                     \
  void fields(F& eng_) {                 \
    eng_.add(#__VA_ARGS__, __VA_ARGS__); \
  }
#define FIELDS_ON(Base, ...)             \
  friend struct eng::Access;             \
  template <class F>                     \
  void fields(F& eng_) {                 \
    Base::fields(eng_);                  \
    eng_.add(#__VA_ARGS__, __VA_ARGS__); \
  }
#define METHODS(...)                                    \
  friend struct eng::Access;                            \
  template <class M>                                    \
  void methods(M& eng_) {                               \
    using Self = std::remove_pointer_t<decltype(this)>; \
    ENG_X3(ENG_ONE(__VA_ARGS__))                        \
  }
#define ENG_ONE(a, ...)         \
  eng_.add(#a, this, &Self::a); \
  __VA_OPT__(ENG_MORE ENG_NIL(__VA_ARGS__))
#define ENG_NIL ()
#define ENG_MORE() ENG_ONE
#define ENG_X3(...) ENG_X2(ENG_X2(ENG_X2(ENG_X2(__VA_ARGS__))))
#define ENG_X2(...) ENG_X1(ENG_X1(ENG_X1(ENG_X1(__VA_ARGS__))))
#define ENG_X1(...) ENG_X0(ENG_X0(ENG_X0(ENG_X0(__VA_ARGS__))))
#define ENG_X0(...) __VA_ARGS__
