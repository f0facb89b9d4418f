#pragma once

#include "engine/motion/animator.h"
#include "games/slots/common/round/slot_free_game.h"

class FaFreeUIMgr;
class Zindle_MainGame;

// Zindle's free games: gold bats fill whole reels while the others spin, and a single gold fa on top of a reel is
// enough to fall.
class Zindle_FreeGame : public SlotFreeGame {
 public:
  Ref<Zindle_MainGame> MainGame;
  Ref<FaFreeUIMgr> FreeUIMgr;
  Ref<Animator> FGTurnInAni;                       // "In" hides the screen, "Out" shows it again
  float m_fMainStop = 0.16f, m_fFreeStop = 0.15f;  // from cell to cell
  float m_fMainFirst = 0.45f, m_fFreeFirst = 0.35f;

  Zindle_FreeGame() { rules = {.bar = SlotBars::SHOW_FREE_TIME, .music = "", .isHushed = true}; }
  bool isOn() const { return m_isOn; }
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, FreeUIMgr, FGTurnInAni, m_fMainStop, m_fFreeStop, m_fMainFirst, m_fFreeFirst)

 protected:
  Routine turnIn() override;
  void showRecovered() override {}  // the look changes before Start in any case
  Routine waitForStart() override;
  void onStartClick(bool) override { updateFreeGameCounter(true); }
  void showCount() override { updateFreeGameCounter(false); }
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showResult() override;
  Routine addTimes() override;
  Routine showTotal() override;
  Routine turnOut() override;

 private:
  Routine showScatter();
  Routine changeLook(bool toFree);
  void updateFreeGameCounter(bool withTotal);

  bool m_isOn = false;
};
