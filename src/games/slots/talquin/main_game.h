/*
 * Declares which steps of EggBowlRound this game fills in: the bets and levels, the spin result,
 * the free game and the opening of the bowl. The short steps are answered in place, the longer
 * ones in the source file, where the private routines are shared by several of them.
 */
#pragma once

#include "games/slots/common/egg_bowl/round.h"
#include "games/slots/talquin/show_win.h"

// Talquin's round: the base bet gilds the symbols and opens the jackpots, and a high win sets off fireworks.
class Tqn_MainGame : public EggBowlRound {
 public:
  Ref<Tqn_ShowWin> m_ShowWin;
  FIELDS_ON(EggBowlRound, m_ShowWin)

 protected:
  void onStart() override;
  void setUpBets() override;
  void setUp() override;
  void onLevelChanged() override;
  void ShowWinInit() override;
  Routine showSpinResult() override;
  Routine showYouWin() override;

  Routine announceFree() override;
  void playFreeTitle() override { m_AudioMgr->PlayBGM("FG_begining", 0.5f); }
  Routine startFree() override;
  Routine showFreeResult() override;
  Routine announceMoreSpins() override;
  Routine showFreeWin() override;

  Routine beforeBowl() override { co_await seconds(0.3); }
  void onLastChicken() override { m_JpEft->CloseEgg(m_Client->pick.m_iThisChickenNum); }
  // The co_return is needed although there is nothing to wait for, since it makes the body a
  // coroutine.
  Routine beforeRemainingEggs() override { co_return; }
  Routine openBowl() override;

 private:
  Routine celebrate(int32_t win, int32_t timesBet);
  Routine soundFreeAlarm();
};
