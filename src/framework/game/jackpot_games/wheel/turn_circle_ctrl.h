#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// The disc that covers the wheel until the server has said what is on it: it turns while it waits, and goes in a flash.
class JP_TurnCircleCtrl : public Component {
 public:
  void ShowWheelScreen() { m_sptWheelScreen->object().setActive(true); }
  void ShowWait();
  Tween ShowFadeOut(Callback<void()> turn);  // calls `turn` when the flash is brightest
  void Clear();

  Ref<Object> m_tfRotCntr;
  Ref<Particles> m_psRot1, m_psRot2, m_psCircle;
  Ref<Image> m_sptWheelScreen, m_sptWheelYellow;
  FIELDS(m_tfRotCntr, m_psRot1, m_psRot2, m_psCircle, m_sptWheelScreen, m_sptWheelYellow)

 protected:
  void onCreate() override { Clear(); }

 private:
  Tween m_flash;
};
