/*
 * Works out where a flying wild is and how far it has shrunk. Calls to fly move the time on, and
 * way turns steps and time into one number from 0 to 2 that both place and shrunk read.
 */
#include "games/slots/common/bowl/bowl_flight.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr int kSteps = 30;
constexpr float kStepTime = 0.03f;
constexpr float kQuarterTurn = std::numbers::pi_v<float> / 2;

}  // namespace

BowlFlight::BowlFlight(Vec2 from, Vec2 bowl, float side) : m_from(from), m_bowl(bowl), m_swing(side * 2 / 3) {}

// A call advances one step at most and drops the time left over, so slow frames lengthen the
// flight instead of skipping parts of it.
bool BowlFlight::fly(float dt) {
  m_time += dt;
  if (m_time > kStepTime) {
    m_time = 0;
    ++m_step;
  }
  return m_step <= kSteps;
}

float BowlFlight::way() const {
  const float between = std::min(m_time / kStepTime, 1.f);  // steps alone would be seen
  return std::min((float(m_step) + between) / (kSteps / 2), 2.f);
}

float BowlFlight::shrunk() const { return std::max(way() - 1, 0.f); }

Vec2 BowlFlight::place() const {
  const float half = (m_bowl.y - m_from.y) / 2, t = way();
  // At 1 both sine and tangent reach 1, so the halves meet at the turn; at 2 the second half ends
  // exactly at the bowl.
  if (t <= 1) return m_from + Vec2{m_swing * std::sin(t * kQuarterTurn), half * std::tan(t * kQuarterTurn / 2)};
  const Vec2 turn = m_from + Vec2{m_swing, half};
  return turn +
         Vec2{(m_bowl.x - turn.x) * std::tan((t - 1) * kQuarterTurn / 2), half * std::sin((t - 1) * kQuarterTurn)};
}
