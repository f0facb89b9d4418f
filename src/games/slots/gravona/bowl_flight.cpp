/*
 * Moves the coins of a wild, and the trail with them, along a curve into the tree's bowl.
 * BowlFlight holds the path: fly advances it by the frame time and tells when it is over, and
 * place and shrunk are read after that. Both components get their flight in Begin and follow it in
 * onUpdate, each after a short delay of its own.
 */
#include "games/slots/gravona/bowl_flight.h"

#include <algorithm>
#include <cmath>
#include <numbers>

REGISTER_COMPONENT(GV_WildStopObjToBowl)
REGISTER_COMPONENT(GV_WildParticle)

namespace gravona {
namespace {

constexpr float kSide = 450;  // where the swing would end
constexpr int kSteps = 30;
constexpr float kStepTime = 0.03f;
constexpr float kQuarterTurn = std::numbers::pi_v<float> / 2;

}  // namespace

BowlFlight::BowlFlight(Vec2 from, Vec2 bowl, bool isLeft)
    : m_from(from), m_bowl(bowl), m_swing(((isLeft ? -kSide : kSide) - from.x) * 2 / 3) {}

// A call makes at most one step and drops the time left over, so slow frames lengthen the flight.
// It ends with step 31: at 60 frames a second a step takes two frames, the whole about one second.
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
  // Step 15 gives 1 and step 30 gives 2; the cap holds the object at the bowl during the last
  // step.
  return std::min((float(m_step) + between) / (kSteps / 2), 2.f);
}

float BowlFlight::shrunk() const { return std::max(way() - 1, 0.f); }

// Sine and tangent both run from 0 to 1 in each half, so the halves meet at the turn and the
// second ends exactly at the bowl. They swap axes there: first x slows down while y gains speed,
// then the reverse.
Vec2 BowlFlight::place() const {
  const float half = (m_bowl.y - m_from.y) / 2, t = way();
  if (t <= 1) return m_from + Vec2{m_swing * std::sin(t * kQuarterTurn), half * std::tan(t * kQuarterTurn / 2)};
  const Vec2 turn = m_from + Vec2{m_swing, half};
  return turn +
         Vec2{(m_bowl.x - turn.x) * std::tan((t - 1) * kQuarterTurn / 2), half * std::sin((t - 1) * kQuarterTurn)};
}

}  // namespace gravona

// A coin

namespace {

constexpr float kCoinScale = 0.6f, kCoinScaleAtBowl = 0.2f;

// Shifts x and y independently by whole multiples of step.
Vec2 scattered(Vec2 place, int32_t steps, float step) {
  const auto by = [=] { return float(Random::global().range(-steps, steps + 1)) * step; };
  return place + Vec2{by(), by()};
}

}  // namespace

void GV_WildStopObjToBowl::Begin(Vec2 from, bool isLeft) {
  const Vec2 place = scattered(from, 5, 10), bowl = scattered({m_fGoalX, m_fGoalY}, 3, 1);
  m_flight = {place, bowl, isLeft};
  object().setPos(vec3(place, 1));
  object().setScale({0.1f, 0.1f, 1});
  m_imgAni->setEnabled(true);
  // The coin stays where it is until it has grown; only then does onUpdate move it.
  tween::scale(object(), {kCoinScale, kCoinScale, 1}, 0.2f).onDone({this, [this] { m_bCanMove = true; }});
}

void GV_WildStopObjToBowl::onUpdate() {
  if (!m_bCanMove) return;
  if (!m_flight.fly(Clock::dt())) return CoinInBowl();
  const float scale = lerp(kCoinScale, kCoinScaleAtBowl, m_flight.shrunk());
  object().setScale({scale, scale, 1});
  object().setPos(vec3(m_flight.place(), 1));
}

void GV_WildStopObjToBowl::CoinInBowl() {
  // Stops onUpdate, so that the arrival is handled once. GetCoinInBowl is true from here,
  // GetComplete 0.1 seconds later, when the coin has vanished.
  m_bCanMove = false;
  m_bCoinInBowl = true;
  tween::scale(object(), {0.1f, 0.1f, 1}, 0.1f).onDone({this, [this] {
                                                          m_bComplete = true;
                                                          object().setActive(false);
                                                        }});
}

// The trail

void GV_WildParticle::Begin(Vec2 from, bool isLeft) {
  m_flight = {from, {m_fGoalX, m_fGoalY}, isLeft};
  object().setPos(vec3(from));
}

void GV_WildParticle::onUpdate() {
  // Holds the trail back for its first 0.1 seconds.
  if ((m_wait -= Clock::dt()) > 0) return;
  if (m_flight.fly(Clock::dt())) return object().setPos(vec3(m_flight.place()));
  m_particleSys->stop();
  setEnabled(false);
  // The object outlives the flight by the particles' life, so that those already in the air can
  // fade.
  object().destroy(m_particleSys->life);
}
