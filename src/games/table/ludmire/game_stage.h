/*
 * Declares the component that leads a round from bet to payout and holds the table's parts
 * together. It starts a single long coroutine, and the other routines are steps awaited by it or
 * effects running beside it. The members at the end carry choices from one step to the next: a
 * wait stores what the player chose, and the step after it reads that.
 */
#pragma once

#include "games/table/ludmire/boards/game_tip.h"
#include "games/table/ludmire/boards/logo.h"
#include "games/table/ludmire/boards/odds_table.h"
#include "games/table/ludmire/boards/score_board.h"
#include "games/table/ludmire/boards/win_dlg.h"
#include "games/table/ludmire/double_up/double_ctl.h"
#include "games/table/ludmire/hand/hold_btn.h"
#include "games/table/ludmire/hand/main_card_ctl.h"
#include "games/table/ludmire/panel/btn_bar.h"

namespace ludmire {

// The game's flow: five cards, those that the player holds and others for the rest, and for a win as many guesses as
// the player dares.
class GameStage : public Component {
 public:
  FIELDS(app, bar, cards, view, oddsTable, scoreBoard, gameTip, winDlg, doubleCtl, logo, roundId, m_roundNumber,
         logoFadeout2DelayFinTime, cardOpendDelay, autoPlayDelayTime, finalHandTime, extraDelayForWinSoundEnd,
         delayToNextTurn, creditTakeTime, creditTakeTimeAuto, creditTakeFinDelayTime, doubleWinNextTurnDelay,
         delayEndDoubleForViewBigSmallBtn, doubleFinishDelayExitTime, doubleCollectDelayTime, flashDoubleScoreBoard,
         flashBonusShowTime, flashBonusHideTime, delayToTakeBonus, delayToTakeBonusVoice, delayToTakeDoubleBonus)

 protected:
  void onStart() override;

 private:
  void begin();
  Routine run();
  // Must be able to clean up after any step, since a refused hand goes straight to it.
  void newRound();
  Routine waitInputStartGame();
  Routine playHand();
  Routine lay(bool isDraw);
  Routine waitHold();
  Routine showFinalHand();

  Routine playWin();
  Routine waitTakeOrDouble();
  bool mayDouble(SEL);
  Routine playDouble();
  Routine waitDoubleBigOrSmall();
  Routine doubleFlash();
  Routine endDouble();

  Routine takeBonus();
  Routine flashBonusBoard();
  Routine takeDoubleBonus();
  Routine take();
  Routine clearTable();
  // Rolls the amount over on the displays first and books it in app->win afterwards. showRest gets
  // what is left, in credits.
  Routine addToWin(int64_t amount, Callback<void(int64_t)> showRest);

  bool isAutoDue();  // asked once a frame, in a wait that rounds by themselves end
  void beginWait(uint32_t ms);

  Ref<GameApp> app;
  Ref<PXBtnBar> bar;
  Ref<MainCardCtl> cards;
  Ref<MainViewCtl> view;
  Ref<OddsTable> oddsTable;
  Ref<ScoreBoard> scoreBoard;
  Ref<GameTip> gameTip;
  Ref<WinDlg> winDlg;
  Ref<DoubleCtl> doubleCtl;
  Ref<Logo> logo;
  Ref<Fading> roundId;
  Ref<Label> m_roundNumber;
  // All of these are in seconds.
  float logoFadeout2DelayFinTime = 0.25f, cardOpendDelay = 0.1f, autoPlayDelayTime = 0.8f, finalHandTime = 0.9f,
        extraDelayForWinSoundEnd = 0.1f, delayToNextTurn = 0.3f, creditTakeTime = 1, creditTakeTimeAuto = 0.5f,
        creditTakeFinDelayTime = 0.3f, doubleWinNextTurnDelay = 1, delayEndDoubleForViewBigSmallBtn = 1,
        doubleFinishDelayExitTime = 0.3f, doubleCollectDelayTime = 0.4f, flashDoubleScoreBoard = 0.35f,
        flashBonusShowTime = 0.25f, flashBonusHideTime = 0.2f, delayToTakeBonus = 2.4f, delayToTakeBonusVoice = 0.8f,
        delayToTakeDoubleBonus = 1.2f;

  // What is left of autoPlayDelayTime in the current wait.
  float m_autoPlayDelayTime = 0;
  // Still read after playWin's loop, to tell a taken win from a double-up that ended otherwise.
  SEL m_takeOrDoubleSel = SEL_NONE;
  // In credits like app->win, and converted with inMoney for display.
  int32_t m_stake = 0;
  std::optional<GUESS> m_guess;  // none: the player has collected instead
  // The first is decided anew by each guess, the second holds until the next round.
  bool m_beDoubleEnd = false, m_bePlayedDouble = false;
};

}  // namespace ludmire
