#pragma once

#include <vector>

#include "engine/engine.h"

namespace kit {

// Rules by which a value comes nearer to its goal, frame by frame.
namespace Func {
float LerpEx(float src, float dest, float move, float minOffset);  // by a share; a step below minOffset arrives
float LerpEx2(float src, float dest, float movedPercent, float minOffset,
              float maxOffset);  // by a share, within bounds
float Linear(float src, float dest, float move);
std::vector<uint8_t> ToByteList(const std::vector<int32_t>&);
std::vector<int32_t> ToIntList(const std::vector<uint8_t>&);
}  // namespace Func

namespace PSUtility {
template <class List>
int32_t sum_int(const List& src) {  // wraps round, as the servers' sums do
  uint32_t sum = 0;
  for (const auto value : src) sum += uint32_t(value);
  return int32_t(sum);
}
}  // namespace PSUtility

// Two records for the cells of a sheet.
struct ColorF {
  float r = 0, g = 0, b = 0, a = 0;
  Color ToColor() const { return {r, g, b, a}; }
  FIELDS(r, g, b, a)
};
struct LerpEx2Data {
  float movedPercent = 0, minOffset = 0, maxOffset = 0;
  FIELDS(movedPercent, minOffset, maxOffset)
};

// A number that creeps to its goal, in larger steps the farther it is; from beyond all bounds it jumps.
class RollingValue {
 public:
  struct Row {
    double bound, step;
  };
  explicit RollingValue(std::vector<Row> rule) : m_rule(std::move(rule)) {}  // bounds in rising order
  void SetFrom(double from) { m_from = m_to = from; }
  void Rolling(double dest) { m_to = dest; }
  void UpdateRolling() { m_from = GetRollingValue(m_from, m_to, m_rule); }
  double viewValue() const { return m_from; }
  double destValue() const { return m_to; }
  static double GetRollingValue(double from, double to, const std::vector<Row>& rule);

 private:
  double m_from = 0, m_to = 0;
  std::vector<Row> m_rule;
};

// Calls once for each of its times, as its owner's steps pass them.
class TimerEx {
 public:
  TimerEx() = default;
  TimerEx(std::vector<float> trigerTimes, Callback<void()> trigerCb)
      : m_trigerTimes(std::move(trigerTimes)), m_trigerCb(std::move(trigerCb)) {}
  void Start() { m_passTime = 0; }
  void Update(float passTime);

 private:
  std::vector<float> m_trigerTimes;
  Callback<void()> m_trigerCb;
  float m_passTime = 0;
};

}  // namespace kit
