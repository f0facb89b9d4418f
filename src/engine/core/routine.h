#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <string>

#include "engine/core/callback.h"

namespace eng {

struct Wait;

// A coroutine that waits for frames, seconds or conditions: Component::start runs its body at once to the first wait. A
// wait ends at the first frame at which it holds, never in the one in which it began; only fixedStep() may. Parameters
// come by value, a Ref instead of a reference, and no capturing lambda is a coroutine: what they refer to may be gone
// after the wait.
class Routine {
 public:
  struct promise_type;
  Routine() = default;
  explicit Routine(std::coroutine_handle<promise_type> h) : m_frame(h) {}
  Routine(Routine&& o) noexcept : m_frame(std::exchange(o.m_frame, nullptr)) {}
  Routine& operator=(Routine&& o) noexcept {
    std::swap(m_frame, o.m_frame);
    return *this;
  }
  ~Routine() {
    if (m_frame) m_frame.destroy();
  }
  explicit operator bool() const { return bool(m_frame); }
  Wait* step();  // to the next wait; none: it has ended. What the body throws leaves here
 private:
  std::coroutine_handle<promise_type> m_frame;
};

// What a routine waits for. A driver of its own reads `kind`, and moves `child` out or passes the whole wait on.
struct Wait {
  enum Kind : uint8_t { Frame, EndOfFrame, FixedStep, Seconds, RealSeconds, Until, Child } kind = Frame;
  double secs = 0;
  Callback<bool()> ready{};
  Routine child{};
};

inline Wait frame() { return {}; }
inline Wait endOfFrame() { return {Wait::EndOfFrame}; }  // after drawing, in this frame if it has not been drawn yet
inline Wait fixedStep() { return {Wait::FixedStep}; }
inline Wait seconds(double s) { return {Wait::Seconds, s}; }  // game time: stands still at scale 0
inline Wait realSeconds(double s) { return {Wait::RealSeconds, s}; }
inline Wait until(Callback<bool()> ready) {  // asked once a frame: the question may act
  return {Wait::Until, 0, std::move(ready)};
}

// The compiler's side of a routine.
struct Routine::promise_type {
  Wait wait;
  std::exception_ptr error;
  Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }
  std::suspend_always await_transform(Wait w) {
    wait = std::move(w);
    return {};
  }
  std::suspend_always await_transform(Routine r) {
    wait = {Wait::Child, 0, {}, std::move(r)};
    return {};
  }
};

// A started routine; copies mean the same one.
class Run {
 public:
  Run() = default;
  explicit Run(uint64_t id) : m_id(id) {}
  bool running() const;
  void stop();  // on an ended or empty one: nothing
  operator Wait() const;

 private:
  uint64_t m_id = 0;
};

void post(Callback<void()>);  // from any thread; runs at the start of the next frame. Capture values, never a Ref

}  // namespace eng
