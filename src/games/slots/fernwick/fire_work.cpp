/*
 * Waits for the delay once, then plays one burst after another, with 0.2 seconds of darkness after
 * each.
 */
#include "games/slots/fernwick/fire_work.h"

REGISTER_COMPONENT(FRW_FireWork)

Routine FRW_FireWork::LoopFireWork() {
  constexpr double kPause = 0.2;
  m_aniFireWork->object().setActive(false);
  co_await seconds(m_fDelay);
  for (;;) {
    StartFireWork();
    co_await seconds(m_aniFireWork->lengthOf("Burst"));
    m_aniFireWork->object().setActive(false);
    co_await seconds(kPause);
  }
}

void FRW_FireWork::StartFireWork() {
  Random& chance = Random::global();
  Object& burst = m_aniFireWork->object();
  // Colour and place change while the burst is hidden, so it is not seen to jump.
  burst.first<Image>()->color = m_vecColor.at(size_t(chance.range(0, int32_t(m_vecColor.size()))));
  burst.setPos({float(chance.range(-60, 60)), float(chance.range(-30, 30))});
  burst.setActive(true);
  m_aniFireWork->play("Burst");
}
