#pragma once

#include "engine/core/geometry.h"

namespace gravona {

// The way from a wild to the tree's bowl, in 30 steps: out to one side over half the height, then a curve into the
// bowl.
class BowlFlight {
 public:
  static constexpr float kSide = 450;  // where the swing would end, to the left or the right

  BowlFlight() = default;
  BowlFlight(eng::Vec2 from, eng::Vec2 bowl, float swing) : m_from(from), m_bowl(bowl), m_swing(swing) {}

  bool fly(float dt);  // false: it has arrived
  eng::Vec2 place() const;
  float shrunk() const;  // 0 up to the half of the way, 1 at the bowl

 private:
  float way() const;  // 0 to 2; 1 is the end of the swing
  eng::Vec2 m_from, m_bowl;
  float m_swing = 0;  // how far it goes sidewards
  int m_step = 0;
  float m_time = 0;  // towards the next step
};

}  // namespace gravona
