#pragma once

#include <deque>

#include "engine/engine.h"

namespace plexaMobile::Utils {

// States that change only at their owner's tick: anybody may ask for one at any time, and each Update() makes the
// oldest change that was asked for, also to the state that it is in. It begins in state 0, which is never entered.
template <class T>
class FSMLite {
 public:
  Event<T> StateEnter, StateExit;

  T State() const { return m_state; }
  void GoToState(T state) { _queue.push_back(state); }
  void Update() {
    if (_queue.empty()) return;
    StateExit(m_state);
    if (_queue.empty()) return;  // a handler has made the change itself
    m_state = _queue.front();
    _queue.pop_front();
    StateEnter(m_state);
  }

 private:
  T m_state{};
  std::deque<T> _queue;
};

}  // namespace plexaMobile::Utils
