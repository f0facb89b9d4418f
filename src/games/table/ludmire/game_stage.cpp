/*
 * Runs the game as one endless coroutine: wait for a bet, deal, wait for the holds, draw, pay
 * jackpots, offer the double-up, and pay out. The credits at stake live in app->win, which goes to
 * 0 when they are staked and is set again from the result, until take() pays them into the purse.
 * The server's answers are kept in app, and the steps read them after awaiting the request. Each
 * wait for the player opens with beginWait. A refused request ends the hand early, and newRound()
 * puts everything back.
 */
#include "games/table/ludmire/game_stage.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::GameStage)

namespace ludmire {

using Bar = PXBtnBar;
using Tip = GameTip;

namespace {

// Holds the caller back while a message is open, so that its wait doesn't start again behind it.
Wait untilRead() {
  return until([] { return !TopViewModel::Instance().IsShowMessageUI(); });
}

}  // namespace

void GameStage::onStart() { app->begun.add({this, &GameStage::begin}); }

void GameStage::begin() {
  // The game can begin again while a round is under way. The old run has to end first, or two of
  // them would drive the same table.
  stopAll();
  app->beAutoPlay = false;
  bar->SetBtnStates(Bar::STATE_NONE);
  newRound();
  start(run());
}

Routine GameStage::run() {
  sounds::playMusic();
  // What follows depends on the login: app->info is read next, and the link is told it is ready
  // after the first scroll has been started.
  co_await app->login();
  scoreBoard->bonusAAAValue = app->info.mKioskJPMin;
  oddsTable->DoFirstScroll();
  app->link->ready();
  for (;;) {
    newRound();
    bar->SetBtnStates(Bar::STATE_FST_READY);
    gameTip->Play(Tip::BET_OR_DEAL);
    co_await waitInputStartGame();
    co_await playHand();
    // After a refusal there is nothing to settle, so payout and take are skipped and newRound()
    // clears what was begun.
    if (app->beRefused) continue;
    if (app->settleAck.mWinJP) co_await takeBonus();
    oddsTable->endBlinking();
    co_await playWin();
    co_await take();
  }
}

void GameStage::newRound() {
  // Resets by plain assignment and instant hiding, not by fades, so it works from whatever state a
  // refused or interrupted round left behind. The doubleAck has to go as well: playWin and
  // endDouble take its presence to mean that a guess was played in this round.
  app->beGamePlaying = false;
  app->switchableTheme = true;
  app->win = 0;
  app->doubleAck.reset();
  std::ranges::fill(app->holds, 0);
  m_bePlayedDouble = false;
  doubleCtl->Hide();
  winDlg->Hide();
  cards->ClearCards();
  view->beEnableHoldBtn = false;
  view->HideHoldBtns();
  logo->flash(true);
  roundId->show(false);
  oddsTable->clearPrize();
  oddsTable->m_view->show(true);
  scoreBoard->beScoreReadyMode = true;
  scoreBoard->beLockedJP888 = false;
  scoreBoard->beDoubleScoreBoardFlashModeA = true;
  scoreBoard->doubleWinCounts = 0;
  scoreBoard->lightJackpots(0);
  scoreBoard->m_doubleBoard->show(false);
  bar->bePlaySlotBarWinScrollSound = false;
  bar->topBar().purse.end();
  bar->showStake(SEL_NONE, 0);
}

void GameStage::beginWait(uint32_t ms) {
  gameTip->beginCountdown(ms);
  m_autoPlayDelayTime = autoPlayDelayTime;
  // The result is dropped on purpose: a press made before the wait must not answer it.
  bar->pressed();
}

// The delay runs down only while auto play is on, as && skips the subtraction otherwise. A second
// call in the same frame would take the frame's time off twice.
bool GameStage::isAutoDue() { return app->beAutoPlay && (m_autoPlayDelayTime -= Clock::dt()) <= 0; }

// --- the hand

Routine GameStage::waitInputStartGame() {
  for (;;) {
    beginWait(0);
    // The counter is lowered before the hand: with 2 left, two hands start at 1 and 0, and the
    // third wait reaches -1 and hands control back to the player.
    if (app->beAutoPlay && --app->autoSpinCounter < 0) app->beAutoPlay = false;
    co_await until({this, [this] { return bar->pressed() == Bar::DEAL || isAutoDue(); }});
    const Refusal refusal = app->means().ofBet(app->bet());
    if (!refusal) co_return;
    // Auto play must end here, or it would run into the same refusal again. After the message is
    // read, the bet is cleared and the wait starts anew.
    app->beAutoPlay = false;
    TopViewModel::Tell(refusal.text());
    co_await untilRead();
    app->curBetLevelIndex = kNoBet;
  }
}

Routine GameStage::playHand() {
  logo->flash(false);
  app->beGamePlaying = true;
  app->switchableTheme = false;
  bar->SetBtnStates(Bar::STATE_FST_PLAYING);
  bar->topBar().purse.stake(app->inMoney(app->bet()));
  // The stake is taken off the purse display before the server is asked.
  bar->topBar().purse.begin();
  bar->SetSlotBarWinMoney(0);
  gameTip->Play(Tip::NONE);
  co_await seconds(logoFadeout2DelayFinTime);
  scoreBoard->beScoreReadyMode = false;
  co_await lay(false);
  if (app->beRefused) co_return;
  co_await seconds(cardOpendDelay);

  const CARD_TYPE dealt = CARD_TYPE(app->startAck.mCardType);
  sounds::playDealt(dealt);
  oddsTable->showPrize(dealt);
  co_await view->FadeinHoldBtns();
  m_roundNumber->text = text::format(LocalizationSystem::GetLocalizedValue("id_ludmire_no"), {app->startAck.mGameID});
  roundId->fade(true);
  bar->SetBtnStates(Bar::STATE_SND_READY);
  gameTip->Play(Tip::HOLD_OR_DEAL);
  co_await waitHold();

  view->ConfrimHoldBtns();
  // The prize marked after the deal fits the holds that came with the start answer. If the player
  // confirmed others, the mark is removed.
  if (app->holds != app->startAck.mHold) oddsTable->clearPrize();
  sounds::stop();
  bar->SetBtnStates(Bar::STATE_SND_PLAYING);
  gameTip->Play(Tip::NONE);
  co_await cards->CardSwapOut();
  co_await lay(true);
  co_await seconds(cardOpendDelay);
  co_await showFinalHand();
}

// In the basic dress the cards are on their way while the server is asked.
Routine GameStage::lay(bool isDraw) {
  const MainCardCtl::Places places = isDraw ? cards->notHeld() : MainCardCtl::all();
  // In the other themes this stays empty, and the cards don't move until the answer is in.
  Run slide;
  if (app->theme == THEME_BASIC) slide = cards->start(cards->CardsSlideIn(places));
  co_await (isDraw ? app->requestSettle() : app->requestStart());
  if (app->beRefused) co_return;
  // Each answer brings new jackpot values, and they are put up before the cards turn.
  scoreBoard->bonusAAAValue = isDraw ? app->settleAck.mKioskJP : app->startAck.mKioskJP;
  scoreBoard->bonus888Value = isDraw ? app->settleAck.mLocalJP : app->startAck.mLocalJP;
  co_await slide;
  if (app->theme == THEME_BASIC)
    co_await cards->CardsOepn(places);
  else if (app->theme == THEME_SEA)
    co_await cards->CardsSlideInAndOpen(places);
  else
    co_await cards->CardsSlideInAndOpen3(places);
}

Routine GameStage::waitHold() {
  beginWait(app->table.mBetTime);
  view->beEnableHoldBtn = true;
  // Three things end the wait: the button, the countdown and auto play. The holds can be changed
  // only between the two switches around it.
  co_await until({this, [this] { return bar->pressed() == Bar::DEAL || gameTip->isTimeUp() || isAutoDue(); }});
  view->beEnableHoldBtn = false;
}

Routine GameStage::showFinalHand() {
  const CARD_TYPE type = CARD_TYPE(app->settleAck.mCardType);
  scoreBoard->doublePoolTakeValue = app->settleAck.mPoolBonus;
  scoreBoard->doubleWinTakeValue = app->settleAck.mPassBonus;
  oddsTable->showPrize(type);
  const float heard = sounds::playFinal(type);
  sounds::sayType(type, heard);
  co_await seconds(finalHandTime);
  constexpr float kCutOff = 0.35f;  // of a sad sound, nobody waits for the end
  // This comes on top of finalHandTime. For a sound of 2 seconds, a win waits 2.1 more, a loss in
  // auto play 2, and another loss 1.65. A loss with a sound of 0.3 gives -0.05, and so no wait.
  const float rest = app->win > 0 ? heard + extraDelayForWinSoundEnd : app->beAutoPlay ? heard : heard - kCutOff;
  if (heard > 0 && rest > 0) co_await seconds(rest);
}

// --- the win

Routine GameStage::playWin() {
  // Each turn offers the current win once. A right guess comes back here with a new win, while
  // taking, collecting or a wrong guess leaves the loop.
  while (app->win > 0) {
    if (oddsTable->m_view->shown()) {
      oddsTable->m_view->fade(false);
      scoreBoard->m_doubleBoard->fade(true);
    }
    constexpr float kTipDelay = 0.4f;
    // The tip comes late, so it is killed after the choice. Otherwise a quick player would see it
    // appear over the next step.
    Tween tip = tween::call(this, kTipDelay, {this, [this] { gameTip->Play(Tip::COLLECT_OR_HALF); }});
    doubleCtl->HideBigSmallBtn();
    co_await winDlg->FadeIn();
    bar->SetSlotBarWinMoney(app->inMoney(app->win));
    bar->SetBtnStates(Bar::STATE_TAKE_OR_DOUBLE);
    co_await waitTakeOrDouble();
    tip.kill();
    gameTip->Play(Tip::NONE);
    if (m_takeOrDoubleSel == SEL_TAKE) {
      // A card that won is normally moved to the history by the next playAnother. Taking the win
      // means there is no next one, so it is added here. The losing card is added in playDouble.
      if (app->doubleAck) app->PushDoubleHistory({app->doubleAck->mCard});
      sounds::play("SD_COLLECT");
      // In auto play the dialog stays up, and clearTable() fades it out with the rest.
      if (!app->beAutoPlay) co_await winDlg->FadeOut();
      break;
    }
    sounds::play("SD_HalfWupDoubleBtn");
    bar->SetBtnStates(Bar::STATE_DOUBLE_PREPARE);
    co_await playDouble();
    if (m_beDoubleEnd) break;
  }
  if (m_bePlayedDouble) co_await endDouble();
}

Routine GameStage::waitTakeOrDouble() {
  for (;;) {
    scoreBoard->doubleTryWinValue = 0;
    m_takeOrDoubleSel = SEL_NONE;
    beginWait(app->table.mSettleTime);
    co_await until({this, [this] {
      const Bar::Btn btn = bar->pressed();
      if (btn == Bar::COLLECT || gameTip->isTimeUp() || isAutoDue()) m_takeOrDoubleSel = SEL_TAKE;
      // Relies on the buttons from HALF to DOUBLE having the same order as the SEL values,
      // starting at 0.
      if (btn >= Bar::HALF && btn <= Bar::DOUBLE) m_takeOrDoubleSel = SEL(btn - Bar::HALF);
      return m_takeOrDoubleSel != SEL_NONE;
    }});
    if (m_takeOrDoubleSel == SEL_TAKE || mayDouble(m_takeOrDoubleSel)) co_return;
    app->beAutoPlay = false;
    co_await untilRead();
  }
}

bool GameStage::mayDouble(SEL sel) {
  // The check uses at least the whole win, even for half. With a win of 100 and a half stake of
  // 50, it asks about staking 100 to get 200. The doubling is done in 64 bits so that it can't
  // overflow.
  const int32_t win = app->win, stake = std::max(win, stakeFor(sel, win));
  Refusal refusal = app->means().ofStake(win, stake);
  if (!refusal) refusal = app->means().ofDouble(win, stake, int64_t(2) * stake);
  if (refusal) TopViewModel::Tell(refusal.text());
  return !refusal;
}

// --- the double-up

Routine GameStage::playDouble() {
  const SEL sel = m_takeOrDoubleSel;
  // Remembers that a double-up took place and tells in the same step whether this is the first,
  // which opens the table instead of moving the last card away.
  const bool isFirst = !std::exchange(m_bePlayedDouble, true);
  view->FadeoutHoldBtns();
  m_stake = stakeFor(sel, app->win);
  // What isn't staked goes to the purse at once, and what is missing is taken from it. With a win
  // of 100, a stake of 50 leaves 50 to add, and a stake of 200 gives -100, so 100 is charged. This
  // must come before app->win is cleared.
  const int64_t left = app->inMoney(app->win - m_stake);
  left < 0 ? bar->topBar().purse.stake(-left) : bar->topBar().purse.count(left);
  bar->SetSlotBarWinMoney(0);
  bar->showStake(sel, m_stake);
  app->win = 0;
  scoreBoard->doubleBetValue = m_stake;
  scoreBoard->doubleTryWinValue = sel == SEL_HALF ? 0 : m_stake;
  if (isFirst) {
    start(winDlg->FadeOut());
    co_await cards->Fadeout();
    co_await doubleCtl->Fadein(sel);
  } else {
    co_await winDlg->FadeOut();
    co_await doubleCtl->playAnother(sel);
  }
  gameTip->Play(Tip::BIG_OR_SMALL);
  bar->SetBtnStates(Bar::STATE_DOUBLE_BIG_OR_SMALL);
  co_await waitDoubleBigOrSmall();

  gameTip->Play(Tip::NONE);
  bar->SetBtnStates(Bar::STATE_DOUBLE_PREPARE);
  // Assumed until an answer says otherwise, so that the early return below also ends the loop in
  // playWin.
  m_beDoubleEnd = true;
  // No guess was made, through collecting or running out of time. The stake becomes the win again,
  // and the server isn't asked about this card.
  if (!m_guess) {
    app->win = m_stake;
    bar->SetSlotBarWinMoney(app->inMoney(app->win));
    sounds::play("SD_COLLECT");
    co_await seconds(doubleCollectDelayTime);
    co_return;
  }
  sounds::play(*m_guess == BIG ? "SD_BIGBtn" : "SD_SMALLBtn");
  // Starts before the request, so the buttons react at once. Both are awaited before the card
  // turns, whichever takes longer.
  const Run shown = doubleCtl->start(doubleCtl->ShowSelected());
  co_await app->requestDouble(sel, m_stake, *m_guess);
  co_await shown;
  co_await doubleCtl->ShowResult();

  const Cmd_GameDoubleAck& ack = *app->doubleAck;
  app->win = int32_t(ack.mWinValue);
  scoreBoard->doubleWinCounts = ack.mWinCount;
  scoreBoard->doublePoolTakeValue = ack.mPoolBonus;
  scoreBoard->doubleWinTakeValue = ack.mPassBonus;
  m_beDoubleEnd = app->win == 0;
  if (m_beDoubleEnd) {
    app->PushDoubleHistory({ack.mCard});
    sounds::play("SD_V001_SP105doubleuplose");
    co_await seconds(delayEndDoubleForViewBigSmallBtn);
  } else {
    sounds::play("SD_SP116congratulation");
    sounds::play("SD_SP135doubleupwin");
    co_await seconds(doubleWinNextTurnDelay);
  }
}

Routine GameStage::waitDoubleBigOrSmall() {
  beginWait(app->table.mBetTime);
  const Run flash = start(doubleFlash());
  co_await until({this, [this] {
    // Assigned anew each frame, so it is empty when the wait ends by collecting or by time. A
    // guess in the same frame comes first. Auto play has no part in this wait.
    m_guess = doubleCtl->guessed();
    return m_guess || bar->pressed() == Bar::COLLECT || gameTip->isTimeUp();
  }});
  // Stopped through a copy of the handle, as the handle itself is const. The flashing would
  // otherwise go on forever.
  Run(flash).stop();
}

Routine GameStage::doubleFlash() {
  for (bool isPhaseA = true;; isPhaseA = !isPhaseA) {
    scoreBoard->beDoubleScoreBoardFlashModeA = isPhaseA;
    doubleCtl->lightInTurn(isPhaseA);
    sounds::play(isPhaseA ? "SD_E_WDO" : "SD_E_WDI");
    co_await seconds(flashDoubleScoreBoard);
  }
}

Routine GameStage::endDouble() {
  doubleCtl->HideBigSmallBtn();
  bar->SetBtnStates(Bar::STATE_DOUBLE_PLAYING);
  // The prizes depend on the last answer, so they are also paid if the player then takes the win
  // or collects without another guess. The short pause is for a double-up that ended without
  // prizes and not by taking.
  if (app->doubleAck && (app->doubleAck->mWinPool & (WIN_PASS_BONUS | WIN_POOL_BONUS)))
    co_await takeDoubleBonus();
  else if (m_takeOrDoubleSel != SEL_TAKE)
    co_await seconds(doubleFinishDelayExitTime);
}

// --- prizes

// The win grows by the amount, while what shows it goes down to 0.
Routine GameStage::addToWin(int64_t amount, Callback<void(int64_t)> showRest) {
  // The starting value is fixed here, and app->win grows only after the roll. If credits and money
  // were equal, 100 growing by 400 would show 200 on the bar and 300 left at a quarter of the way.
  const int64_t before = app->win;
  const auto show = [this, amount, before, showRest](float share) {
    bar->SetSlotBarWinMoney(app->inMoney(before) + int64_t(double(app->inMoney(amount)) * double(share)));
    showRest(int64_t(double(amount) * (1 - double(share))));
  };
  co_await tween::value(this, 0, 1, creditTakeTime, {this, show}).ease(Ease::Linear);
  app->win += int32_t(amount);
  co_await seconds(creditTakeFinDelayTime);
}

Routine GameStage::takeBonus() {
  // A copy, so the amounts stay the same through all the waits below.
  const Cmd_GameSettleAck ack = app->settleAck;
  Run flash = start(flashBonusBoard());
  bar->bePlaySlotBarWinScrollSound = true;
  bar->SetSlotBarWinMoney(0);
  sounds::play("SD_firealarm");
  sounds::playLater(delayToTakeBonusVoice, "SD_SP112takebonus");
  co_await seconds(delayToTakeBonus);
  sounds::stop();
  flash.stop();
  oddsTable->endBlinking();
  // The flashing may have been stopped while the lights were off, so the boxes that won are lit
  // again.
  scoreBoard->lightJackpots(ack.mWinJP);
  // The win is built up again from its parts, each with its own roll. A jackpot of 5000 and a hand
  // worth 2000 take it from 0 to 5000 and then to 7000.
  app->win = 0;
  if (ack.mWinJP & WIN_KIOSK_JP)
    co_await addToWin(ack.mKioskJP, {this, [this](int64_t rest) { scoreBoard->bonusAAAValue = rest; }});
  if (ack.mWinJP & WIN_LOCAL_JP) {
    // Keeps the box on its true value while it runs down to 0.
    scoreBoard->beLockedJP888 = true;
    co_await addToWin(ack.mLocalJP, {this, [this](int64_t rest) { scoreBoard->bonus888Value = rest; }});
  }
  if (ack.mWin > 0) {
    oddsTable->ScoreCountdown(creditTakeTime);
    co_await addToWin(ack.mWin, {this, [](int64_t) {}});
  }
  bar->bePlaySlotBarWinScrollSound = false;
}

Routine GameStage::flashBonusBoard() {
  // Has no end of its own, and takeBonus() stops it.
  for (;;) {
    scoreBoard->lightJackpots(app->settleAck.mWinJP);
    co_await seconds(flashBonusShowTime);
    scoreBoard->lightJackpots(0);
    co_await seconds(flashBonusHideTime);
  }
}

Routine GameStage::takeDoubleBonus() {
  const Cmd_GameDoubleAck ack = *app->doubleAck;
  bar->bePlaySlotBarWinScrollSound = true;
  // Starts from whatever the guess left, which is 0 after a loss, and the prizes are added to
  // that. If both were won, the pool is paid first.
  bar->SetSlotBarWinMoney(app->inMoney(app->win));
  co_await seconds(delayToTakeBonusVoice);
  if (ack.mWinPool & WIN_POOL_BONUS) {
    sounds::play("SD_SP115takedoubleuppool");
    co_await seconds(delayToTakeDoubleBonus);
    co_await addToWin(ack.mPoolBonus, {this, [this](int64_t rest) { scoreBoard->doublePoolTakeValue = rest; }});
  }
  if (ack.mWinPool & WIN_PASS_BONUS) {
    sounds::play("SD_SP114takedoubleupbonus");
    co_await seconds(delayToTakeDoubleBonus);
    co_await addToWin(ack.mPassBonus, {this, [this](int64_t rest) { scoreBoard->doubleWinTakeValue = rest; }});
  }
  bar->bePlaySlotBarWinScrollSound = false;
  co_await seconds(0.5);
}

// --- the end

Routine GameStage::take() {
  const int64_t win = app->inMoney(app->win);
  oddsTable->clearPrize();
  doubleCtl->HideBigSmallBtn();
  bar->SetBtnStates(win > 0 ? Bar::STATE_TAKING : Bar::STATE_NO_WIN_TAKING);
  if (win > 0) {
    const float time = app->beAutoPlay ? creditTakeTimeAuto : creditTakeTime;
    bar->bePlaySlotBarWinScrollSound = true;
    // Purse and win bar roll for the same time, one up and the other down, so the money seems to
    // pass from one to the other.
    bar->topBar().SetMoneyRollingTime(time);
    bar->topBar().purse.count(win, Purse::Rolling);
    co_await tween::value(this, 0, 1, time, {this, [this, win](float share) {
      bar->SetSlotBarWinMoney(int64_t(double(win) * (1 - double(share))));
    }}).ease(Ease::Linear);
    bar->bePlaySlotBarWinScrollSound = false;
    sounds::play("SD_SP117thankyou");
    co_await seconds(delayToNextTurn);
  }
  // The table clears while the server is asked. Both must finish before newRound(), whose instant
  // hiding would cut the fades short.
  const Run cleared = start(clearTable());
  co_await app->requestTake();
  scoreBoard->bonusAAAValue = app->info.mKioskJPMin;
  co_await cleared;
}

Routine GameStage::clearTable() {
  roundId->fade(false);
  view->FadeoutHoldBtns();
  // The odds table is hidden only if playWin() swapped it for the double-up prizes, so it is
  // swapped back only then.
  if (!oddsTable->m_view->shown()) {
    oddsTable->m_view->fade(true);
    scoreBoard->m_doubleBoard->fade(false);
  }
  if (winDlg->beShowing()) start(winDlg->FadeOut());
  // Once a double-up has opened, the hand's cards are already gone, and its table is what has to
  // fade.
  co_await (doubleCtl->visiable() ? doubleCtl->Fadeout() : cards->Fadeout());
}

}  // namespace ludmire
