/*
 * Moves several values along one shared clock. PushTween collects them, PushEnd closes the list,
 * and Start sets the clock to 0 and takes a first step; later steps come from Update or from the
 * line's own job. Each step advances the clock, writes the tweens that have begun and finds out
 * whether the pass or the play is over.
 */
#include "framework/kit/anim/tween_line.h"

#include <cmath>

namespace kit {
namespace {

int32_t nearestMs(double ms) { return whole<int32_t>(std::nearbyint(ms)); }

}  // namespace

// From 0 to 100 in 1000 ms with a node of lift 0.25 at 500, time 250 has the share 0.25 and the
// lift 0.125, which gives 37.5. The time must not lie before the first node.
double TweenLine::TweenData::at(int32_t time) const {
  const int32_t begin = nodes.front().time, end = nodes.back().time;
  if (time >= end) return to;
  const Node* next = &nodes[1];
  while (next->time <= time) ++next;
  const Node& last = next[-1];
  const double lift = last.lift + (next->lift - last.lift) * (time - last.time) / (next->time - last.time);
  return from + (to - from) * (double(time - begin) / (end - begin) + lift);
}

void TweenLine::Reset() {
  ++m_plays;
  m_state = STATE_NONE;
  m_vecTween.clear();
  m_finishCb = {};
  m_passTime = m_updateFrameTime = 0;
}

void TweenLine::PushTween(int32_t groupId, const Target& target, std::string_view attribute, double fromValue,
                          double toValue, int32_t fromTime, int32_t toTime, Callback<void()> finishCb,
                          const std::vector<Vec2>& curve) {
  if (m_state != STATE_NONE) return;
  if (fromTime < 0) throw Error("timeFrom must >= 0");
  std::vector<Node> nodes{{fromTime, 0}};
  // Times must rise strictly, or `at` would divide by zero between two nodes.
  const auto reach = [&](int32_t time, double lift) {
    if (time <= nodes.back().time)
      throw Error(text::format("timeTo must > timeFrom, {0} > {1}", {nodes.back().time, time}));
    nodes.push_back({time, lift});
  };
  for (const Vec2 node : curve) reach(nearestMs(fromTime + double(toTime - fromTime) * node.x), node.y);
  reach(toTime, 0);
  m_vecTween.push_back(
      {groupId, target.property(attribute), fromValue, toValue, std::move(nodes), std::move(finishCb)});
}

void TweenLine::PushEnd() {
  if (m_state == STATE_NONE) m_state = STATE_READY;
}

void TweenLine::Start(Callback<void()> finishCb, int32_t repeatCounts) {
  if (m_state != STATE_READY) return;
  const int64_t play = ++m_plays;
  m_state = STATE_PLAYING;
  m_repeatCounts = repeatCounts;
  m_finishCb = std::move(finishCb);
  m_passTime = m_curExecuteCounts = m_curUpdateFrameBuf = 0;
  step(0);
  // The first step may call back into code that starts or resets the line; then this play is
  // outdated and must not add a job.
  if (m_beAutoUpdate && play == m_plays) PSJob::AddJob(this, autoUpdate());
}

void TweenLine::Stop() {
  if (isPlaying()) m_state = STATE_READY;
}

void TweenLine::Update(float deltaTime) {
  if (!m_beAutoUpdate) step(deltaTime);
}

void TweenLine::SetStall(int32_t groupId, bool be) {
  for (TweenData& tween : m_vecTween)
    if (tween.groupId == groupId) tween.beStall = be;
}

Routine TweenLine::autoUpdate() {
  for (const int64_t play = m_plays; play == m_plays && isPlaying(); co_await frame()) step(Clock::dt());
}

void TweenLine::step(float deltaTime) {
  if (!isPlaying()) return;
  const float ms = deltaTime * 1000;
  m_passTime = int32_t(std::min<int64_t>(int64_t(m_passTime) + nearestMs(ms), INT32_MAX));
  if (m_updateFrameTime > 0) {
    // The clock has already moved on; only the writing waits. At an interval of 100, steps of 40
    // ms leave 60, 20 and -20, then write and go on from 80.
    m_curUpdateFrameBuf -= int32_t(ms);
    if (m_curUpdateFrameBuf > 0) return;
    m_curUpdateFrameBuf += m_updateFrameTime;
  }
  const int64_t play = m_plays;
  bool allEnded = true;
  for (size_t i = 0; i < m_vecTween.size(); ++i) {
    const TweenData& tween = m_vecTween[i];
    // A stalled tween is not written, and the pass does not wait for it.
    if (tween.beStall) continue;
    const bool ended = m_passTime >= tween.nodes.back().time;
    allEnded &= ended;
    if (m_passTime >= tween.nodes.front().time) tween.write(tween.at(m_passTime));
    // The write may have reset the line and emptied the list, so the play number is compared
    // before `tween` is used again.
    if (play == m_plays && ended && tween.finishCb) tween.finishCb();
    if (play != m_plays) return;
  }
  if (!allEnded) return;
  if (++m_curExecuteCounts != m_repeatCounts) {
    m_passTime = 0;
    return;
  }
  m_state = STATE_READY;
  // State and callback are cleared first, so that the callback can fill and start this same line
  // again.
  if (m_finishCb) std::exchange(m_finishCb, {})();
}

}  // namespace kit
