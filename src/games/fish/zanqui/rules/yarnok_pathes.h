#pragma once

#include <optional>
#include <vector>

#include "games/fish/common/rules/field.h"

namespace BD2PlusZQ {

using eng::Vec2;

// A smooth line through points, to be flown at an even speed.
class Route {
 public:
  explicit Route(const std::vector<Vec2>& points);  // two at least
  Vec2 at(float share) const;                       // of its length; beyond 1 its end

 private:
  std::vector<Vec2> m_samples;
  std::vector<float> m_lengths;  // up to each
};

struct Flight {
  Route route;
  float seconds;
  bool circles;  // else it crosses the field
};

// The ways of the monkey king.
struct YarnokPathes {
  static constexpr int32_t kFirstCrossing = 2, kPathTypes = 6;
  static std::optional<Flight> FlightOf(int32_t pathType);  // none beyond the last type

  static size_t GetEnterNearestPoint(Vec2 position);
  static std::vector<Vec2> GetEnterPath(size_t startIndex, size_t loopsCount);  // around the middle of the field
  static std::vector<Vec2> GetMovePath(int32_t number);                         // one of four crossings, from 0
};

}  // namespace BD2PlusZQ
