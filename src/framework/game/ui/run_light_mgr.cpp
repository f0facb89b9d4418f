#include "framework/game/ui/run_light_mgr.h"

#include <algorithm>

void RunLightMgr::StartSpin(int lamps, int startIndex, Speeds speeds, bool isWayRev, double now) {
  if (startIndex < 0 || startIndex >= lamps || m_sStu != NONE) return;
  m_iLamps = lamps;
  m_iLightIndex = startIndex;
  m_speeds = std::move(speeds);
  m_bIsWayRev = isWayRev;
  m_befTime = now;
  m_iSpeedIndex = 0;
  m_bDoStop = false;
  m_sStu = START;
}

void RunLightMgr::StopSpin(int endIndex) {
  if (m_sStu == NONE) return;
  if (endIndex < 0 || endIndex >= m_iLamps) return log::write(log::Failure, "stopIndex Err!");
  m_iEndIndex = endIndex;
  m_iEndStartIndex = lampAhead(endIndex, 1 - int(m_speeds.end.size()));
  m_bDoStop = true;
}

void RunLightMgr::update(double now) {
  switch (m_sStu) {
    case NONE:
      return;
    case START:
      return stepThrough(m_speeds.start, LOOP, now);
    case LOOP:
      if (!m_bDoStop || m_iLightIndex != m_iEndStartIndex) return step(m_speeds.run, now);
      m_sStu = STOPPING;
      m_iSpeedIndex = 0;
      return slows();
    case STOPPING:
      return stepThrough(m_speeds.end, END, now);
    case END:
      m_vecRes.push_back(m_iEndIndex);
      m_sStu = NONE;
  }
}

void RunLightMgr::stepThrough(const std::vector<float>& intervals, Status next, double now) {
  if (m_iSpeedIndex < intervals.size()) return step(intervals[m_iSpeedIndex], now);
  m_sStu = next;
}

void RunLightMgr::step(float interval, double now) {
  if (now - m_befTime < interval) return;
  m_befTime = now;
  ++m_iSpeedIndex;
  stepped(std::exchange(m_iLightIndex, lampAhead(m_iLightIndex, 1)));
}

void RunLightMgr::clear() {
  m_sStu = NONE;
  m_vecRes.clear();
}

int RunLightMgr::lampAhead(int lamp, int steps) const {
  return ((lamp + (m_bIsWayRev ? -steps : steps)) % m_iLamps + m_iLamps) % m_iLamps;
}

bool RunLightMgr::hasStoppedOn(int lamp) const { return std::ranges::count(m_vecRes, lamp) > 0; }
