#pragma once

#include "net/morwen/chrono.h"

namespace Morwen {

// The state of something that its owner polls: once per poll the owner calls Tick() and does what the state asks for;
// `entering` is true in the first poll of a state. A Transit() takes effect with the next Tick(), the last one counts.
template <class T>
class FiniteState {
 public:
  explicit FiniteState(T initialState) : m_initialState(initialState) { Init(); }
  void Init() {
    m_currState = m_nextState = m_initialState;
    m_transitTime = Chrono::TickClock::now();
    m_toTransit = true;
    m_entering = false;
  }
  void Transit(T state) {
    m_nextState = state;
    m_toTransit = true;
  }
  T Tick() {
    m_entering = m_toTransit;
    m_toTransit = false;
    if (m_entering) {
      m_currState = m_nextState;
      m_transitTime = Chrono::TickClock::now();
    }
    return m_currState;
  }
  T current() const { return m_currState; }
  bool entering() const { return m_entering; }
  uint32_t elapsed() const { return Chrono::TickClock::now() - m_transitTime; }  // milliseconds in this state

 private:
  T m_initialState, m_currState, m_nextState;
  uint32_t m_transitTime;
  bool m_toTransit, m_entering;
};

}  // namespace Morwen
