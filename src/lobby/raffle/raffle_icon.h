#pragma once

#include "engine/engine.h"

// The strip that slides in to say that the player takes part in the next draw.
class Raffle_Notify : public Component {
 public:
  void ShowNofity(Callback<void()> CB);  // CB comes at its end, however it ends; at once while another one runs
  void Hide();

  Ref<Object> m_rtfNotifyMove;
  FIELDS(m_rtfNotifyMove)
  METHODS(Hide)

 private:
  Routine slide();
  Callback<void()> m_ended;
};

// The raffle's icon: the bar that play fills, then the countdown to the draw; dark while there is nothing to fill.
class Raffle_IconMgr : public Component {
 public:
  enum IconMode : uint8_t { Disabled, Accumulating, CountDown };
  void SwitchMode(IconMode);
  void UpdateBarFill(int32_t percent, bool rightNow);
  void ShowNofity(Raffle_Notify&, Callback<void()> CB = {});

  Ref<Button> m_btnIcon;
  Ref<Image> m_imgBar;
  Ref<Object> m_tfIconRoot, m_goNormalWord, m_goCDTimeRoot;
  Ref<ScaleTween> m_aniFullEffect;
  Ref<Label> m_txtCDTime;
  FIELDS(m_btnIcon, m_imgBar, m_tfIconRoot, m_goNormalWord, m_goCDTimeRoot, m_aniFullEffect, m_txtCDTime)

 private:
  void _CheckFill(int32_t percent);
  void resetFullEffect();
  bool m_bHadFill = false;
};
