#pragma once

#include <any>

#include "engine/engine.h"

// What goes along with a pX_AfterCall::call, and is its key. Equal ones are equal by value; a shared_ptr only to
// itself.
class pX_CallData {
 public:
  pX_CallData() = default;
  template <class T>
    requires(!std::is_same_v<T, pX_CallData>)
  pX_CallData(T value)
      : m_value(std::move(value)), m_equal([](const std::any& a, const std::any& b) {
          return std::any_cast<const T&>(a) == std::any_cast<const T&>(b);
        }) {}
  template <class T>
  const T& as() const {
    return std::any_cast<const T&>(m_value);
  }
  explicit operator bool() const { return m_value.has_value(); }
  friend bool operator==(const pX_CallData& a, const pX_CallData& b) {
    return a.m_value.type() == b.m_value.type() && (!a || a.m_equal(a.m_value, b.m_value));
  }

 private:
  std::any m_value;
  bool (*m_equal)(const std::any&, const std::any&) = nullptr;
};

// Runs callbacks later, in game time: never inside the call, and not at all once the scene has gone that was active
// when the runner was first needed.
//
//   m_wait = pX_AfterCall::Instance().callEx(1.5f, {this, &GV_Egg::Open});      m_wait.stop();  // and it never runs
class pX_AfterCall : public Component {
 public:
  using Data = pX_CallData;
  using cbFunc = Callback<void(const Data&)>;

  static pX_AfterCall& Instance();

  template <class... D>  // callEx(0.4f, {this, &Board::Show}, row, color)
  Run callEx(float waitTime, Callback<void(std::type_identity_t<D>...)> callback, D... data) {
    if constexpr (sizeof...(D) == 0)
      return start(wait(waitTime, std::move(callback)));
    else
      return start(wait(waitTime, [callback, data...] {
        if (callback) callback(data...);
      }));
  }

  // These stay in a list until they run. When several have equal data, the first delay to end runs the oldest of them.
  Run call(float waitTime, cbFunc callback, Data data = {});
  void clear();  // runs what `call` holds at once, in its order, drops all else, and removes the runner

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  struct Entry {
    cbFunc callback;
    Data data;
    bool isKeyOf(const Entry& other) const {
      return data ? data == other.data : !other.data && callback == other.callback;
    }
  };
  Routine wait(float secs, Callback<void()> callback);
  void run(const Entry&);
  std::vector<Entry> m_pending;
  static inline Ref<pX_AfterCall> s_instance;
};
