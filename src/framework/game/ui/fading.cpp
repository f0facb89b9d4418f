/*
 * Switches a panel at once or by a fade; both kill the running fade first, so it can't overwrite
 * the newer state.
 */
#include "framework/game/ui/fading.h"

REGISTER_COMPONENT(Fading)

Ref<Panel> Fading::take(bool be) {
  m_tween.kill();
  m_shown = be;
  const Ref<Panel> panel = object().get<Panel>();
  panel->touchable = be;
  return panel;
}

void Fading::show(bool be) { take(be)->alpha = be; }

Tween Fading::fade(bool be) { return m_tween = tween::fade(take(be), be, m_secs); }
