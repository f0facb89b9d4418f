/*
 * Steers the turtle, the crocodile and the dragons in fixed steps. begin() sets up the course from
 * the start and the seeded chances, then step() moves the pose, changes state and tells the
 * moments for the scene; false from step() means that the fish has left. The turtle goes through
 * its states in one order, the crocodile takes one of two courses, and a dragon's place follows
 * from the clock and one drawn direction.
 */
#include "games/fish/common/steering/king_steering.h"

#include <iterator>

namespace fish {

// --- the turtle

void KingTurtleSteering::begin() {
  m_pose.face(m_start.lookAt - m_start.at);
  m_boundTimes = 0;
  m_isEnter = false;
  enter(ENTER);
}

// Sets what a state needs once, at its beginning. The slide starts from the present place, so
// rush() must have moved and turned the turtle before it calls this.
void KingTurtleSteering::enter(ENUM_STEERING_STATE state) {
  constexpr int32_t kFramesOfAStep = 32;
  m_state = state;
  m_timer = 0;
  canBeHit = state == MOVE;
  if (state == ENTER) {
    clip = "enter";
    tell(Moment::Enters);
  } else if (state == SLIDE) {
    m_slideStart = m_pose.at;
  } else if (state == WAIT) {
    m_pose.face(m_pose.at * -1);
    clip = "fire";
    tell(Moment::Roars);
  } else {
    m_frames = {kFramesOfAStep, 24};
    clip = "swim";
  }
}

bool KingTurtleSteering::step(float dt) {
  constexpr float SLIDE_DISTANCE = 250, SLIDE_TIME = 1.2f;
  m_timer += dt;
  switch (m_state) {
    case ENTER:
      rush(dt);
      return true;
    case SLIDE:
      m_pose.at =
          m_slideStart + m_pose.ahead() * (SLIDE_DISTANCE * eng::ease(eng::Ease::OutQuad, m_timer / SLIDE_TIME));
      if (m_timer >= SLIDE_TIME) enter(WAIT);
      return true;
    case WAIT:
      if (m_timer >= m_manner.fireTime) enter(MOVE);
      return true;
    case MOVE:
      stamp(dt);
      return m_field.isInsideBigBounds(m_pose.at);
  }
  return false;
}

// Until it is on the screen nothing is probed, or the way in would count as a bounce. Then a point
// 80 ahead is tested: beyond a side edge it flips x, else y, so in a corner x alone turns. With
// three bounces the third one begins the slide.
void KingTurtleSteering::rush(float dt) {
  constexpr float DETECT_BOUND_LENGTH = 80;
  if (!m_isEnter) {
    m_pose.advance(m_manner.enterSpeed * dt);
    m_isEnter = m_field.IsInsideScreen(m_pose.at);
    return;
  }
  Vec2 d = m_pose.ahead();
  const Vec2 probe = m_pose.at + d * DETECT_BOUND_LENGTH;
  const bool isAside = std::abs(probe.x) > m_field.half.x, bounces = !m_field.IsInsideScreen(probe);
  if (bounces) (isAside ? d.x : d.y) *= -1;
  m_pose.at = m_pose.at + d * (m_manner.enterSpeed * dt);
  if (!bounces) return;
  if (m_manner.reachesEdges)
    m_pose.at = {std::clamp(probe.x, -m_field.half.x, m_field.half.x),
                 std::clamp(probe.y, -m_field.half.y, m_field.half.y)};
  m_pose.face(d);
  tell(Moment::Bounces);
  if (++m_boundTimes >= m_manner.bounces) enter(SLIDE);
}

void KingTurtleSteering::stamp(float dt) {
  if (!m_manner.stamps) return m_pose.advance(m_manner.moveSpeed * dt);
  constexpr int32_t LEFT_FOOT = 8, RIGHT_FOOT = 24;  // the frames in which they touch the ground
  static const eng::Curve kStride{{{0, 0.3f}, {0.25f, 1.8f}, {0.5f, 0.3f}, {0.75f, 1.8f}, {1, 0.3f}}};
  const int32_t before = m_frames.index();
  m_pose.advance(m_manner.moveSpeed * kStride.at(m_frames.share()) * dt);
  m_frames.time += dt;
  // The index before the step is compared with the one after it. At 24 frames a second a step of
  // 0.02 is less than a frame, and a foot would else be heard twice.
  if (before < LEFT_FOOT && m_frames.index() >= LEFT_FOOT) tell(Moment::LeftFoot);
  if (before < RIGHT_FOOT && m_frames.index() >= RIGHT_FOOT) tell(Moment::RightFoot);
  if (m_frames.hasEnded()) m_frames.time = 0;
}

// --- the crocodile

namespace {

constexpr float INIT_RADIUS = 1200;

const eng::Curve kCrossings[] = {
    {{{0, 0, 0, 1}, {1, 1, 1, 0}}},                                                   // evenly
    {{{0, 0, 0, 1.6f}, {0.5f, 0.5f, 0.3f, 0.3f}, {1, 1, 1.6f, 0}}},                   // lingers in the middle
    {{{0, 0, 0, 1.2f}, {0.4f, 0.45f, 0.5f, 0.5f}, {0.6f, 0.5f, 0.5f}, {1, 1, 1.9f}}}  // and darts away
};

}  // namespace

// The chances are drawn in a fixed order, which all who hold the seed must share; another draw in
// between would change the whole course.
void KingCrocodileSteering::begin() {
  constexpr float MIN_TIME = 15, MAX_TIME = 25, BITE_GATE = 0.333f;
  clip = "swim";
  m_endTime = m_start.time + m_chance.range(MIN_TIME, MAX_TIME);
  m_moveCurve = &kCrossings[m_chance.range(0, int32_t(std::size(kCrossings)))];
  if (float(m_chance.sample()) >= BITE_GATE)
    crossAnywhere();
  else
    goForASeat();
}

void KingCrocodileSteering::crossAnywhere() {
  m_state = MOVE;
  m_pose.at = m_initPosition = RotateXY({INIT_RADIUS, 0}, m_chance.range(0.f, 360.f));
  m_pose.face(m_initPosition * -1);
}

void KingCrocodileSteering::goForASeat() {
  m_state = BITE_MOVE;
  // It comes from the far side: seats 0 and 1 are approached from 2 or 3, and the other way round.
  // For seat 0 from 3 it starts at (-220, 980), swims 560 and bites once less than 800 is left.
  const int32_t seat = m_chance.range(0, 4), from = seat < 2 ? m_chance.range(2, 4) : m_chance.range(0, 2);
  m_bitten = PLAYER_POSITIONS[seat];
  const Vec2 way = eng::unit(m_bitten - PLAYER_POSITIONS[from]);
  m_pose.at = PLAYER_POSITIONS[from] - way * (INIT_RADIUS / 2);
  m_pose.face(way);
}

bool KingCrocodileSteering::step(float dt) {
  constexpr float SWIM_VELOCITY = 230, BITE_DISTANCE = 800;
  static const eng::Curve kLunge{{{0, 1}, {0.3f, 0.4f}, {0.55f, 3.4f}, {1, 1}}};
  if (m_state == MOVE) {
    const float share = (time() - m_start.time) / (m_endTime - m_start.time);
    // Curve values of 0, 0.5 and 1 give the start, the middle and the point opposite the start.
    m_pose.at = m_initPosition * (1 - 2 * m_moveCurve->at(share));
    return time() <= m_endTime;
  }
  m_pose.advance(SWIM_VELOCITY * (m_state == BITE ? kLunge.at(m_bite.share()) : 1) * dt);
  if (m_state == BITE_MOVE && Length(m_pose.at - m_bitten) < BITE_DISTANCE) {
    m_state = BITE;
    m_bite = {48, 24};
    clip = "bite";
    tell(Moment::Bites);
  } else if (m_state == BITE && (m_bite.time += dt, m_bite.hasEnded())) {
    m_state = BITE_END;
    clip = "swim";
    tell(Moment::HasBitten);
  }
  // It may begin outside the bounds, so being outside counts only after the bite.
  return m_state != BITE_END || m_field.isInsideBigBounds(m_pose.at);
}

// --- the dragons

void DragonSteering::begin() {
  m_direction = 360 / float(m_flight.directions) * float(m_chance.range(0, m_flight.directions));
  // Gives the first pose now, as restart() copies it as the one to blend from.
  step(0);
}

static const Route& dragonsWay() {
  static const Route all({{-1250, -60},
                          {-620, -150},
                          {-60, -110},
                          {250, 60},
                          {60, 200},
                          {-190, 110},
                          {-60, -80},
                          {330, -70},
                          {760, 90},
                          {1250, 40}});
  return all;
}

bool DragonSteering::step(float) {
  constexpr float kAhead = 0.002f;
  const float now = share(time());
  const Route& way = m_flight.way ? *m_flight.way : dragonsWay();
  const Vec2 at = way.at(now);
  m_pose.at = m_start.at + RotateXY(at, m_direction);
  m_pose.face(RotateXY(way.at(now + kAhead) - at, m_direction));
  // True in the one step that crosses the share: with 20 seconds and calls at 0.5, about 10
  // seconds after the start.
  if (now >= m_flight.calls && share(time() - kStep) < m_flight.calls) tell(Moment::Calls);
  return now < 1;
}

}  // namespace fish
