/*
 * Takes one coin through three phases: it grows where it springs out, shrinks as it flies, and
 * shrinks away in the bowl. The end of the growth lets onUpdate move the coin, and the end of the
 * flight hands over to CoinInBowl.
 */
#include "games/slots/gravona/wild_stop_obj_to_bowl.h"

REGISTER_COMPONENT(GV_WildStopObjToBowl)

namespace {

constexpr float kCoinScale = 0.6f, kCoinScaleAtBowl = 0.2f;

Vec2 scattered(Vec2 place, int32_t steps, float step) {
  // Each axis moves by whole steps, so starts shift by multiples of 10 and goals by multiples of
  // 1.
  const auto by = [=] { return float(Random::global().range(-steps, steps + 1)) * step; };
  return place + Vec2{by(), by()};
}

}  // namespace

void GV_WildStopObjToBowl::Begin(Vec2 from, bool isLeft) {
  using gravona::BowlFlight;
  const Vec2 place = scattered(from, 5, 10), bowl = scattered({m_fGoalX, m_fGoalY}, 3, 1);
  const float side = isLeft ? -BowlFlight::kSide : BowlFlight::kSide;
  m_flight = {place, bowl, (side - place.x) * 2 / 3};
  object().setPos(vec3(place, 1));
  object().setScale({0.1f, 0.1f, 1});
  m_imgAni->setEnabled(true);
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
  // Cleared first, or onUpdate would call this again while the coin shrinks.
  m_bCanMove = false;
  m_bCoinInBowl = true;
  tween::scale(object(), {0.1f, 0.1f, 1}, 0.1f).onDone({this, [this] {
                                                          m_bComplete = true;
                                                          object().setActive(false);
                                                        }});
}
