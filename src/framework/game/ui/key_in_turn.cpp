/*
 * Drops a tap on another key less than 40 units from the last one heard while its half second
 * runs; a dropped tap doesn't prolong it.
 */
#include "framework/game/ui/key_in_turn.h"

REGISTER_COMPONENT(KeyInTurn)

void KeyInTurn::onClick() {
  constexpr float kSamePlace = 40;
  const Vec3 place = object().worldPos();
  if (s_tapped && s_tapped != this && s_second.isExpected() && distance(s_place, place) < kSamePlace) return;
  s_second.expect();
  s_tapped = this;
  s_place = place;
  Button::onClick();
}
