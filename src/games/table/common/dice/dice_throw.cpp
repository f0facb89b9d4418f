#include "games/table/common/dice/dice_throw.h"

#include <cmath>

#include "games/table/common/rules/dice.h"

REGISTER_COMPONENT(table::DiceThrow)

namespace table {

std::vector<DiceThrow::Pose> DiceThrow::choose(uint32_t path) {
  m_roll.kill();
  path %= NumberAfterRolling.size();
  m_sides = NumberAfterRolling[path];
  Random chance(int32_t(path * 7919 + 13));
  const float first = chance.range(0.f, 360.f);
  std::vector<Pose> poses;
  for (size_t i = 0; i < dice.size(); ++i) {
    const float way = first + 120 * float(i) + chance.range(-14.f, 14.f), far = radius * chance.range(0.8f, 1.f);
    poses.push_back({turnBy({0, way, 0}) * Vec3{far, dice[i]->edge / 2, 0},
                     turnBy(Die::restingOn(Roll(m_sides).faces.at(i), chance.range(0.f, 360.f)))});
  }
  return poses;
}

void DiceThrow::rest(uint32_t path) {
  for (size_t i = 0; const Pose& pose : choose(path)) {
    Object& die = dice[i++]->object();
    die.setPos(pose.place);
    die.setTurn(pose.turn);
  }
}

Tween DiceThrow::roll(uint32_t path, Motion motion) {
  constexpr float kBounces = 5, kHalfTurn = 180 * kRadians;
  std::vector<Pose> from;
  for (const auto& die : dice) from.push_back({die->object().pos(), die->object().turn()});
  const std::vector<Pose> to = choose(path);
  const auto place = [=, this](float time) {
    for (size_t i = 0; i < dice.size(); ++i) {
      const float t = std::min(time * (1 + 0.12f * float(i)), 1.f), left = (1 - t) * (1 - t);  // they settle in turn
      Vec3 at = turnBy({0, 360 * float(motion.laps) * (1 - time) * (1 - time), 0}) *
                lerp(from[i].place, to[i].place, ease(Ease::OutCubic, t * 2.5f));
      at.y += motion.height * left * std::abs(std::sin(kHalfTurn * kBounces * t * (0.6f + 0.4f * t)));
      const Quat lean = turnBy({0, 110 * float(i), 0}), back = turnBy({0, -110 * float(i), 0});
      dice[i]->object().setPos(at);
      dice[i]->object().setTurn(lean * turnBy({360 * float(motion.spins) * left, 0, 0}) * back *
                                slerp(from[i].turn, to[i].turn, std::min(t * 2, 1.f)));
    }
  };
  return m_roll = tween::value(this, 0, 1, motion.secs, {this, place}).ease(Ease::Linear);
}

void DiceThrow::lineUp() {
  m_roll.kill();
  m_sides = 111;
  for (size_t i = 0; i < dice.size(); ++i) {
    const float edge = dice[i]->edge;
    dice[i]->object().setPos({(float(i) - 1) * edge * 1.5f, edge / 2, 0});
    dice[i]->object().setAngles(Die::restingOn(1, -12));
  }
}

void DiceThrow::show(int faces) {
  for (size_t i = 0; i < dice.size(); ++i) dice[i]->renumber(Roll(m_sides).faces.at(i), Roll(faces).faces.at(i));
}

int DiceThrow::facesOnTop() const {
  std::vector<int> faces;
  for (const auto& die : dice) faces.push_back(die->faceOnTop());
  return numberOf(faces);
}

void DiceThrow::onLate() {
  for (size_t i = 0; i < shadows.size(); ++i) {
    const Vec3 at = dice[i]->object().pos();
    const float size = 1 / (1 + std::max(at.y - dice[i]->edge / 2, 0.f) / 200);
    shadows[i]->setActive(dice[i]->object().activeSelf());
    shadows[i]->setPos({at.x, 0, at.z});
    shadows[i]->setScale({size, size, 1});
  }
}

}  // namespace table
