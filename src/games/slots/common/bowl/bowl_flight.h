#pragma once

#include "engine/engine.h"

// The way from a wild to the bowl, in 30 steps: out to one side over half the height, then a curve into the bowl.
class BowlFlight {
 public:
  BowlFlight(Vec2 from, Vec2 bowl, float side);  // it swings out by two thirds of `side`

  bool fly(float dt);  // false: it has arrived
  Vec2 place() const;
  float shrunk() const;  // 0 up to the half of the way, 1 at the bowl

 private:
  float way() const;  // 0 to 2; 1 is the end of the swing
  Vec2 m_from, m_bowl;
  float m_swing = 0;
  int m_step = 0;
  float m_time = 0;  // towards the next step
};
