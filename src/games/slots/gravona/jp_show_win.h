#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// The panel that shows the jackpot won, and the bonus of three ingots.
class GV_JpShowWin : public Component {
 public:
  Ref<Object> m_goJpBlackBG, m_goJpWin, m_rtJpWinPanel, m_rtJpPanelShine, m_goJpWinPartical, m_goJpBonusWinPartical;
  Ref<Label> m_utxtJpWinNum, m_txtJPBonusWinNum;
  Ref<Animator> m_animScroll, m_animtrWin, m_animtrBonus;
  Ref<Image> m_smrScrollJP, m_imgCoin, m_imgJPWord;

  void ShowJpWinPanel(int32_t Chicken, float WinNum, bool Special, float BonusWinNum);
  void HideJpWinPanel();

  FIELDS(m_goJpBlackBG, m_goJpWin, m_rtJpWinPanel, m_rtJpPanelShine, m_utxtJpWinNum, m_txtJPBonusWinNum, m_animScroll,
         m_animtrWin, m_animtrBonus, m_smrScrollJP, m_imgCoin, m_imgJPWord, m_goJpWinPartical, m_goJpBonusWinPartical)
};
