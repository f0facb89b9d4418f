#pragma once

#include "engine/engine.h"
#include "framework/game/ui/image_correct.h"
#include "framework/game/ui/number_animation.h"

// The panel of the three high wins: word, light rays, the win that rolls up, and the growing tree of a mega win. It
// stays until ShowWinInit.
class GV_ShowWin : public Component {
 public:
  Ref<Image> m_imgBlackBG, m_imgWin;
  Ref<Object> m_imgMegaWin, m_goShowWin, m_goMegaWinPartical_01, m_goMegaWinPartical_02, m_goShowWinWord;
  std::vector<Ref<Object>> m_goWinLight;  // you win, big win, mega win
  Ref<pX_UImageCorrect> m_imgcWinWordPic;
  Ref<PX_UNumberAnimation> m_unumWinNum;
  Ref<Object> m_goMegaTree, m_goMegaTreePartical;
  std::vector<Ref<Object>> m_goTreeLevel;
  std::vector<Ref<Picture>> m_vecWinWordSp, m_vecWinWordImgSp;  // by level

  void ShowWin(int32_t type, int32_t win);  // 0 you win, 1 big win, 2 mega win
  void ShowWinInit();

  FIELDS(m_imgBlackBG, m_imgMegaWin, m_goShowWin, sized(m_goWinLight, 3), m_goMegaWinPartical_01,
         m_goMegaWinPartical_02, m_goShowWinWord, m_imgcWinWordPic, m_unumWinNum, m_imgWin, m_goMegaTree,
         sized(m_goTreeLevel, 3), m_goMegaTreePartical, sized(m_vecWinWordSp, 3), sized(m_vecWinWordImgSp, 2))

 protected:
  void onStart() override { ShowWinInit(); }

 private:
  Routine popIn(int32_t type, int32_t win);
  Routine _setTreeLevelUp();
  Routine growTree(size_t level, float to, float secs);
  void showTree(size_t level);
  Run m_show, m_tree;
  Sequence m_sequence;
};
