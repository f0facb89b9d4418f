/*
 * Runs a queue of steps over a position that wraps inside its range. In each update the current
 * force changes position and speed; the move is added to the unwrapped total before the position
 * is wrapped. A force that returns false is done, and the next begins in the following update with
 * the speed left to it. The steps outlast a play, so Play can run them again.
 */
#include "framework/kit/anim/linear.h"

#include <cmath>

#include "framework/kit/anim/drop_line.h"

namespace kit {
namespace {

template <class NextSpeed>
Linear::Force atSpeed(NextSpeed next, Linear::Condition goesOn) {
  return [=](float time, float& pos, float& v) {
    // The speed changes first and the move uses the new one: speed 5 with a force of -10 over 0.1
    // s becomes 4, and the move is 0.4.
    const float prePos = pos, preV = std::exchange(v, next(v, time));
    pos += v * time;
    return goesOn && goesOn({time, prePos, pos, preV, v});
  };
}

}  // namespace

void Linear::Set(float initPos, float initV, float rangeMin, float rangeMax) {
  if (m_bePlaying) return;
  if (rangeMin >= rangeMax)
    throw Error(text::format("Linear::Init failed. range not correct. min:{0}, max:{1}", {rangeMin, rangeMax}));
  m_linePos = m_pos = initPos;
  m_v = initV;
  m_rangeMin = rangeMin;
  m_rangeMax = rangeMax;
  wrap();
}

void Linear::AddForce(Force force, Callback<void()> cb) {
  if (!m_bePlaying) m_steps.push_back({std::move(force), std::move(cb)});
}

void Linear::Play(Callback<void()> finishCb) {
  if (std::exchange(m_bePlaying, true)) return;
  m_finishCb = std::move(finishCb);
  // Reversed, so the current step is at the back, where it is cheap to remove.
  m_left.assign(m_steps.rbegin(), m_steps.rend());
}

void Linear::Reset() {
  m_bePlaying = false;
  m_steps.clear();
  m_left.clear();
}

void Linear::Update(float time) {
  if (!m_bePlaying) return;
  if (!m_left.empty()) {
    const float prePos = m_pos;
    const bool goesOn = m_left.back().force(time, m_pos, m_v);
    m_linePos += m_pos - prePos;
    wrap();
    if (goesOn) return;
    // Copied, as pop_back destroys the step before the call.
    const Callback<void()> cb = m_left.back().cb;
    m_left.pop_back();
    if (cb) cb();
  }
  // A step's callback may have called Reset, and then the finish is not reported. If it also
  // started a new play, the steps waiting there end this update.
  if (!m_left.empty() || !std::exchange(m_bePlaying, false)) return;
  if (m_finishCb) m_finishCb();
}

// In a range from 0 to 10, 12.5 becomes 2.5, -1 becomes 9 and 10 becomes 0.
void Linear::wrap() { m_pos -= len() * std::floor((m_pos - m_rangeMin) / len()); }

Linear::Force Linear_V(float v, Linear::Condition condition) {
  return atSpeed([v](float, float) { return v; }, std::move(condition));
}

Linear::Force Linear_A(float a, Linear::Condition condition) {
  return atSpeed([a](float v, float time) { return v + a * time; }, std::move(condition));
}

// Keeps the speed as it is, so at speed 0 it never arrives. Starting on the target does not count
// as arriving.
Linear::Force Linear_MoveTo(float targetPos) {
  return [targetPos](float time, float& pos, float& v) {
    const bool there = reaches(pos, pos + v * time, targetPos);
    pos = there ? targetPos : pos + v * time;
    return !there;
  };
}

// With 0.5 and updates of 0.2 it ends in the third.
Linear::Condition LinearCnd_WaitTime(float time) {
  return [time](const Linear::Move& m) mutable { return (time -= m.time) > 0; };
}

// Adds up the way in both directions, so turning back does not undo it.
Linear::Condition LinearCnd_WaitOffset(float offset) {
  return [offset](const Linear::Move& m) mutable { return (offset -= std::abs(m.endPos - m.prePos)) > 0; };
}

Linear::Condition LinearCnd_WaitCrossPos(float pos, int32_t times) {
  return [pos, times](const Linear::Move& m) mutable {
    return pos < std::min(m.prePos, m.endPos) || pos > std::max(m.prePos, m.endPos) || --times >= 1;
  };
}

// Ends at or beyond `v` in the direction the speed is changing: for 5, a fall from 6 to 4 ends it.
// A steady speed ends it at once.
Linear::Condition LinearCnd_WaitV(float v) {
  return
      [v](const Linear::Move& m) { return !(m.endV >= m.preV && m.endV >= v) && !(m.endV <= m.preV && m.endV <= v); };
}

// Ends when the speed comes to zero or changes sign; setting off from zero does not count.
Linear::Condition LinearCnd_WaitVConvert() {
  return [](const Linear::Move& m) { return !reaches(m.preV, m.endV, 0); };
}

Linear::Condition LinearCnd_WaitTriger(Callback<bool()> triger) {
  return [triger](const Linear::Move&) { return !triger(); };
}

}  // namespace kit
