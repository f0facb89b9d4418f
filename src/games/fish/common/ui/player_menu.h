#pragma once

#include "games/fish/common/stage/event_system.h"
#include "games/fish/common/stage/sound_manager.h"

namespace fish {

// The seconds that the player has left to aim.
class UIPlayerTimer : public Component {
 public:
  void StartTimer(float time, Callback<void()> onTimeup);  // it stays on show until it is stopped
  void StopTimer();
  FIELDS(txtTimer)

 protected:
  void onUpdate() override;

 private:
  void SetTime(float time);
  Ref<Label> txtTimer;
  float _time = 0;
  Callback<void()> _onTimeup;  // none: it does not run
};

// Around the player's own cannon: the bet with its two buttons, the button that changes the cannon, and the pointer
// that shows a newcomer where they sit.
class UIPlayerMenu : public Component {
 public:
  Callback<void()> onFire;  // while there is one, the bet buttons call it instead, and the cannon stays

  void Active(int32_t id);  // slides in at that seat
  void CloseTips() { m_tips->setActive(false); }
  void SetBetValue(int32_t bet) { m_txtBet->text = std::to_string(bet); }
  void ActiveBtns(bool isActive) { _btnsActive = isActive; }
  UIPlayerTimer& timer() const { return *m_Timer; }

  void OnIncreaseBet() { changeBet(true); }
  void OnDecreaseBet() { changeBet(false); }
  void OnChangeCannon();

  FIELDS(m_txtBet, m_tips, m_Timer, m_Events, m_Sound, moveDistance, moveDuration, m_BetStopsAuto)
  METHODS(OnIncreaseBet, OnDecreaseBet, OnChangeCannon)

 protected:
  void onCreate() override;
  void changeBet(bool up);

  Ref<BD2Plus_EventSystem> m_Events;
  Ref<BD2Plus_SoundManager> m_Sound;
  bool _btnsActive = false;

 private:
  Ref<Label> m_txtBet;
  Ref<Object> m_tips;
  Ref<UIPlayerTimer> m_Timer;
  float moveDistance = 100, moveDuration = 1.5f;
  bool m_BetStopsAuto = true;
  Vec2 INIT_POSITION, m_timerPosition;  // on the left seat
  bool _tipsShow = false;
};

}  // namespace fish
