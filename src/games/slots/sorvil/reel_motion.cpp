/*
 * Works out a reel's motion in whole numbers, without touching an object. The ring maps a cursor
 * to the strip's symbols, with results laid over them; the script turns frame times into
 * distances, through the loop, the braking, the way to the bottom and the spring back. Play starts
 * it over, step runs once per frame, and takeOverridePos tells the owner where the result has to
 * be written.
 */
#include "games/slots/sorvil/reel_motion.h"

#include <algorithm>
#include <cmath>

#include "engine/core/ref.h"

namespace Sorvil {

static int64_t thousandths(float value) { return int64_t(value * SCALE_VALUE); }

// --- the ring

void Ring::InitRing(const slot::Strip& values, int64_t blockHeight, int viewCounts, int first) {
  if (viewCounts < 1 || blockHeight < 1 || values.empty()) throw eng::Error("ring init value error");
  // Five cells need at least 13 values, so a strip of 6 is doubled to 12 and then to 24. Whole
  // copies keep the strip's order where the ring closes.
  const size_t leastLength = size_t(2 * viewCounts + 3);
  m_values = values;
  while (m_values.size() < leastLength) {
    const slot::Strip once = m_values;
    m_values.insert(m_values.end(), once.begin(), once.end());
  }
  m_overrideValues.assign(m_values.size(), {});
  m_viewCounts = viewCounts;
  m_valueHeight = blockHeight;
  m_viewCursor = normalised(first * blockHeight);
}

int64_t Ring::normalised(int64_t cursor) const {
  const int64_t length = m_valueHeight * int64_t(m_values.size());
  // The remainder of a negative cursor is negative too: with a length of 10, -3 becomes 7.
  return (cursor % length + length) % length;
}

size_t Ring::wrapped(int index) const {
  const int length = int(m_values.size());
  return size_t((index % length + length) % length);
}

int Ring::CursorPosToIndex(int64_t cursor) const { return int(normalised(cursor) / m_valueHeight); }

Ring::Value Ring::getViewValue(int cell) const {
  const size_t at = wrapped(index() + cell);
  return m_overrideValues[at].row == NULL_VALUE ? Value{m_values[at]} : m_overrideValues[at];
}

void Ring::move(int64_t by) {
  constexpr int kMargin = 2;
  m_viewCursor = normalised(m_viewCursor + by);
  if (!m_beNeedClearOverrideValue) return;
  m_beNeedClearOverrideValue = false;
  const int length = int(m_values.size());
  for (int at = 0; at < length; ++at) {
    if (m_overrideValues[size_t(at)].row == NULL_VALUE) continue;
    m_beNeedClearOverrideValue = true;
    // With five cells, those from -2 to 6 keep their values. ReelCtl writes a new result from cell
    // -2 on, so it survives while an old one is still being cleared.
    if (int(wrapped(at - index() + kMargin)) >= m_viewCounts + 2 * kMargin) m_overrideValues[size_t(at)] = {};
  }
}

void Ring::SetOverrideValue(int index, const slot::Strip& fromTheTop) {
  for (int row = 0; row < int(fromTheTop.size()); ++row)
    m_overrideValues[wrapped(index + row)] = {fromTheTop[size_t(row)], row};
}

void Ring::ClearOverrideValueNow() { std::ranges::fill(m_overrideValues, Value{}); }

// --- the motion

void ReelMoveScript::Play(const ReelTuning& tuning, int64_t blockHeight) {
  *this = {};
  m_tuning = tuning;
  m_blockHeight = blockHeight;
  m_speed = thousandths(tuning.reelLoopSpeed);
  m_phase = Loop;
}

int64_t ReelMoveScript::step(float dt) {
  // Phases change only here, at the start of a step, and advance stops at the end of its phase, so
  // no frame runs across a boundary, however long it is.
  const int64_t overshoot = thousandths(m_tuning.reelStopOffsetExtraHegiht);
  if (m_phase == Loop && m_beTrigerStop) {
    m_phase = PreStop;
    // Ends one unit before an edge. With symbols of 140,000 and 1,000,000 gone, m_left is 140,000
    // - 20,000 - 1,000 + 140,000 = 259,000, which leads to 1,259,000.
    m_left = m_blockHeight - m_totalOffset % m_blockHeight - SCALE_VALUE + m_blockHeight * m_tuning.preStopOffsetBlocks;
  }
  if (m_phase == PreStop && m_left < 1) {
    m_phase = Bottom;
    // Goes on from there by 30,000 + 420,000 + 1,000 to 1,710,000; springing back by 30,000 leaves
    // 1,680,000, exactly 12 symbols.
    m_left = overshoot + slot::kRows * m_blockHeight + SCALE_VALUE;
  }
  if (m_phase == Bottom && m_left < 1) {
    m_phase = SpringBack;
    m_hasLanded = true;
    m_left = overshoot;
    m_speed = std::abs(thousandths(m_tuning.reelStopUpSpeed));
  }
  if (m_phase == SpringBack && m_left < 1) m_phase = End;

  const int64_t floor = std::abs(thousandths(m_tuning.minReelStopUpSpeed));
  int64_t way = 0;
  switch (m_phase) {
    case Loop:
      way = loop(dt);
      break;
    case PreStop:
      m_speed += thousandths(dt * m_tuning.reelStopA);
      way = advance(dt);
      // m_totalOffset takes in this step only after the switch, so the step is added here.
      if (m_left == 0) m_overridePos = m_totalOffset + way;
      break;
    case Bottom:
      if (!m_isAtFloor) m_speed += thousandths(dt * m_tuning.reelStopA);
      m_isAtFloor |= m_speed <= floor;
      if (m_isAtFloor) m_speed = floor;
      way = advance(dt);
      break;
    case SpringBack:
      m_speed = std::max(m_speed - std::abs(thousandths(dt * m_tuning.reelStopUpA)), floor);
      way = -advance(dt);
      break;
    case End:
      m_speed = 0;
  }
  m_totalOffset += way;
  return way;
}

int64_t ReelMoveScript::loop(float dt) {
  const float more = m_beTrigerHandup ? m_tuning.reelHandupA : m_tuning.reelLoopA;
  const float most = m_beTrigerHandup ? m_tuning.reelHandupMaxSpeed : m_tuning.reelLoopSpeedLimit;
  m_speed = std::min(m_speed + thousandths(dt * more), thousandths(most));
  return int64_t(dt * float(m_speed));
}

int64_t ReelMoveScript::advance(float dt) {
  // At least one thousandth, so a phase ends even when braking has used up the speed.
  const int64_t way = std::min(std::max<int64_t>(int64_t(dt * float(m_speed)), 1), m_left);
  m_left -= way;
  return way;
}

}  // namespace Sorvil
