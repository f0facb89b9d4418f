#pragma once

#include "engine/engine.h"

class PX_UNumberAnimation;

// What burns in Yarnock's fever: fire balls and fire frames on the cells, the title, and the show of fifteen alike.
class YrnK_FeverEft : public Component {
 public:
  std::vector<Ref<Object>> m_vecFireFrame, m_vecFireBall;  // by cell
  Ref<Object> m_goFeverTitle;
  Ref<Object> m_trmAllSameRoot;
  Ref<Image> m_imgAllSame;
  Ref<Label> m_uilAllSameWord;
  Ref<PX_UNumberAnimation> m_pxnaWinNum;
  std::vector<Ref<Picture>> m_vecAllSamePic;  // from symbol 1
  std::vector<std::string> m_vecAllSameWord;

  void ShowFireBall(int cell) { restart(*m_vecFireBall.at(size_t(cell))); }
  void ShowFireFrame(int cell) { restart(*m_vecFireFrame.at(size_t(cell))); }
  void ShowFeverTitle() { restart(*m_goFeverTitle); }
  void FeverTitleInit() { m_goFeverTitle->setActive(false); }
  void PlayAllSameAni(int symbol);
  void PlayAllSameWord(int symbol);
  void ShowAllSameWin(int32_t win);
  void FeverEftInit();  // no fire, nothing alike

  FIELDS(m_vecFireFrame, m_vecFireBall, m_goFeverTitle, m_trmAllSameRoot, m_imgAllSame, m_uilAllSameWord, m_pxnaWinNum,
         m_vecAllSamePic, m_vecAllSameWord)

 private:
  static void restart(Object&);
};
