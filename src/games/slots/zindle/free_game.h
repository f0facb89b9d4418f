#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

class FaFreeUIMgr;
class Zindle_MainGame;

// Zindle's free games, from the scatters to Take. Gold bats fill whole reels while the others spin, and a single gold
// fa on top of a reel is enough to fall. The main game awaits play().
class Zindle_FreeGame : public Component {
 public:
  Ref<Zindle_MainGame> MainGame;
  Ref<FaFreeUIMgr> FreeUIMgr;
  Ref<Animator> FGTurnInAni;                       // "In" hides the screen, "Out" shows it again
  float m_fMainStop = 0.16f, m_fFreeStop = 0.15f;  // from cell to cell
  float m_fMainFirst = 0.45f, m_fFreeFirst = 0.35f;

  Routine play(bool isRecovery);
  bool isOn() const { return m_isOn; }
  void reset();  // the main game's look at once

  FIELDS(MainGame, FreeUIMgr, FGTurnInAni, m_fMainStop, m_fFreeStop, m_fMainFirst, m_fFreeFirst)

 private:
  Routine showScatter();
  Routine turnIn(bool toFree);
  Routine spin();
  Routine stopReels();
  void initShow();
  void updateFreeGameCounter(bool withTotal);

  int32_t m_iWinMoney = 0;  // of the spin that won them, and of theirs so far
  bool m_isOn = false;
};
