#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// The panel that shows the jackpot won, and the bonus of three ingots. It stays until HideJpWinPanel.
class GV_JpShowWin : public Component {
 public:
  Ref<Object> m_goJpBlackBG, m_goJpWin, m_rtJpPanelShine, m_goJpWinPartical, m_goJpBonusWinPartical;
  Ref<Label> m_utxtJpWinNum, m_txtJPBonusWinNum;
  Ref<Animator> m_animScroll, m_animtrBonus;
  Ref<Image> m_smrScrollJP, m_imgCoin, m_imgJPWord;
  Ref<Panel> m_cvsGrpJpWin;
  std::vector<Ref<Picture>> m_vecJpWinBg, m_vecJpWinCoin, m_vecJpWinWord;  // Grand to Mini

  void ShowJpWinPanel(int32_t Chicken, int32_t WinNum, bool Special,
                      int32_t BonusWinNum);  // Chicken: 0 Grand to 3 Mini
  void HideJpWinPanel();
  void FadeOut(float secs);

  FIELDS(m_goJpBlackBG, m_goJpWin, m_rtJpPanelShine, m_utxtJpWinNum, m_txtJPBonusWinNum, m_animScroll, m_animtrBonus,
         m_smrScrollJP, m_imgCoin, m_imgJPWord, m_goJpWinPartical, m_goJpBonusWinPartical, m_cvsGrpJpWin,
         sized(m_vecJpWinBg, 4), sized(m_vecJpWinCoin, 4), sized(m_vecJpWinWord, 4))

 protected:
  void onStart() override { HideJpWinPanel(); }

 private:
  void SetJpWinContent(int32_t Chicken);
  Routine celebrate(bool Special);
  void ShinePanel();
  void _setWinPartical(bool bisOpen);
};
