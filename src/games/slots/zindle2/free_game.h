#pragma once

#include "engine/engine.h"

class FaFreeUIMgr;
class ZDL2_MainGame;

// Zindle 2's free games, from the scatters to Take. Their spins are the main game's, but that gold bats fill whole
// reels while the others spin, and that a single gold fa is enough to fall. The main game awaits play().
class ZDL2_FreeGame : public Component {
 public:
  Ref<ZDL2_MainGame> MainGame;
  Ref<FaFreeUIMgr> FreeUIMgr;

  Routine play(bool isRecovery);
  void reset();  // the main game's look at once

  FIELDS(MainGame, FreeUIMgr)

 private:
  Routine showScatter();
  void dress();
  Routine spin();
  Routine stopReels();
  void initShow(bool stopSound);
  void updateFreeGameCounter();
  void backToMain();

  int32_t m_iWinMoney = 0;  // of the spin that won them, and of theirs so far
};
