#include "games/fish/brindor2/rules/path_line.h"

#include <algorithm>

#include "engine/core/clock.h"

namespace BD2 {

using fish::Length;

float AnimationCurve::at(float time) const {
  if (keys.empty()) return 0;
  if (time <= keys.front().time) return keys.front().value;
  if (time >= keys.back().time) return keys.back().value;
  const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
  const Key &a = next[-1], &b = *next;
  const float span = b.time - a.time, t = (time - a.time) / span, u = 1 - t;
  return a.value * u * u * (1 + 2 * t) + a.outTangent * span * t * u * u + b.value * t * t * (3 - 2 * t) -
         b.inTangent * span * t * t * u;
}

namespace {

// The point at a share of the spline through the points, whose first and last only steer it.
Vec2 interp(const std::vector<Vec2>& points, float share) {
  const float x = float(points.size() - 3) * share;
  const size_t from = std::min(size_t(x), points.size() - 4);
  const float t = x - float(from);
  const Vec2 a = points[from], b = points[from + 1], c = points[from + 2], d = points[from + 3];
  return ((b * 3 - a - c * 3 + d) * (t * t * t) + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (c - a) * t + b * 2) * 0.5f;
}

std::vector<Vec2> withEndsDoubled(const std::vector<Vec2>& nodes) {
  std::vector<Vec2> all = nodes;
  all.insert(all.begin(), nodes.front());
  all.push_back(nodes.back());
  return all;
}

}  // namespace

static float lengthOf(const std::vector<Vec2>& path) {
  constexpr size_t kSamples = 20;
  const std::vector<Vec2> steered = withEndsDoubled(path);
  const size_t count = kSamples * path.size();
  float length = 0;
  Vec2 last = interp(steered, 0);
  for (size_t i = 1; i <= count; ++i) {
    const Vec2 next = interp(steered, float(i) / float(count));
    length += Length(next - last);
    last = next;
  }
  return length;
}

float PathLine::apart() const {
  return isLoop ? m_fInterval * m_FishMoveSpeed.keys.back().value * m_BaseSpeed : m_fInterval;
}

fish::PathScript::LinePath PathLine::compile() const {
  constexpr float kStep = eng::Clock::fixedDt, kPointEvery = 0.12f, kLongest = 600;
  fish::PathScript::LinePath line;
  const std::vector<AnimationCurve::Key>& keys = m_FishMoveSpeed.keys;
  if (m_BaseSpeed <= 0 || nodes.size() < 2 || keys.size() < 2 || keys.back().time <= 0) return line;
  const std::vector<Vec2> points = withEndsDoubled(nodes);
  const float length = lengthOf(points);
  const auto add = [&](float time, float share) {
    line.PtArray.push_back(place + interp(points, std::clamp(share, 0.f, 1.f)));
    line.TimeCountArray.push_back(time);
  };

  if (isLoop) {
    float covered = 0, sincePoint = kPointEvery;
    for (float time = 0; covered < length && time < kLongest; time += kStep) {
      if ((sincePoint += kStep) >= kPointEvery) add(time, covered / length), sincePoint = 0;
      covered += std::max(0.f, m_FishMoveSpeed.at(std::fmod(time + kStep, keys.back().time)));
    }
    add(line.TimeCountArray.back() + sincePoint, 1);
    return line;
  }

  float duration = kStep;
  for (float way = m_FishMoveSpeed.at(kStep) * m_BaseSpeed; way <= length && duration < kLongest; duration += kStep)
    way += m_FishMoveSpeed.at(duration + kStep) * m_BaseSpeed;
  const int count = int(std::ceil(duration / kPointEvery));
  for (int i = 0; i <= count; ++i) {
    const float share = float(i) / float(count);
    add(share * duration, m_FishMoveSpeed.at(share));
  }
  return line;
}

}  // namespace BD2
