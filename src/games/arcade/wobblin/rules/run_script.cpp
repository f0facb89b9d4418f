/*
 * Takes the light round the ring from state to state as update() is called with the seconds
 * passed. Each update changes the state first and then moves at the speed of that state. The
 * distance covered while slowing down decides where the next stop begins, and the end comes once
 * the tail has faded.
 */
#include "games/arcade/wobblin/rules/run_script.h"

#include <algorithm>
#include <cmath>

namespace wobblin {
namespace {

constexpr float kFadeValue = 0.08f, kFrame = 1 / 30.f, kSpeedUnit = 50;

// Also for lamps before 0: 5 - 22 = -17 gives lamp 7.
int onRing(int lamp) { return (lamp % kLamps + kLamps) % kLamps; }

}  // namespace

void RunScriptCtl::play() {
  if (m_stopDragLen < 1) m_stopDragLen = pace.runStopDragLen;
  m_index = float(head());
  m_time = 0;
  m_state = START;
}

void RunScriptCtl::stop(int lamp) {
  if (m_state != LOOP) return;
  m_stopIndex = lamp;
  m_state = PRE_STOP;
}

float RunScriptCtl::speed() const {
  switch (m_state) {
    case START:
      return pace.loopSpeed * m_time / pace.startTime;
    case LOOP:
    case PRE_STOP:
      return pace.loopSpeed;
    case STOP: {
      const float left = 1 - m_time / pace.stopTime;
      return pace.crawlSpeed + (pace.loopSpeed - pace.crawlSpeed) * left * left;
    }
    case MOVE_TARGET:
      return pace.crawlSpeed;
    default:
      return 0;
  }
}

void RunScriptCtl::update(float secs) {
  if (m_state == MOVE_TARGET_END && std::ranges::count_if(m_lights, [](float light) { return light > 0; }) == 1) {
    m_state = END;
    return finished();
  }
  if (m_state == READY || m_state == END) return;
  if (m_state == MOVE_TARGET && head() == m_stopIndex) {
    m_state = MOVE_TARGET_END;
    // The 2 leaves lamps for the crawl: 20.3 lamps of slowing down give 21 + 2 = 23. A light that
    // slowed down past its target would crawl on for another lap.
    m_stopDragLen = int(std::ceil(m_countStopDragLen)) + 2;
  }
  if (m_state == PRE_STOP && head() == onRing(m_stopIndex - m_stopDragLen)) {
    m_state = STOP;
    m_time = m_countStopDragLen = 0;
    slowing(m_stopDragLen);
  }
  m_time += secs;
  if (m_state == START && m_time >= pace.startTime) m_state = LOOP;
  if (m_state == STOP && m_time >= pace.stopTime) m_state = MOVE_TARGET;
  move(secs);
}

void RunScriptCtl::move(float secs) {
  const float step = speed() * secs * kSpeedUnit;
  // Counted before the index wraps, so going from 23.8 to 24.2 is one lamp and not minus 23.
  const int before = head(), passed = int(m_index + step) - before;
  if (m_state == STOP) m_countStopDragLen += step;
  m_index += step;
  if (m_index >= kLamps) m_index -= kLamps;

  const float fade = kFadeValue * secs / kFrame;
  for (float& light : m_lights) light = std::max(0.f, light - fade);
  for (int back = passed; back > 0; --back)
    m_lights[size_t(onRing(head() - back))] = std::max(0.f, 1 - float(back + 1) * kFadeValue);
  m_lights[size_t(head())] = 1;
  if (passed > 0 && (m_state == STOP || m_state == MOVE_TARGET)) stepped(head() == m_stopIndex);
}

}  // namespace wobblin
