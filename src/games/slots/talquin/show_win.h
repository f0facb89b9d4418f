#pragma once

#include "framework/game/ui/image_correct.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/bowl/fireworks.h"

// The panel of the three high wins: fireworks, then coins as well, and at last two strings of crackers. It stays until
// ShowWinInit.
class Tqn_ShowWin : public Component {
 public:
  Ref<Object> m_goWord;  // both pictures
  Ref<pX_UImageCorrect> m_imgcWinWordPic, m_imgcRooster;
  std::vector<Ref<Picture>> m_vecWinWordSp, m_vecRooster;  // by level
  Ref<PX_UNumberAnimation> m_unumWinNum;
  Ref<Object> m_goWinParticleCoin, m_goCoinDrop;
  Ref<BowlFireCracker> m_FireCrackerLeft, m_FireCrackerRight;
  Ref<BowlFireWorkMgr> m_FireWorkMgr;

  void ShowWin(int32_t level, int32_t win);  // 0 you win, 1 big win, 2 mega win
  void ShowWinInit();

  FIELDS(m_goWord, m_imgcWinWordPic, m_imgcRooster, sized(m_vecWinWordSp, 3), sized(m_vecRooster, 3), m_unumWinNum,
         m_goWinParticleCoin, m_goCoinDrop, m_FireCrackerLeft, m_FireCrackerRight, m_FireWorkMgr)

 private:
  void LoopScale();
};
