/*
 * Moves the crocodile along one straight line. begin() draws the duration and the line; step()
 * places it by the share of the time that has gone and, on a line past a seat, starts the bite,
 * which snap() then carries to its end.
 */
#include "games/fish/brindor4/rules/crocodile_steering.h"

namespace Brindor4 {

using namespace fish;

void CrocodileSteering::begin() {
  constexpr float kShortest = 15, kLongest = 25, BITE_APPEARANCE_RATE = 0.333f, MOVE_RADIUS = 1200;
  clip = "swim";
  m_bite = {.count = 0};
  m_bitePos.reset();
  m_duration = m_chance.range(kShortest, kLongest);
  if (float(m_chance.sample()) >= BITE_APPEARANCE_RATE) {
    const float angle = m_chance.range(0.f, 360.f) * eng::kDegrees;  // in radians: that is how all clients have it
    const Vec2 from{MOVE_RADIUS * std::cos(angle), MOVE_RADIUS * std::sin(angle)};
    return cross(from, from * -1);
  }
  const auto& seats = KingCrocodileSteering::PLAYER_POSITIONS;
  const int32_t bitten = m_chance.range(0, 4), across = bitten < 2 ? m_chance.range(2, 4) : m_chance.range(0, 2);
  // Lengthens the line by 1200 beyond both seats, so that it passes over the bitten one before it
  // ends.
  const Vec2 reach = eng::unit(seats[bitten] - seats[across]) * MOVE_RADIUS;
  m_bitePos = seats[bitten];
  cross(seats[across] - reach, seats[bitten] + reach);
}

void CrocodileSteering::cross(Vec2 from, Vec2 to) {
  m_pose.at = m_startPos = from;
  m_endPos = to;
  m_pose.face(to - from);
}

bool CrocodileSteering::step(float dt) {
  constexpr float BITE_DISTANCE = 650;
  const float share = (time() - m_start.time) / m_duration;
  m_pose.at = m_startPos + (m_endPos - m_startPos) * share;
  // Forgetting the seat keeps it to one bite a crossing, though it stays this near for many steps.
  if (m_bitePos && Length(m_pose.at - *m_bitePos) < BITE_DISTANCE) {
    m_bitePos.reset();
    m_bite = {48, 24};
    clip = "bite";
    tell(Moment::Bites);
  }
  if (m_bite.count) snap(dt);
  return share <= 1;
}

void CrocodileSteering::snap(float dt) {
  constexpr float kJawsMeet = 1.6f;
  const float before = m_bite.time;
  m_bite.time += dt;
  // Comparing the times before and after tells the moment once, whatever the step: from 1.58 to
  // 1.62 passes 1.6, the next step doesn't.
  if (before < kJawsMeet && m_bite.time >= kJawsMeet) tell(Moment::HasBitten);
  if (!m_bite.hasEnded()) return;
  clip = "swim";
  m_bite = {.count = 0};
}

}  // namespace Brindor4
