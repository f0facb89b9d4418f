#pragma once

#include "engine/engine.h"

// The state of a flow that takes one step a frame, for any ENUM of states. A state that is set during a step has its
// first frame in the next one.
//
//   switch (m_stu.step()) {
//     case SEND_SETTLE:
//       if (m_stu.isFirstFrame()) sendSettle();
//       if (m_bSettleAck) m_stu = SHOW_RESULT;
template <class State>
class StateStep {
 public:
  explicit StateStep(State first = {}) : m_now(first), m_stepped(first), m_before(first) {}
  StateStep& operator=(State next) {
    m_now = next;
    return *this;
  }
  operator State() const { return m_now; }

  State step() {
    m_isFirstFrame = m_now != m_stepped;
    if (m_isFirstFrame) {
      m_before = std::exchange(m_stepped, m_now);
      log::write(log::Debug, "# " + std::string(enumName(m_now)));
    }
    return m_now;
  }
  bool isFirstFrame() const { return m_isFirstFrame; }
  State before() const { return m_before; }  // the last change that a step has seen

 private:
  State m_now, m_stepped, m_before;
  bool m_isFirstFrame = false;
};
