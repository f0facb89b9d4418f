#pragma once

#include <vector>

#include "games/fish/common/rules/field.h"

namespace fish {

// A smooth line through points, to be swum at an even speed.
class Route {
 public:
  explicit Route(const std::vector<Vec2>& points);  // two at least
  Vec2 at(float share) const;                       // of its length; beyond 1 its end

 private:
  std::vector<Vec2> m_samples;
  std::vector<float> m_lengths;  // up to each
};

}  // namespace fish
