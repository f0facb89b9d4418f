#pragma once

#include <array>

#include "engine/core/callback.h"
#include "games/arcade/wobblin/rules/protocol.h"

namespace wobblin {

// The light that runs round the ring with a fading tail. Once told where to stop it slows down so many lamps before,
// as many as it took the last time, and crawls on to that lamp.
class RunScriptCtl {
 public:
  ENUM(STATE, int32_t, READY, START, LOOP, PRE_STOP, STOP, MOVE_TARGET, MOVE_TARGET_END, END)

  struct Pace {
    float startTime = 1.2f;  // seconds until it runs
    float loopSpeed = 0.4f;  // lamps in a fiftieth of a second
    float stopTime = 2.4f;   // seconds of slowing down
    float crawlSpeed = 0.05f;
    int32_t runStopDragLen = 22;  // lamps before the target at which it begins to slow down, the first time
    FIELDS(startTime, loopSpeed, stopTime, crawlSpeed, runStopDragLen)
  };
  Pace pace;
  eng::Callback<void(int steps)> slowing;      // it has begun to; so many steps are left
  eng::Callback<void(bool isTarget)> stepped;  // each of them
  eng::Callback<void()> finished;              // only the target is lit

  void play();
  void stop(int lamp);  // counts only while it runs
  void reset() { m_state = READY; }
  void update(float secs);

  STATE state() const { return m_state; }
  float light(int lamp) const { return m_lights[size_t(lamp)]; }
  void setLights(const std::array<float, kLamps>& lights) { m_lights = lights; }
  float index() const { return m_index; }
  void setIndex(float index) { m_index = index; }
  int stopDragLen() const { return m_stopDragLen; }

 private:
  int head() const { return int(m_index); }
  float speed() const;
  void move(float secs);

  STATE m_state = READY;
  std::array<float, kLamps> m_lights{};
  float m_index = 0, m_time = 0, m_countStopDragLen = 0;
  int m_stopIndex = 0, m_stopDragLen = 0;
};

}  // namespace wobblin
