/*
 * Sends streams of coins from a wild's cell to the goal. Each stream starts one trail and then its
 * coins at short intervals, and every one of these is a routine that moves its own clone along a
 * BowlFlight. The streams count themselves in m_streams, and the one that brings it back to zero
 * raises allLanded.
 */
#include "games/slots/common/bowl/wild_obj_mgr.h"

#include "engine/motion/players.h"
#include "games/slots/common/bowl/bowl_flight.h"

REGISTER_COMPONENT(BowlWildObjMgr)

namespace {

// Moves each axis by a whole number of steps: 5 and 10 give -50, -40 and so on up to 50.
Vec2 scattered(Vec2 place, int32_t steps, float step) {
  const auto by = [=] { return float(Random::global().range(-steps, steps + 1)) * step; };
  return place + Vec2{by(), by()};
}

}  // namespace

void BowlWildObjMgr::ShowWildStopObj(int32_t cell) {
  start(stream(placeOf(*m_vecWildObjCreat.at(size_t(cell))), cell < m_iCellsOnTheLeft ? -1 : 1));
}

Routine BowlWildObjMgr::landed() {
  // With nothing in flight it raises the event at once. After a wait the last stream has raised it
  // too, so a listener can hear it twice.
  if (!GetAllComplete()) co_await until({this, &BowlWildObjMgr::GetAllComplete});
  allLanded();
}

Routine BowlWildObjMgr::stream(Vec2 from, float sign) {
  constexpr float kBetweenCoins = 0.05f;
  ++m_streams;
  start(trail(from, sign * m_fTrailSide));
  // The first coin flies whatever the count is, so a count of 0 still sends one.
  Run last = start(coin(from, sign * m_fCoinSide, true));
  for (int32_t made = 1; made < m_iCoinCount; ++made) {
    co_await seconds(kBetweenCoins);
    last = start(coin(from, sign * m_fCoinSide, false));
  }
  co_await last;
  if (--m_streams == 0) allLanded();
}

Routine BowlWildObjMgr::coin(Vec2 from, float side, bool isFirst) {
  constexpr float kLarge = 0.6f, kAtBowl = 0.2f;
  constexpr Vec3 kTiny{0.1f, 0.1f, 1};
  from = scattered(from, 5, 10);
  // The side is an x in the group, made relative to the start here: -450 from -100 gives -350.
  BowlFlight flight(from, scattered(placeOf(*m_goGoal), 3, 1), side - from.x);
  const Ref<Object> coin = m_goCoinOri->clone(m_goCoinGroup);
  coin->setActive(true);
  coin->setPos(vec3(from));
  coin->setScale(kTiny);
  co_await tween::scale(coin, {kLarge, kLarge, 1}, 0.2f);
  while (flight.fly(Clock::dt())) {
    const float scale = lerp(kLarge, kAtBowl, flight.shrunk());
    coin->setScale({scale, scale, 1});
    coin->setPos(vec3(flight.place()));
    co_await frame();
  }
  if (isFirst) firstLanded();
  co_await tween::scale(coin, kTiny, 0.1f);
  coin->destroy();
}

Routine BowlWildObjMgr::trail(Vec2 from, float side) {
  BowlFlight flight(from, placeOf(*m_goGoal), m_bTrailSwingsWide ? side + from.x : side - from.x);
  const Ref<Object> trail = m_goWildParticleOri->clone(m_goCoinGroup);
  trail->setPos(vec3(from));
  trail->setActive(true);
  co_await seconds(0.1);
  while (flight.fly(Clock::dt())) {
    trail->setPos(vec3(flight.place()));
    co_await frame();
  }
  const Ref<Particles> sparks = trail->get<Particles>();
  sparks->stop();
  // The object outlives the flight by the life of its sparks, so that they can fade.
  trail->destroy(sparks->life);
}
