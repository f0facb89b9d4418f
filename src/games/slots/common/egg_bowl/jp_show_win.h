#pragma once

#include "framework/game/ui/number_animation.h"

// The panel of the jackpot that the eggs have won.
class EggBowlJpShowWin : public Component {
 public:
  Ref<Object> m_goJpBlackBG, m_rtJpPanelShine;
  Ref<Image> m_imgJpWinPanel, m_imgJPWord;
  Ref<PX_UNumberAnimation> m_unumJpWinNum;
  std::vector<Ref<Picture>> m_vecJpWinPanelSp, m_vecJpWinWord;  // by level

  Routine ShowJpWinPanel(int32_t Chicken, int32_t WinNum);  // until the amount stands
  void HideJpWinPanel();

  FIELDS(m_goJpBlackBG, m_rtJpPanelShine, m_imgJpWinPanel, m_imgJPWord, m_unumJpWinNum, sized(m_vecJpWinPanelSp, 4),
         sized(m_vecJpWinWord, 4))

 private:
  void ShinePanel();
};
