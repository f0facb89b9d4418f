/*
 * Sets up one tween at creation and uses it for both directions.
 */
#include "framework/game/ui/confirm_failure.h"

void pX_ConfirmFailure::onCreate() {
  s_instance = this;
  m_panel = object().get<Panel>();
  m_twAlpha = object().get<FadeTween>();
  if (!m_twAlpha) m_twAlpha = object().add<FadeTween>();
  m_twAlpha->setEnabled(false);
  m_twAlpha->style = ComponentTween::Once;
  m_twAlpha->duration = DEF_FADE_TIME;
  m_twAlpha->from = 0;
  m_twAlpha->to = 1;
}

void pX_ConfirmFailure::fadeTo(float alpha) {
  // Starts from the present alpha, so a fade that interrupts another one doesn't jump.
  m_twAlpha->from = m_panel->alpha;
  m_twAlpha->reset();
  m_twAlpha->to = alpha;
  m_twAlpha->setEnabled(true);
}

REGISTER_COMPONENT(pX_ConfirmFailure)
