#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/fading.h"
#include "framework/kit/ui/custom_btn.h"
#include "games/table/stud/game_app.h"

namespace stud {

// Chooses how much a bet or a raise is. What the player moves is told beside it for a moment, and then the most that he
// can play for.
class BetSlideBarCtl : public Component {
 public:
  void Show(RaiseRange);
  void Hide() { m_container->setActive(false); }
  int32_t playerBetRise() const { return m_range.amountAt(m_slider->value); }
  FIELDS(app, sounds, m_container, m_slider, m_plusBtn, m_minusBtn, m_tipGo, m_tipValue, m_tipBetRaiseGo, m_tipBetValue,
         sliderBarShowBetRaiseTipTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void moveBy(int steps);
  void moved(float value);

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_container;
  Ref<Slider> m_slider;
  Ref<kit::CustomBtn> m_plusBtn, m_minusBtn;
  Ref<Fading> m_tipGo, m_tipBetRaiseGo;
  Ref<Label> m_tipValue, m_tipBetValue;
  float sliderBarShowBetRaiseTipTime = 1.5f, m_showBetRaiseTipTime = 0;
  RaiseRange m_range;
};

}  // namespace stud
