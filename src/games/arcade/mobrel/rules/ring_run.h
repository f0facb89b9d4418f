#pragma once

#include <vector>

#include "engine/core/fields.h"

namespace mobrel {

// A light that runs round a closed row of lamps: it speeds up and cruises; once it knows where to stop it goes on to a
// point before that lamp, and from there by given steps. Its place counts on from lap to lap.
class RingRun {
 public:
  struct Step {
    float duration = 0.1f, offset = 1;  // seconds; lamps
    bool beShowFrame = false;           // the lamp that it reaches is shown as the result
    FIELDS(duration, offset, beShowFrame)
  };
  struct Pace {
    float speedUpTime = 0, speed = 10;  // seconds; lamps a second
    int32_t preStopOffset = 0;          // the lamps of all stop steps together
    std::vector<Step> stops;
    FIELDS(speedUpTime, speed, preStopOffset, stops)
  };
  ENUM(State, uint8_t, Rest, SpeedUp, Cruise, Approach, Stop)

  explicit RingRun(int lamps) : m_lamps(lamps) {}
  void play(const Pace&, float from);   // from this lamp
  void stopOn(int lamp, bool nextLap);  // nextLap: the way to the stop begins past the row's first lamp
  void update(float secs);

  State state() const { return m_state; }
  bool running() const { return m_state != Rest; }
  bool beShowFrame() const { return m_beShowFrame; }
  float place() const { return m_place; }
  int lamp() const { return onRow(int(m_place)); }
  int onRow(int place) const { return (place % m_lamps + m_lamps) % m_lamps; }

 private:
  float firstFrom(int lamp, int least) const;  // the first place of that lamp from there on
  void slowDown(float secs);

  int m_lamps, m_stopLamp = -1;
  bool m_nextLap = false, m_beShowFrame = false;
  State m_state = Rest;
  Pace m_pace;
  float m_place = 0, m_time = 0, m_stopFrom = 0, m_target = 0;
  size_t m_step = 0;
};

}  // namespace mobrel
