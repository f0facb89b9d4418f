#pragma once

#include "engine/engine.h"
#include "games/fish/common/stage/sound_manager.h"

namespace fish {

// A number on the canvas: which strike of a bonus this is, or by how much it multiplies. It pops up the larger the more
// it is.
class BonusTips : public Component {
 public:
  void SetValue(int32_t value, float shrinks = 0);  // seconds, from the size that its value deserves; 0: at once
  float sizeOf(int32_t value) const { return DEF_SCALE_MIN + DEF_PRE_SCALE_ADD * float(value - 1); }
  void ShowTurnCircle() { m_turns = true; }
  void FadeOut(float secs = 1.5f) { tween::fade(m_Text, 0, secs); }
  FIELDS(m_Text, m_Sign, DEF_SCALE_MIN, DEF_PRE_SCALE_ADD)

 protected:
  void onEnable() override;
  void onUpdate() override;

 private:
  Ref<Label> m_Text;
  std::string m_Sign;  // before the number
  float DEF_SCALE_MIN = 1.4f, DEF_PRE_SCALE_ADD = 0.2f;
  float m_angle = 0;
  bool m_turns = false;
};

// Tells the player how to fire a bonus cannon, and counts the last seconds before it fires by itself.
class Countdown : public Component {
 public:
  void ShowHint() { m_Hint->setActive(true); }
  void UpdateCountDownNum(int32_t seconds);
  void HideCountDownNum();  // and the hint
  FIELDS(m_Number, m_Hint, m_Sound)

 protected:
  void onCreate() override { HideCountDownNum(); }

 private:
  Ref<Label> m_Number;
  Ref<Object> m_Hint;
  Ref<BD2Plus_SoundManager> m_Sound;
  int32_t m_iCDTime = -1;
};

}  // namespace fish
