#pragma once

#include <optional>
#include <vector>

#include "games/fish/common/rules/route.h"

namespace BD2PlusZQ {

using eng::Vec2;
using fish::Route;

struct Flight {
  Route route;
  float seconds;
  bool circles;  // else it crosses the field
};

// The ways of the monkey king.
struct YarnokPathes {
  static constexpr int32_t kFirstCrossing = 2, kPathTypes = 6;
  static std::optional<Flight> flightOf(int32_t pathType);  // none beyond the last type

  static size_t GetEnterNearestPoint(Vec2 position);
  static std::vector<Vec2> GetEnterPath(size_t startIndex, size_t loopsCount);  // around the middle of the field
  static std::vector<Vec2> getMovePath(int32_t number);                         // one of four crossings, from 0
};

}  // namespace BD2PlusZQ
