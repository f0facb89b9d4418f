#pragma once

#include "engine/engine.h"

// The head of the light on its way round a ring: it speeds up, runs on until a stop is ordered, and slows down over
// exactly as many lamps as end on the ordered one. It knows no lamp: its ring paints each step, and the tail. One
// step a frame at most.
class RunLightMgr {
 public:
  enum Status : uint8_t { NONE, START, LOOP, STOPPING, END };
  struct Speeds {  // seconds before each step
    std::vector<float> start;
    float run = 0;
    std::vector<float> end;
  };

  Event<int /*lamp*/> stepped;
  Event<> slows;

  void StartSpin(int lamps, int startIndex, Speeds, bool isWayRev, double now);  // ignored while it runs
  void StopSpin(int endIndex);                                                   // ignored while it stands
  void update(double now);
  void clear();  // stands, and forgets where it has stopped

  Status status() const { return m_sStu; }
  int lampAhead(int lamp, int steps) const;  // in the direction of the run; steps may be negative
  bool hasStoppedOn(int lamp) const;

 private:
  void step(float interval, double now);
  void stepThrough(const std::vector<float>& intervals, Status next, double now);

  Status m_sStu = NONE;
  Speeds m_speeds;
  int m_iLamps = 1, m_iLightIndex = 0, m_iEndIndex = 0, m_iEndStartIndex = 0;
  size_t m_iSpeedIndex = 0;
  bool m_bDoStop = false, m_bIsWayRev = false;
  double m_befTime = 0;
  std::vector<int> m_vecRes;
};
