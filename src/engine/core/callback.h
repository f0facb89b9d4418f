#pragma once

#include <algorithm>
#include <cstring>
#include <vector>

#include "engine/core/ref.h"

namespace eng {

// What all callbacks share, whatever they send: whose call it is, and whether two are the same.
struct CallbackBody {
  int holders = 1;
  bool guarded = false;
  Ref<Thing> owner;
  const void* object = nullptr;
  const std::type_info *type = nullptr, *kind = nullptr;
  unsigned char method[16] = {};
  virtual ~CallbackBody() = default;
  bool same(const CallbackBody& o) const {
    return kind && o.kind && *kind == *o.kind && object == o.object && !std::memcmp(method, o.method, 16);
  }
};

// One call, as a function value, but it can be compared: {this, &Board::onSpin} equals any other pair of the same
// object and method, a lambda equals its own copies only. It may take fewer arguments than are sent. Once its object is
// destroyed it does nothing: write {this, [this] { ... }}, never a bare lambda that uses `this`.
template <class Sig>
class Callback;
template <class R, class... A>
class Callback<R(A...)> {
  struct Body : CallbackBody {
    virtual R call(A... a) = 0;
  };
  template <class T, class F>
  struct Bound final : Body {
    T* o;
    F f;
    Bound(T* object, F what) : o(object), f(std::move(what)) {}
    R call(A... a) override {
      if constexpr (std::is_member_function_pointer_v<F>) {
        if constexpr (std::is_invocable_v<F, T*, A...>)
          return R((o->*f)(a...));
        else
          return R((o->*f)());
      } else if constexpr (std::is_invocable_v<F&, A...>)
        return R(f(a...));
      else
        return R(f());
    }
  };

 public:
  Callback() = default;
  Callback(std::nullptr_t) {}
  template <class F>
    requires((std::is_invocable_v<F&, A...> || std::is_invocable_v<F&>) && !std::is_same_v<F, Callback>)
  Callback(F what) : m_body(new Bound<void, F>(nullptr, std::move(what))) {}
  template <class T, class B, class Q>
  Callback(T* object, Q (B::*method)(A...)) {
    bind(object, method);
  }
  template <class T, class F>
  Callback(T* object, F what) {
    bind(object, std::move(what));
  }
  Callback(const Callback& o) : m_body(o.m_body) {
    if (m_body) ++m_body->holders;
  }
  Callback(Callback&& o) noexcept : m_body(std::exchange(o.m_body, nullptr)) {}  // so that post() leaves nothing behind
  Callback& operator=(Callback o) {
    std::swap(m_body, o.m_body);
    return *this;
  }
  ~Callback() {
    if (m_body && --m_body->holders == 0) delete m_body;
  }
  explicit operator bool() const { return m_body; }
  R operator()(A... a) const {  // may be replaced or destroyed while it runs
    const Callback keep = *this;
    if (!m_body) throwNull("Callback");
    return isOver() ? R() : keep.m_body->call(a...);
  }
  bool isOver() const { return m_body->guarded && !m_body->owner; }  // its object is destroyed
  const std::type_info* ownerType() const { return m_body ? m_body->type : nullptr; }
  friend bool operator==(const Callback& a, const Callback& b) {
    return a.m_body == b.m_body || (a.m_body && b.m_body && a.m_body->same(*b.m_body));
  }

 private:
  template <class T, class F>
  void bind(T* object, F what) {
    m_body = new Bound<T, F>(object, what);
    m_body->object = object;
    if constexpr (std::is_base_of_v<Thing, T>) {
      m_body->owner = object;
      m_body->guarded = true;
    }
    if constexpr (std::is_member_function_pointer_v<F>) {
      m_body->type = &typeid(T);
      m_body->kind = &typeid(F);
      std::memcpy(m_body->method, &what, sizeof what);
    }
  }
  Body* m_body = nullptr;
};

// A list of calls: Event<int> scored; scored.add({this, &Board::onScore}); scored(5). It calls the list as it was when
// it began, so handlers may add, remove and destroy; one removed meanwhile may still be called once. What a handler
// throws ends the walk and goes to whoever raised the event. An answer travels in a reference: Event<int, bool&>.
template <class... A>
class Event {
 public:
  using Handler = Callback<void(A...)>;
  void add(Handler h) {  // added twice, called twice. Whoever is destroyed need not remove himself
    if (m_list.size() == m_list.capacity()) std::erase_if(m_list, [](const Handler& old) { return old.isOver(); });
    if (h) m_list.push_back(std::move(h));
  }
  void remove(const Handler& h) {
    for (size_t i = m_list.size(); i-- > 0;)
      if (m_list[i] == h) {
        m_list.erase(m_list.begin() + long(i));
        return;
      }
  }
  void set(Handler h) {
    m_list.clear();
    add(std::move(h));
  }
  void clear() { m_list.clear(); }
  std::vector<Handler>& handlers() { return m_list; }  // to count or sort
  explicit operator bool() const { return !std::ranges::all_of(m_list, &Handler::isOver); }
  void operator()(A... a) const {
    const auto now = m_list;
    for (const Handler& h : now) h(a...);
  }

 private:
  std::vector<Handler> m_list;
};

}  // namespace eng
