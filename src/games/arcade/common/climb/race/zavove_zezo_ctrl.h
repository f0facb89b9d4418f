#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"
#include "engine/motion/players.h"
#include "games/arcade/common/climb/rules/records.h"

namespace climb {

class AudioManager;

// Zanqui, the monkey king. He whirls in and shoots out the free monkeys and the bonus odds, each after a roll; then
// their panels shrink into badges that stay for the rest of the race.
class ZavoveZezoCtrl : public Component {
 public:
  struct Group {
    Ref<Object> root, BG, word, small;
    std::vector<Ref<Label>> numbers;
    float wordY = 0, smallWordY = 0;
    FIELDS(root, BG, word, small, numbers, wordY, smallWordY)
  };

  Ref<AudioManager> m_AudioManager;
  Ref<Clips> m_aniYarnockAni;  // "Wander", "Wreck" (his coming, and from 3 s on his going), "Idle1" and "Shoot"
  Ref<Particles> m_Effect;
  Group m_Free, m_Bonus;
  float m_fWaitToMoveTime = 0.5f, m_fMoveTime = 0.3f;

  bool m_bCanShowOtherPointer = false;  // the free monkeys are known

  void YarnockInitSetFalse();
  void hide() { m_aniYarnockAni->object().setActive(false); }
  void MonkeyAniPlayWander() { AnimationChange("Wander"); }
  Routine SpecialWinUIPlay(Numbers free, int32_t bonusOdds);
  FIELDS(m_AudioManager, m_aniYarnockAni, m_Effect, m_Free, m_Bonus, m_fWaitToMoveTime, m_fMoveTime)

 private:
  void AnimationChange(std::string_view clip);
  void popIn(const Group&, float y);
  void shrink(const Group&);
  Routine idle();
  Routine shoot();
  Routine roll(Ref<Label>, Callback<std::string(const std::string& now)> next, std::string result);

  Run m_idle;
};

}  // namespace climb
