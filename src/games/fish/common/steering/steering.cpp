/*
 * Turns the game's clock into whole steps and blends the last two poses for what is shown. After a
 * jump back in time the fish begins anew from its seed and repeats its steps.
 */
#include "games/fish/common/steering/steering.h"

namespace fish {

void Steering::restart() {
  m_chance = eng::Random(m_start.seed);
  m_pose = {m_start.at};
  m_time = m_start.time;
  m_steps = 0;
  m_hasLeft = false;
  begin();
  m_before = m_pose;
}

void Steering::sync(float gameTime) {
  if (gameTime < m_time) m_steps = -1;
}

bool Steering::update(float gameTime) {
  constexpr float kStale = 25;  // steps: what happened earlier is neither shown nor heard
  m_moments.clear();
  if (m_steps < 0) restart();
  const float due = (gameTime - m_start.time) / kStep;
  while (!m_hasLeft && float(m_steps + 1) <= due) {
    m_before = m_pose;
    m_time = m_start.time + float(++m_steps) * kStep;
    // Moments more than 25 steps, half a second, behind are dropped.
    if (due - float(m_steps) > kStale) m_moments.clear();
    m_hasLeft = !step(kStep);
  }
  const float share = std::clamp(due - float(m_steps), 0.f, 1.f);
  position = m_before.at + (m_pose.at - m_before.at) * share;
  // Takes the short way round: from 350 to 10 degrees is +20.
  angle = m_before.turn + std::remainder(m_pose.turn - m_before.turn, 360.f) * share;
  return !m_hasLeft;
}

}  // namespace fish
