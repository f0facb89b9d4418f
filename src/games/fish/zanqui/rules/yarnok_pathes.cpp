#include "games/fish/zanqui/rules/yarnok_pathes.h"

#include <algorithm>

namespace BD2PlusZQ {

namespace {

constexpr Vec2 ENTER_PATH[] = {{-280, -160}, {280, -160}, {480, -80}, {480, 80},
                               {280, 160},   {-280, 160}, {-480, 80}, {-480, -80}};
constexpr Vec2 MOVE_1_PATH[] = {{-750, 200},  {-250, 50},   {250, 150}, {450, -50},
                                {-750, -200}, {-250, -400}, {850, 200}};

}  // namespace

Route::Route(const std::vector<Vec2>& points) : m_samples{points.front()}, m_lengths{0} {
  constexpr int kSamples = 10;
  const auto point = [&](int i) { return points[size_t(std::clamp(i, 0, int(points.size()) - 1))]; };
  for (int i = 0; i + 1 < int(points.size()); ++i)
    for (int k = 1; k <= kSamples; ++k) {
      const Vec2 a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
      const float u = float(k) / kSamples;
      const Vec2 next = b + ((c - a) + ((a * 2 - b * 5 + c * 4 - d) + ((b - c) * 3 + d - a) * u) * u) * (u / 2);
      m_lengths.push_back(m_lengths.back() + fishing::Length(next - m_samples.back()));
      m_samples.push_back(next);
    }
}

Vec2 Route::at(float share) const {
  const float far = std::max(share, 0.f) * m_lengths.back();
  const auto next = size_t(std::ranges::upper_bound(m_lengths, far) - m_lengths.begin());
  if (next == m_samples.size()) return m_samples.back();
  const float part = (far - m_lengths[next - 1]) / (m_lengths[next] - m_lengths[next - 1]);
  return m_samples[next - 1] + (m_samples[next] - m_samples[next - 1]) * part;
}

std::optional<Flight> YarnokPathes::FlightOf(int32_t pathType) {
  constexpr size_t ENTER_LOOPS_COUNT = 2;
  if (pathType >= kPathTypes) return {};
  if (pathType >= kFirstCrossing) return Flight{Route(GetMovePath(pathType - kFirstCrossing)), 12, false};
  const Vec2 start{pathType == 1 ? 700.f : -700.f, 0};
  std::vector<Vec2> points = GetEnterPath(GetEnterNearestPoint(start), ENTER_LOOPS_COUNT);
  points.insert(points.begin(), start);
  return Flight{Route(points), 15, true};
}

size_t YarnokPathes::GetEnterNearestPoint(Vec2 position) {
  return size_t(
      std::ranges::min_element(ENTER_PATH, {}, [&](Vec2 point) { return fishing::Length(point - position); }) -
      ENTER_PATH);
}

std::vector<Vec2> YarnokPathes::GetEnterPath(size_t startIndex, size_t loopsCount) {
  std::vector<Vec2> all;
  for (size_t i = 0; i < std::size(ENTER_PATH) * loopsCount; ++i)
    all.push_back(ENTER_PATH[(startIndex + i) % std::size(ENTER_PATH)]);
  return all;
}

std::vector<Vec2> YarnokPathes::GetMovePath(int32_t number) {
  std::vector<Vec2> all;
  for (const Vec2 point : MOVE_1_PATH)
    all.push_back({number & 1 ? -point.x : point.x, number & 2 ? -point.y : point.y});
  return all;
}

}  // namespace BD2PlusZQ
