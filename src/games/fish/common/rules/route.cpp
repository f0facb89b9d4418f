/*
 * Samples a curve through the given points once, keeping the length travelled up to each sample,
 * so that at() can turn a share of the whole length into a place at even speed.
 */
#include "games/fish/common/rules/route.h"

#include <algorithm>

namespace fish {

Route::Route(const std::vector<Vec2>& points) : m_samples{points.front()}, m_lengths{0} {
  constexpr int kSamples = 10;
  // Beyond either end the end point is repeated, which gives the first and last spans their
  // missing neighbours.
  const auto point = [&](int i) { return points[size_t(std::clamp(i, 0, int(points.size()) - 1))]; };
  for (int i = 0; i + 1 < int(points.size()); ++i)
    for (int k = 1; k <= kSamples; ++k) {
      const Vec2 a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
      const float u = float(k) / kSamples;
      // A Catmull-Rom span from b to c: u = 0 would give b, u = 1 gives c.
      const Vec2 next = b + ((c - a) + ((a * 2 - b * 5 + c * 4 - d) + ((b - c) * 3 + d - a) * u) * u) * (u / 2);
      m_lengths.push_back(m_lengths.back() + Length(next - m_samples.back()));
      m_samples.push_back(next);
    }
}

Vec2 Route::at(float share) const {
  const float far = std::max(share, 0.f) * m_lengths.back();
  // The first sample strictly farther than asked. As the lengths start at 0 and far is not
  // negative, next is at least 1, and the division below can't be by zero even where points
  // repeat.
  const auto next = size_t(std::ranges::upper_bound(m_lengths, far) - m_lengths.begin());
  if (next == m_samples.size()) return m_samples.back();
  const float part = (far - m_lengths[next - 1]) / (m_lengths[next] - m_lengths[next - 1]);
  return m_samples[next - 1] + (m_samples[next] - m_samples[next - 1]) * part;
}

}  // namespace fish
