#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"

namespace kit {

// One step of a reel's stop, as a cell of a sheet.
struct linearMove {
  float a = 0, v = 0, targetPos = 0;
  bool beIgnreV = false;  // it begins with `v`; else the speed carries on
  FIELDS(a, v, targetPos, beIgnreV)
};

// A place on a range whose end joins its start, moved by steps that follow each other, one in each update.
//
//   line.AddForce(Linear_A(-10, LinearCnd_WaitVConvert()));
//   line.AddForce(Linear_MoveTo(3), {this, &Reel::onLanded});
class Linear {
 public:
  struct Move {
    float time, prePos, endPos, preV, endV;
  };
  // Both say whether the step goes on. Each play works on fresh copies, so they may count down what they hold.
  using Condition = std::function<bool(const Move&)>;
  using Force = std::function<bool(float time, float& pos, float& v)>;

  void Set(float initPos, float initV, float rangeMin, float rangeMax);  // these three: not while it plays
  void AddForce(Force, Callback<void()> cb = {});
  void Play(Callback<void()> finishCb = {});
  void Reset();
  void Update(float time);

  double linePos() const { return m_linePos; }  // never wrapped
  float pos() const { return m_pos; }
  float v() const { return m_v; }
  float len() const { return m_rangeMax - m_rangeMin; }
  bool bePlaying() const { return m_bePlaying; }

 private:
  struct Step {
    Force force;
    Callback<void()> cb;
  };
  void wrap();
  std::vector<Step> m_steps, m_left;
  Callback<void()> m_finishCb;
  double m_linePos = 0;
  float m_pos = 0, m_v = 0, m_rangeMin = 0, m_rangeMax = 1;
  bool m_bePlaying = false;
};

// Without a condition a step lasts one update.
Linear::Force Linear_V(float v, Linear::Condition = {});
Linear::Force Linear_A(float a, Linear::Condition = {});
inline Linear::Force Linear_WaitCondition(Linear::Condition condition) { return Linear_A(0, std::move(condition)); }
Linear::Force Linear_MoveTo(float targetPos);

Linear::Condition LinearCnd_WaitTime(float time);
Linear::Condition LinearCnd_WaitOffset(float offset);
Linear::Condition LinearCnd_WaitCrossPos(float pos, int32_t times);
Linear::Condition LinearCnd_WaitV(float v);
Linear::Condition LinearCnd_WaitVConvert();
Linear::Condition LinearCnd_WaitTriger(Callback<bool()> triger);

}  // namespace kit
