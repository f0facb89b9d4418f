#pragma once

#include "games/slots/common/column/audio_mgr.h"

// The win of the egg game: the screen darkens, sparks rise, and a scroll opens with the amounts.
class Pommeral_JpShowWin : public Component {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Panel> m_cvsGrpJpWin;
  Ref<Object> m_goJpBlackBG, m_goJpWinPartical, m_goJpWin, m_goBonus;
  Ref<Image> m_smrScrollJP, m_imgJPWord;
  Ref<Label> m_utxtJpWinNum, m_txtJPBonusWinNum;
  std::vector<Ref<Picture>> m_vecJpWinWord;  // Grand, Major, Minor, Mini

  void ShowJpWinPanel(int32_t Chicken, int32_t WinNum, int32_t BonusWinNum);
  void FadeOut();
  void HideJpWinPanel();

  FIELDS(m_AudioMgr, m_cvsGrpJpWin, m_goJpBlackBG, m_goJpWinPartical, m_goJpWin, m_goBonus, m_smrScrollJP, m_imgJPWord,
         m_utxtJpWinNum, m_txtJPBonusWinNum, sized(m_vecJpWinWord, 4))

 private:
  Routine unroll();
};
