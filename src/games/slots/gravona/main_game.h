/*
 * Declares the game's round on top of LongRound, which calls the overridden steps. The short ones
 * are passed straight on to the tree, the win panels and the active bar.
 */
#pragma once

#include "games/slots/common/long_symbols/round.h"
#include "games/slots/gravona/active_mgr.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/jp_show_win.h"
#include "games/slots/gravona/show_win.h"

// Gravona's round: the player chooses the base bet, the bowl is a tree's, and a win has three levels.
class GV_MainGame : public LongRound {
 public:
  Ref<GV_ActiveMgr> m_ActiveMgr;
  Ref<GV_GravonaMgr> m_GravonaMgr;
  Ref<GV_ShowWin> m_ShowWin;
  Ref<GV_JpShowWin> m_jpShowWin;

  // Adds these four to the fields of LongRound.
  FIELDS_ON(LongRound, m_ActiveMgr, m_GravonaMgr, m_ShowWin, m_jpShowWin)

 protected:
  void onStart() override;
  void setUpBets() override;
  void setUp() override;
  void onRest() override { m_GravonaMgr->GravonaIdle(); }
  void onLevelChanged() override;
  void ShowWinInit() override { m_ShowWin->ShowWinInit(); }

  // The bar is hidden for the spin; onLevelChanged shows it.
  void onSpin() override { m_ActiveMgr->HideActiveBar(); }
  // While a reel is in its listen phase the spin may not be cut short.
  bool mayHurry() const override { return !m_WheelMgr->haveListen(); }
  Routine afterStop() override;
  Routine showResult() override { return _delayShowResult(1); }
  void playWinSound() override;
  Routine showYouWin() override;

  Routine announceFree() override;
  Routine beforeChoice(bool isResumed) override;
  // The tree idles between free spins just as it does in the main game.
  void onFreeRest() override { onRest(); }
  Routine holdFreeSpinWin(Run showing) override;
  Routine announceMoreSpins() override;
  Routine showFreeWin() override;

  Routine openBowl() override;
  Routine showAllEggs() override;
  void ShowJpWinPanel() override;
  void onEggsTaken() override;
  void HideJpWinPanel() override { m_jpShowWin->HideJpWinPanel(); }

 private:
  Routine celebrate(int32_t win, int32_t timesBet);
};
