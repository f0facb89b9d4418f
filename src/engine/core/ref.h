#pragma once

#include <cstddef>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace eng {

// What the engine throws, and games: the message says what was wrong. NullRef: a Ref was used that holds nothing.
struct Error : std::runtime_error {
  using runtime_error::runtime_error;
};
struct NullRef : Error {
  using Error::Error;
};
[[noreturn]] void throwNull(const char* type);
[[noreturn]] void throwRange(const char* what);

template <class A>
A idiv(A a, A b) {  // for a divisor that comes from outside
  if (b == 0) throwRange("division by zero");
  return A(a / b);
}
template <class To>
To whole(double v) {  // truncates; throws when To cannot hold it
  if (!(v > -9e15 && v < 9e15) || double(To(int64_t(v))) != double(int64_t(v))) throwRange("number does not fit");
  return To(int64_t(v));
}

// Outlives its thing, so that every Ref can see that it is over.
struct Life {
  int holders = 1;
  bool over = false;
};

// What a Ref can hold: Object, Component, Asset.
class Thing {
 public:
  Thing() = default;
  Thing(const Thing&) = delete;
  Thing& operator=(const Thing&) = delete;
  virtual ~Thing() {
    end();
    drop(m_life);
  }
  Life* life() const { return m_life; }
  void end() { m_life->over = true; }  // the engine's: from now on every Ref to it is none
  static void drop(Life* l) {
    if (l && --l->holders == 0) delete l;
  }

 private:
  Life* m_life = new Life;
};

// The way to hold an object, a component or an asset that one does not own: none once it is destroyed, and using none
// throws. Functions take a Ref, so a reference, a pointer or another Ref all fit. As a member it needs T declared only.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(U* p) : m_to(p), m_life(p ? p->Thing::life() : nullptr) {
    if (m_life) ++m_life->holders;
  }
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(U& t) : Ref(&t) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& o) : Ref(o.get()) {}
  Ref(const Ref& o) : m_to(o.m_to), m_life(o.m_life) {
    if (m_life) ++m_life->holders;
  }
  Ref& operator=(Ref o) {
    std::swap(m_to, o.m_to);
    std::swap(m_life, o.m_life);
    return *this;
  }
  ~Ref() { Thing::drop(m_life); }
  T* get() const { return m_life && !m_life->over ? m_to : nullptr; }
  T& operator*() const {
    if (T* p = get()) return *p;
    throwNull(typeid(T).name());
  }
  T* operator->() const { return &**this; }
  explicit operator bool() const { return get() != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.get() == b.get(); }

 private:
  T* m_to = nullptr;
  Life* m_life = nullptr;
};

}  // namespace eng
