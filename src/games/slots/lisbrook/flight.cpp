/*
 * Flies an item in an arc from a world position to its counter, then shows the effect there.
 */
#include "games/slots/lisbrook/flight.h"

REGISTER_COMPONENT(Lisbrook_Flight)

Routine Lisbrook_Flight::fly(Vec3 from) {
  constexpr float kFlyTime = 0.8f;
  // Ends a flight that is still under way.
  Clear();
  SndMgr->Play("UrnNumFly");
  m_psFly->setWorldPos(from);
  m_psFly->setActive(true);
  co_await tween::jump(m_psFly, m_psAppear->pos(), m_fJump, 1, kFlyTime);
  m_psFly->setActive(false);
  m_psAppear->setActive(true);
}

void Lisbrook_Flight::Clear() {
  tween::killOn(m_psFly);
  m_psFly->setActive(false);
  m_psAppear->setActive(false);
}
