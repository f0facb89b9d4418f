#pragma once

#include "engine/motion/animator.h"
#include "games/fish/common/stage/sound_manager.h"

namespace fish {

// The board of the player's flame bonus: multiplier, win and the time that is left. It counts that time down.
class FlameMenu : public Component {
 public:
  void Toggle(bool isOn);  // it comes with its timer at rest
  void PlayAnimation();    // comes in, and says "ready" when the flame is about to begin
  void PlayGoAnim();
  void StartFlame(Callback<void()> timeupCallback);
  void StopFlame();
  void PauseTime(bool paused) { _timerPaused = paused; }

  void SetInitTime(int32_t time) { SetTime(float(time)); }
  void SetOdds(int32_t odds);
  void SetWin(int32_t win) { txtWin->text = std::to_string(win); }
  void expectTime() { ++m_timesComing; }  // some are on their way
  void PlusTime(int32_t time);            // both do nothing once it has stopped
  void PlusOdds(int32_t odds);

  bool covers(Vec2 onTheCanvas) const;  // a number that stood there would hide a part of it

  const Object& LeftPosition() const { return *leftTransform; }
  const Object& RightPosition() const { return *rightTransform; }

  FIELDS(txtWin, txtOdds, txtTime_1, txtTime_2, animator, leftTransform, rightTransform, m_Sound, m_WaitsForTimes)

 protected:
  void onUpdate() override;

 private:
  void SetTime(float time);
  Routine sayReady();

  Ref<Label> txtWin, txtOdds, txtTime_1, txtTime_2;
  Ref<Animator> animator;
  Ref<Object> leftTransform, rightTransform;
  Ref<BD2Plus_SoundManager> m_Sound;
  float _bonusTime = 0;
  int32_t _curOdds = 0;
  int m_timesComing = 0;
  bool m_WaitsForTimes = false;  // before it is over
  bool _timerEnabled = false, _timerPaused = false, _stopped = false;
  Callback<void()> _onTimeup;
  Run m_ready;
};

}  // namespace fish
