#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/slots/common/remblo/rules/protocol.h"

class GameSoundMgr;

// The board that holds a free game's Remblo value, and the one that works out its win at the end.
class RembloFreeWinMgr : public Component {
 public:
  struct Sum {
    int32_t value, bet, freeWin;  // the last only in the normal free game
    int64_t total() const { return int64_t(value) * bet + freeWin; }
  };

  Ref<GameSoundMgr> SndMgr;
  Ref<Animator> m_antrRembloValueBoard;  // "Off", "Start", "Fly"
  Ref<Animator> m_antrFreeResult;        // "Off", "Appear", "End"
  Ref<Label> m_txtRembloValue, m_txtBet, m_txtFreeWin, m_txtTotalWin;
  Ref<Object> m_goFreeWin, m_imgMask;
  float Wait_long = 4.5f;
  float m_fRollTime = 0;               // of the total; 0: it stands there from the start
  std::vector<float> m_vecHold{4, 4};  // by FreeType: how long the total is looked at

  void showValueBoard() { m_antrRembloValueBoard->play("Start"); }
  Routine playEnd(remblo::FreeType, Sum, Callback<void()> totalStands);
  void Clear();

  FIELDS(SndMgr, m_antrRembloValueBoard, m_antrFreeResult, m_txtRembloValue, m_txtBet, m_txtFreeWin, m_txtTotalWin,
         m_goFreeWin, m_imgMask, Wait_long, m_fRollTime, m_vecHold)

 private:
  void _RollingWinTxt(int64_t total);
};
