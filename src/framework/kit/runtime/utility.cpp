/*
 * Moves numbers toward their goals in bounded steps, converts between byte and integer lists, and
 * fires a timer's callback as time passes. The step functions keep no state, so a caller feeds
 * each result back in as the next start.
 */
#include "framework/kit/runtime/utility.h"

#include <algorithm>
#include <cmath>

namespace kit {

float Func::LerpEx(float src, float dest, float move, float minOffset) {
  const float next = src + (dest - src) * std::clamp(move, 0.0f, 1.0f);
  return std::abs(next - src) < std::abs(minOffset) ? dest : next;
}

float Func::LerpEx2(float src, float dest, float movedPercent, float minOffset, float maxOffset) {
  const float wanted = (dest - src) * std::clamp(movedPercent, 0.0f, 1.0f);
  // From 99.5 to 100 with a share of 0.5 and bounds 1 and 20, the wanted 0.25 is raised to 1; the
  // overshoot to 100.5 lies within 1 of the goal, so 100 is returned.
  const float size = std::max(std::min(std::abs(wanted), std::abs(maxOffset)), std::abs(minOffset));
  const float next = wanted > 0 ? src + size : src - size;
  return std::abs(dest - next) < std::abs(minOffset) ? dest : next;
}

float Func::Linear(float src, float dest, float move) {
  if (std::abs(move) >= std::abs(dest - src)) return dest;
  return dest < src ? src - std::abs(move) : src + std::abs(move);
}

// Only the low eight bits survive: 300 becomes 44.
std::vector<uint8_t> Func::ToByteList(const std::vector<int32_t>& input) { return {input.begin(), input.end()}; }
std::vector<int32_t> Func::ToIntList(const std::vector<uint8_t>& input) { return {input.begin(), input.end()}; }

double RollingValue::GetRollingValue(double from, double to, const std::vector<Row>& rule) {
  for (const Row& row : rule)
    if (row.bound >= std::abs(to - from))
      return to > from ? std::min(to, from + row.step) : std::max(to, from - row.step);
  return to;
}

void TimerEx::Update(float passTime) {
  // The span excludes its start and includes its end, so a time on the border of two steps is
  // called once, and a time of 0 is not called after Start.
  for (size_t i = 0; i < m_trigerTimes.size(); ++i)
    if (m_passTime < m_trigerTimes[i] && m_trigerTimes[i] <= m_passTime + passTime && m_trigerCb) m_trigerCb();
  m_passTime += passTime;
}

}  // namespace kit
