#pragma once

#include "engine/motion/clips.h"
#include "games/arcade/vantero/racers.h"

// The eagle crosses the race from either side, above a monkey. If it is out for that one, it strikes on its way, or
// flies past first and then comes back for it.
class VTPLUS_EagleCtrl : public Component {
 public:
  Ref<VTPLUS_MonKeyControl> m_MonkeyControl;
  Ref<Object> m_goEagle_Fly, m_goEagle_Attack, m_goClash;  // in the monkeys' space; the eagles look to the left
  Ref<Clips> m_antrEalgeFly;                               // the fly-by, from where the eagle enters
  float m_fClashPosY = 30, m_fSpeed = 850;

  void PlayWanderEagleObj(std::optional<size_t> victim);
  void EagleInit();
  FIELDS(m_MonkeyControl, m_goEagle_Fly, m_goEagle_Attack, m_goClash, m_antrEalgeFly, m_fClashPosY, m_fSpeed)

 protected:
  void onLate() override;

 private:
  Routine fly(bool isAttack);
  Routine attack();
  void enter(Object& eagle);
  void hide();

  size_t m_iTargetIndex = 0;
  float m_fEaglePosX = 0, m_fDirection = 1;
};
