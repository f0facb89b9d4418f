#include "games/fish/common/steering/taco_steering.h"

#include "games/fish/common/rules/route.h"

namespace fish {
namespace {

constexpr KingTacoSteering::FootInfo kPlaces[KingTacoSteering::kLocations] = {
    {{42, 97.5f}, 150, 1.15f, 501, 12}, {{-61, 27}, -70, 1.15f, 504, 13}, {{-165, 135}, -125, 1.7f, 507, 13},
    {{14.5f, -50}, -5, 1.7f, 510, 12},  {{60, 212}, 125, 1.7f, 513, 13},  {{210.5f, -120}, 60, 1.7f, 516, 13}};

// The ways of its tip, as it comes out and as it swings.
const Route& appearing() {
  static const Route way({{0, -265}, {54, -221}, {107, -179}, {113, -144}, {90, -76}, {47, -12}, {18, 11}, {-24, 24}});
  return way;
}
const Route& swinging() {
  static const Route way({{-27, 24},
                          {-94, 16},
                          {-136, -6},
                          {-150, -27},
                          {-123, -14},
                          {-66, 17},
                          {-5, 32},
                          {62, 22},
                          {111, -3},
                          {135, -39},
                          {115, -44},
                          {73, -16},
                          {24, 11},
                          {-27, 24}});
  return way;
}

}  // namespace

KingTacoSteering::KingTacoSteering(const Start& start, const SeaField& field, eng::Callback<float()> groundTurn)
    : Steering(start, field), m_place(kPlaces[start.seed]), m_groundTurn(std::move(groundTurn)) {}

void KingTacoSteering::enter(ENUM_STEERING_STATE state, std::string_view name, int32_t frames) {
  m_state = state;
  m_frames = {frames, 30};
  clip = name;
}

void KingTacoSteering::begin() {
  canBeHit = true;
  m_isSwinging = false;
  enter(APPEAR, "appear", 62);
  step(0);
}

bool KingTacoSteering::step(float dt) {
  m_frames.time += dt;
  const bool hasEnded = m_frames.hasEnded();
  if (m_state == APPEAR && hasEnded) {
    enter(SWING, "swim", 74);
    m_isSwinging = true;
  } else if (m_state == SWING && time() - m_start.time >= m_place.Alive) {
    canBeHit = false;
    m_state = SWING_TO_RETRACT;
  } else if (m_state == SWING_TO_RETRACT && hasEnded) {
    enter(RETRACT, "retract", 64);
    m_isSwinging = false;
  } else if (hasEnded) {
    m_frames.time = 0;
    if (m_state == RETRACT) return false;
  }
  const float share = m_frames.share();
  m_reach = m_state == APPEAR ? share : m_state == RETRACT ? 1 - share : 1;
  m_tip = m_reach < 1 ? appearing().at(m_reach) : swinging().at(share);

  const float turn = m_groundTurn();
  m_pose = {RotateXY(m_place.Pos, turn), m_place.Rot + turn};
  return true;
}

}  // namespace fish
