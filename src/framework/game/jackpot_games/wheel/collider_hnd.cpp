/*
 * Turns the pointer according to how far a pin pushes it. follow() compares this step's contact
 * with the last one, so it has to be called even while nothing touches.
 */
#include "framework/game/jackpot_games/wheel/collider_hnd.h"

#include <cmath>

REGISTER_COMPONENT(JP_ColliderHnd)

float JP_ColliderHnd::angle() const { return std::remainder(object().angles().z, 360.f); }

void JP_ColliderHnd::swing(float to, float secs, Ease::Kind ease) {
  tween::killOn(this);
  // angle() folds 350 to -10, so the swing takes the short way round.
  tween::value(this, angle(), to, secs, [this](float z) { object().setAngles({0, 0, z}); }).ease(ease);
}

void JP_ColliderHnd::follow(float push) {
  constexpr float kBent = 55;
  const bool was = std::exchange(m_touched, push >= 0);
  if (m_touched && !isTrigger) {
    tween::killOn(this);
    object().setAngles({0, 0, kBent * push});
  } else if (m_touched && !was) {
    swing(kBent, 0.05f);
  } else if (!m_touched && was) {
    released();
    // On a fast wheel, a release at 45 falls to 20 in 0.04 s and one at 15 goes to 0; below 10 the
    // running swing is left alone.
    const float a = angle();
    if (!isTrigger)
      swing(0, 0.25f, Ease::OutBack);
    else if (a >= 10)
      swing(a < 20 ? 0 : 20, a > 40 ? 0.04f : 0.06f);
  }
}

void JP_ColliderHnd::Clear() {
  tween::killOn(this);
  object().setAngles({});
  isTrigger = m_touched = false;
}
