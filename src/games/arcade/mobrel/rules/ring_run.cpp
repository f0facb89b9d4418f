#include "games/arcade/mobrel/rules/ring_run.h"

#include <algorithm>
#include <cmath>

namespace mobrel {

void RingRun::play(const Pace& pace, float from) {
  m_pace = pace;
  m_place = from;
  m_time = 0;
  m_stopLamp = -1;
  m_beShowFrame = false;
  m_state = SpeedUp;
}

void RingRun::stopOn(int lamp, bool nextLap) {
  m_stopLamp = lamp;
  m_nextLap = nextLap;
}

float RingRun::firstFrom(int lamp, int least) const { return float(least + onRow(lamp - least)); }

void RingRun::update(float secs) {
  if (m_state == SpeedUp) {
    m_time += secs;
    m_place += m_pace.speed * std::min(1.f, m_time / std::max(m_pace.speedUpTime, secs)) * secs;
    if (m_time >= m_pace.speedUpTime) m_state = Cruise;
    return;
  }
  if (m_state == Cruise && m_stopLamp >= 0) {
    const int least = m_nextLap ? (int(m_place) / m_lamps + 1) * m_lamps : int(std::ceil(m_place));
    m_stopFrom = firstFrom(m_stopLamp - m_pace.preStopOffset, least);
    m_state = Approach;
  }
  if (m_state == Cruise) m_place += m_pace.speed * secs;
  if (m_state == Approach) {
    m_place = std::min(m_place + m_pace.speed * secs, m_stopFrom);
    if (m_place < m_stopFrom) return;
    m_target = m_stopFrom + float(m_pace.preStopOffset);
    m_step = 0;
    m_time = 0;
    m_state = Stop;
  } else if (m_state == Stop) {
    slowDown(secs);
  }
}

void RingRun::slowDown(float secs) {
  m_time += secs;
  while (m_step < m_pace.stops.size() && m_time >= m_pace.stops[m_step].duration) {
    m_time -= m_pace.stops[m_step].duration;
    m_stopFrom += m_pace.stops[m_step++].offset;
  }
  if (m_step == m_pace.stops.size()) {
    m_place = m_target;
    m_beShowFrame = true;
    m_state = Rest;
    return;
  }
  const Step& step = m_pace.stops[m_step];
  m_beShowFrame = step.beShowFrame;
  m_place = std::min(m_stopFrom + step.offset * m_time / step.duration, m_target);
}

}  // namespace mobrel
