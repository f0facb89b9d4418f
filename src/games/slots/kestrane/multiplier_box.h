#pragma once

#include "engine/motion/animator.h"
#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// The box with the free game's multiplier. It has three levels, each with its look, its music and a board that carries
// the number down to a win. It stands on its animator's object, whose events call it.
class KSN_FreeAnimatorState : public Component {
 public:
  Ref<Ksn_GameManager> gameManager;
  Ref<Animator> m_animatorFreeState;
  std::vector<Ref<Label>> m_textMupleNumber;
  std::vector<Ref<Object>> m_aryMultiBox, m_aryMultiBoard;  // by level
  int32_t m_iMultiplierBoxLevelBigWin = 10, m_iMultiplierBoxLevelMegaWin = 20;

  void Free_MutipleNumber(int32_t multiple);
  void showSwitch();  // to the game's multiplier, and up to its level if that is new
  Wait showWin();
  void RecoverCheckMultiBox();  // the box of the multiplier's level, at once
  void FreeEndAnimatorInit();
  const char* GetFreeGameBGM() const;

  void freeGameLevelUp() { RecoverCheckMultiBox(); }
  void FreeGameBoxWinDone() { m_bIs_FG_MultiplierBoxWinDone = true; }
  void FreeGameMultiBoardShow();
  void FreeGameMultiBoardHitRateDownShow();
  void FreeMultiBox_OddesCheckAudio();

  FIELDS(gameManager, m_animatorFreeState, m_textMupleNumber, sized(m_aryMultiBox, 3), sized(m_aryMultiBoard, 3),
         m_iMultiplierBoxLevelBigWin, m_iMultiplierBoxLevelMegaWin)
  METHODS(freeGameLevelUp, FreeGameBoxWinDone, FreeGameMultiBoardShow, FreeGameMultiBoardHitRateDownShow,
          FreeMultiBox_OddesCheckAudio)

 private:
  size_t level() const;  // from 0
  void showLevel(size_t);
  void showMultiple() { Free_MutipleNumber(gameManager->data.m_iFreeMultiple); }
  bool m_bIs_FG_MultiplierBoxWinDone = false;
};

}  // namespace Kestrane
