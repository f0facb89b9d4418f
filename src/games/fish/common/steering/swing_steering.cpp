/*
 * Moves fish that swim on without a goal. SwingSteering runs speed, turn and clip pace over one
 * pass of the swim clip and then begins a pass to the other side, so the heading swings between
 * two angles. ElectricFishSteering goes straight. Both leave by isHere(), which allows some
 * seconds outside at first.
 */
#include "games/fish/common/steering/swing_steering.h"

namespace fish {

// A flat fish lunges and drifts; a turtle pulls its flippers through.
const SwingParameters SwingParameters::flatFish{.numOfSprite = 26,
                                                .framesPerSecond = 20,
                                                .moveSpeed = 105,
                                                .rotAngle = 26,
                                                .moveCurve = {{{0, 0.35f, 0, 2}, {0.3f, 1.6f}, {1, 0.35f, -0.8f, 0}}},
                                                .rotCurve = {{{0, 0}, {1, 1}}},
                                                .animCurve = {{{0, 0.8f}, {0.3f, 1.5f}, {1, 0.8f}}}};
const SwingParameters SwingParameters::turtle{.numOfSprite = 66,
                                              .framesPerSecond = 30,
                                              .moveSpeed = 80,
                                              .rotAngle = 34,
                                              .moveCurve = {{{0, 0.5f}, {0.35f, 1.5f}, {0.7f, 0.8f}, {1, 0.5f}}},
                                              .rotCurve = {{{0, 0}, {1, 1}}},
                                              .animCurve = {{{0, 1}}}};

// The parameters are held by reference and must outlive the steering.
SwingSteering::SwingSteering(const Start& start, const SeaField& field, const SwingParameters& parameters)
    : Steering(start, field), m_parameters(parameters) {}

void SwingSteering::begin() {
  m_pose.face(m_start.lookAt - m_start.at);
  turnTo(m_parameters.firstSide);
}

void SwingSteering::turnTo(float side) {
  m_side = side;
  m_startRot = m_pose.turn;
  m_frames = {m_parameters.numOfSprite, m_parameters.framesPerSecond};
}

bool SwingSteering::step(float dt) {
  const float t = m_frames.share();
  m_pose.advance(m_parameters.moveSpeed * m_parameters.moveCurve.at(t) * dt);
  // Reckoned from the heading at the start of the pass and not added up, so rounding doesn't
  // gather: the turtle goes from 0 to 34 degrees and back to 0.
  m_pose.turn = m_startRot + m_side * m_parameters.rotAngle * m_parameters.rotCurve.at(t);
  m_frames.time += m_parameters.animCurve.at(t) * dt;
  if (!isHere(m_parameters.grace)) return false;
  // t was read before the time went on, so the full turn has been set when turnTo() takes it as
  // the new start.
  if (t >= 1) turnTo(-m_side);
  return true;
}

void ElectricFishSteering::begin() {
  constexpr float LOOK_AT_RANGE = 150;
  // The two draws stand in separate initialisers, so x is drawn first everywhere.
  const float x = m_chance.range(0.f, LOOK_AT_RANGE), y = m_chance.range(0.f, LOOK_AT_RANGE);
  m_pose.face(Vec2{x, y} - m_start.at);
}

bool ElectricFishSteering::step(float dt) {
  constexpr float MOVE_SPEED = 50;
  m_pose.advance(MOVE_SPEED * dt);
  return isHere(m_grace);
}

}  // namespace fish
