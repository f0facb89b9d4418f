#pragma once

#include <utility>

#include "engine/core/clock.h"

namespace eng {

// While one lives, frames follow each other closely: each step of a talk with servers takes one, and the player waits.
class QuickFrames {
 public:
  QuickFrames() : m_before(std::exchange(Clock::targetFps, 500)) {}
  ~QuickFrames() { Clock::targetFps = m_before; }
  QuickFrames(const QuickFrames&) = delete;
  QuickFrames& operator=(const QuickFrames&) = delete;

 private:
  int m_before;
};

}  // namespace eng
