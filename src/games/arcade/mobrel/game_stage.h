#pragma once

#include "engine/motion/players.h"
#include "games/arcade/mobrel/bonus/bonus_game.h"
#include "games/arcade/mobrel/reels/slot_mgt_ctl.h"
#include "games/arcade/mobrel/ring/run_mgt_ctl.h"
#include "games/arcade/mobrel/shows/you_win_ctl.h"

namespace mobrel {

// The game's flow. A round is a roll of ring and reels, a second one if the player pays for it, and the settlement.
class GameStage : public Component {
 public:
  FIELDS(app, bar, panel, m_slotMgtCtl, runMgtCtl, m_bonusGame, m_bonusBoardCtl, m_youWinCtl, bgMaskCtl, bgMask,
         winEffectStar, bgColorFst, runAutoStopTime, playFinDelayTime, delayEntryFreeProcess, freeRunFinishDelayTime,
         delayShowSymbolWinEffect, nextShowWinEffect)

 protected:
  void onStart() override;

 private:
  void begin();
  Routine run();
  Routine ready();
  Routine play(size_t roll);
  Routine playRun(size_t roll);
  Routine playFreeRuns(size_t roll);
  Routine showWinEffect();
  Routine playWinEffect();
  Routine showWin();
  Routine readySnd();
  Routine settle();
  Routine recover();

  bool mayRoll(int32_t singleBet);
  void clearShows();
  static void playLevelSound(WinLevel);
  WinLevel level() const { return winLevel(app->totalWin, app->totalBet()); }

  Ref<GameApp> app;
  Ref<PXBtnBarCtl> bar;
  Ref<CentralPanel> panel;
  Ref<SlotMgtCtl> m_slotMgtCtl;
  Ref<RunMgtCtl> runMgtCtl;
  Ref<BonusGame> m_bonusGame;
  Ref<BonusBoardCtl> m_bonusBoardCtl;
  Ref<YouWinCtl> m_youWinCtl;
  Ref<BgMaskCtl> bgMaskCtl, bgMask;  // of each roll, and of the free runs
  Ref<Particles> winEffectStar;
  Color bgColorFst{0, 0.05f, 0.1f, 0.45f};
  float runAutoStopTime = 3, playFinDelayTime = 0.3f, delayEntryFreeProcess = 0.8f, freeRunFinishDelayTime = 0.6f,
        delayShowSymbolWinEffect = 0.2f, nextShowWinEffect = 1.4f;

  bool m_beSettleThisTurn = false;                    // there is no second roll
  PXBtnBarCtl::Btn m_preSetSpin = PXBtnBarCtl::NONE;  // SPIN or MAX_SPIN: the next round begins at once
  eng::Run m_winEffect;
  int showWinEffectCounter = 0;
};

}  // namespace mobrel
