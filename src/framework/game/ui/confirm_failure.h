/*
 * Gives access to the component created last, whose panel fades over half a second from whatever
 * alpha it has.
 */
#pragma once

#include "engine/engine.h"

// Fades the panel beside it in and out.
class pX_ConfirmFailure : public Component {
 public:
  static constexpr float DEF_FADE_TIME = 0.5f;
  static Ref<pX_ConfirmFailure> Instance() { return s_instance; }
  void fadeIn() { fadeTo(1); }
  void fadeOut() { fadeTo(0); }

 protected:
  void onCreate() override;

 private:
  void fadeTo(float alpha);
  Ref<Panel> m_panel;
  Ref<FadeTween> m_twAlpha;
  static inline Ref<pX_ConfirmFailure> s_instance;
};
