/*
 * Runs the game as one long coroutine: a first roll, a second one if it is paid for, and the
 * settlement, round after round. begin() breaks off what is running, clears the picture and starts
 * run() afresh; run() logs in, then either picks up a round that was left or reports ready, and
 * enters the loop. The steps share the app's state and the bar's last press. readySnd() also sets
 * m_beSettleThisTurn and m_preSetSpin, which tell settle() and the next ready() what the player
 * has already decided.
 */
#include "games/arcade/mobrel/game_stage.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::GameStage)

namespace mobrel {

using Bar = PXBtnBarCtl;

void GameStage::onStart() {
  app->begun.add({this, &GameStage::begin});
  m_youWinCtl->counted.add({this, [this](int32_t money) { bar->SetSlotBarWinMoney(money, false); }});
}

Routine GameStage::run() {
  sounds::playMusic();
  co_await app->login();
  m_slotMgtCtl->SetReelBetIndex(app->m_gameInfoAck.m_cInsideSym);
  app->gameState = GameApp::FST_READY;
  app->setBetLevel(0);

  const int32_t left = app->m_gameInfoAck.m_objRecoverData.m_iRecoverState;
  if (left == RECOVER_STATE_ERROR) {
    app->link->leaveWith(GameLink::errorText(left));
    co_return;
  }
  // This is a range check, so a state numbered between the two counts as a round to recover as
  // well.
  const bool isRecovered = left >= RECOVER_STATE_FST_BONUS && left <= RECOVER_STATE_SND_BONUS;
  if (isRecovered)
    co_await recover();
  else
    app->link->ready();

  // Only the first pass can differ: a recovered round skips ready() and the first roll, and one
  // left in the bonus of the second roll goes straight to settle(). The loop's step resets both
  // flags, also after the continue for a failed charge.
  for (bool isNew = !isRecovered, hasBothRolls = left == RECOVER_STATE_SND_BONUS;; isNew = true, hasBothRolls = false) {
    if (isNew) {
      co_await ready();
      co_await play(0);
      if (app->beChargeFailed) continue;
    }
    if (!hasBothRolls) {
      co_await readySnd();
      if (!m_beSettleThisTurn) co_await play(1);
    }
    co_await settle();
  }
}

void GameStage::begin() {
  // This has to come before start(run()), or it would end the new run along with the old one.
  stopAll();
  clearShows();
  m_slotMgtCtl->Halt();
  runMgtCtl->Clear();
  bgMask->Hide();
  // Both repeats are normally ended by the routine that began them; one that is broken off midway
  // does not get there, and its sound would go on.
  for (const auto repeated : {"SD_Taisloop", "SD_NEWFEVE1"}) sounds::endRepeat(repeated);
  m_preSetSpin = Bar::NONE;
  bar->SetBtnStates(Bar::STATE_NONE);
  start(run());
}

void GameStage::clearShows() {
  m_winEffect.stop();
  panel->ClearWinEffect();
  m_slotMgtCtl->StopAnimation();
  m_youWinCtl->Hide();
  m_bonusGame->Reset();
  winEffectStar->stop(true);
}

// --- the first roll

bool GameStage::mayRoll(int32_t singleBet) {
  if (app->tryBet(singleBet)) return true;
  sounds::play("SD_008");
  return false;
}

Routine GameStage::ready() {
  app->gameState = GameApp::FST_READY;
  app->totalWin = 0;
  app->m_bonusAck.reset();
  bar->purse().end();
  clearShows();
  bar->SetSlotBarWinMoney(0, true);
  panel->showBg(CentralPanel::FIRST);
  panel->showExtraLogo(false);
  panel->showHoldBtns(false);
  m_bonusBoardCtl->beLockRandomBonus = false;
  runMgtCtl->ClearJump();
  bgMask->Hide();
  // With a spin already chosen in readySnd(), the mask stays and the buttons are not opened, so
  // the next roll follows without a ready picture in between.
  if (m_preSetSpin == Bar::NONE) {
    if (bgMaskCtl->beVisible()) bgMaskCtl->start(bgMaskCtl->FadeOut());
    runMgtCtl->FadeOutBgMask();
    bar->SetBtnStates(Bar::STATE_FST_READY);
  }
  bar->pressed();
  // The first pass takes the preset spin and clears it, so it counts for one round; later passes
  // ask the bar.
  for (Bar::Btn btn = std::exchange(m_preSetSpin, Bar::NONE);; btn = bar->pressed()) {
    const bool isMax = btn == Bar::MAX_SPIN;
    const int level = isMax ? app->highestLevel() : app->curBetLevelIndex;
    // A level below 0 cannot index kBetLevels, so a bet of 0 is tried in its place.
    if ((isMax || btn == Bar::SPIN) && mayRoll(level < 0 ? 0 : kBetLevels[size_t(level)])) {
      sounds::stop();
      if (isMax) sounds::play("SD_Bet1");
      sounds::playRollStart();
      app->setBetLevel(level);
      break;
    }
    if (btn == Bar::SPIN || isMax) {  // refused
      // A preset spin that is refused arrives here with the mask still up and the buttons shut,
      // because the block above was skipped; this makes up for it.
      bgMaskCtl->Hide();
      runMgtCtl->FadeOutBgMask();
      bar->SetBtnStates(Bar::STATE_FST_READY);
    }
    co_await frame();
  }
  bar->SetBtnStates(Bar::STATE_SPIN_CLICKED);
}

// --- a roll

Routine GameStage::play(size_t roll) {
  app->gameState = roll == 0 ? GameApp::FST_PLAYING : GameApp::SND_PLAYING;
  clearShows();
  panel->showBg(roll == 0 ? CentralPanel::FIRST : CentralPanel::SECOND);
  panel->enableHoldBtns(false);
  panel->markWinners();
  // playRun() stakes the same sum with a minus sign when the charge fails, so the two amounts must
  // stay alike.
  bar->purse().stake(app->inMoney(app->totalBet()));
  bar->purse().begin();
  bar->SetSlotBarWinMoney(0, true);
  m_bonusBoardCtl->beLockRandomBonus = true;
  co_await playRun(roll);
  if (!app->beChargeFailed) co_await showWinEffect();
}

Routine GameStage::playRun(size_t roll) {
  bgMaskCtl->Show(bgColorFst);
  std::vector<size_t> reels;
  // In the second roll a reel with a hold of 1 is left out: if just reel 1 is held, reels 0, 2 and
  // so on are spun.
  for (size_t reel = 0; reel < kReels; ++reel)
    if (roll == 0 || app->m_holds[reel] != 1) reels.push_back(reel);
  m_slotMgtCtl->Spin(std::move(reels));
  if (roll == 0) runMgtCtl->Clear();
  const eng::Run light = runMgtCtl->start(runMgtCtl->Play(roll));
  // The time runs from before the request, so a slow answer uses up part of it. With the default
  // of 3 seconds and an answer after 1, the reels turn about 2 more unless STOP is pressed; after
  // 4, they are told to stop in the first pass below.
  const double autoStop = Clock::real() + runAutoStopTime;
  co_await app->requestRoll(roll);
  if (app->beChargeFailed) {  // they stand as they are, and the credit is as it was
    m_slotMgtCtl->Halt();
    runMgtCtl->Clear();
    bar->purse().stake(-app->inMoney(app->totalBet()));
    bar->SetSlotBarWinMoney(app->inMoney(app->totalWin), true);
    co_return;
  }

  bar->SetBtnStates(Bar::STATE_SPIN_STOP_ENABLE);
  m_slotMgtCtl->SetResults(app->rollAck());
  // The press is cleared before the loop, so that one made before STOP was enabled does not stop
  // the reels.
  for (bar->pressed(); m_slotMgtCtl->bePlaying();) {
    if (bar->pressed() == Bar::STOP) {
      bar->SetBtnStates(Bar::STATE_SPIN_STOPED);
      m_slotMgtCtl->Stop(true);
    }
    if (Clock::real() >= autoStop) m_slotMgtCtl->Stop(false);
    co_await frame();
  }
  bar->SetBtnStates(Bar::STATE_SPIN_STOPED);
  runMgtCtl->stopOn(app->rollAck().stopLamp(roll));
  // The ring's light was started beside the reels; waiting for it here keeps the sounds and the
  // free runs from coming before it has finished.
  co_await light;
  co_await seconds(playFinDelayTime);
  if (roll == 1) sounds::play("SD_005", app->totalWin < 1 ? 0.5f : 1);
  if (app->totalWin < 1) sounds::play("SD_018");
  co_await playFreeRuns(roll);
}

Routine GameStage::playFreeRuns(size_t roll) {
  for (int run = 0;; ++run) {
    const std::vector<int> lamps = app->rollAck().freeLamps(roll, run);
    if (lamps.empty()) co_return;
    if (run == 0) {
      panel->flashSlotBg();
      co_await seconds(delayEntryFreeProcess);
      bgMask->PlayFreeBg();
      panel->showBg(CentralPanel::FREE);
    }
    sounds::play("SD_NEWX4X6");
    sounds::repeat("SD_NEWFEVE1");
    const int first = app->rollAck().stopLamp(roll);
    // Run 0 jumps from the lamp on which the ring stopped, and later runs from the other one of
    // the pair: after kLampX6 they use kLampX4, otherwise kLampX6.
    runMgtCtl->JumpRoot(run == 0 ? first : first == kLampX6 ? kLampX4 : kLampX6);
    co_await runMgtCtl->Free(lamps);
    sounds::endRepeat("SD_NEWFEVE1");
    sounds::play("SD_NEWSD1");
    runMgtCtl->ClearJump();
    co_await seconds(freeRunFinishDelayTime);
  }
}

// --- the win

Routine GameStage::showWinEffect() {
  m_slotMgtCtl->forgetSounds();
  co_await m_slotMgtCtl->PlayJoker(app->rollAck());
  panel->markWinners();
  if (app->totalWin > 0) m_winEffect = start(playWinEffect());
  const bool entersBonus = app->rollAck().m_beEnterBonus;
  if (entersBonus)
    sounds::play("SD_022");
  else
    playLevelSound(level());
  if (entersBonus) {
    co_await m_bonusGame->Play();
  } else if (app->totalWin > 0) {
    // The effect goes on as a job of its own, so its counter is watched instead. By default the
    // first pass takes 0.2 + 1.4 = 1.6 seconds; the second then plays on behind the win display.
    co_await until({this, [this] { return showWinEffectCounter > 0; }});
  }
  co_await showWin();
}

Routine GameStage::playWinEffect() {
  const int passes = app->rollAck().m_beEnterBonus ? 1 : 2;
  for (showWinEffectCounter = 0; showWinEffectCounter < passes;) {
    m_slotMgtCtl->forgetSounds();
    panel->playWinEffect();
    if (showWinEffectCounter == 0) co_await seconds(delayShowSymbolWinEffect);
    m_slotMgtCtl->PlaySymbolAnimation(app->rollAck());
    const bool hasLine = app->rollAck().m_sChanceWinInfo.m_sWhereIsOdds[app->m_roll].m_sOdds[0] > 0;
    if (hasLine || level() >= WinLevel::YouWin) winEffectStar->play();
    co_await seconds(nextShowWinEffect);
    ++showWinEffectCounter;
  }
}

void GameStage::playLevelSound(WinLevel level) {
  constexpr std::string_view kSounds[] = {"SD_021", "SD_WOO", "SD_028", "SD_BigWin", "SD_020"};
  // None has no sound, so the level with the value 1 uses entry 0. The table needs an entry for
  // each level above None, in their order.
  if (level > WinLevel::None) sounds::play(kSounds[size_t(level) - 1]);
}

Routine GameStage::showWin() {
  if (app->totalWin < 1) co_return;
  const bool isBonusHit = app->m_bonusAck && app->m_bonusAck->m_bHitBonus == 1;
  // A bonus that was hit is shown as YouWin at least, even if the total alone gives a lower level.
  const WinLevel shown = isBonusHit ? std::max(level(), WinLevel::YouWin) : level();
  // showWinEffect() plays SD_022 in place of the level's sound when a bonus begins, so that sound
  // is caught up on here.
  if (app->rollAck().m_beEnterBonus && shown >= WinLevel::YouWin) playLevelSound(shown);
  if (shown > WinLevel::YouWin || isBonusHit) sounds::play("SD_YouWin_Cheer");
  co_await m_youWinCtl->Play(shown, app->inMoney(app->totalWin));
  bar->SetSlotBarWinMoney(app->inMoney(app->totalWin), true);
}

// --- the second roll

Routine GameStage::readySnd() {
  app->gameState = GameApp::SND_READY;
  m_beSettleThisTurn = false;
  const bool hasWon = app->totalWin > 0;
  panel->showExtraLogo(true);
  panel->showHoldBtns(true);
  panel->enableHoldBtns(true);
  runMgtCtl->ClearJump();
  bar->SetBtnStates(hasWon ? Bar::STATE_SND_READY_TAKE : Bar::STATE_SND_READY);
  bar->pressed();
  // An accepted EXTRA_SPIN leads to the second roll. Without a win, an accepted SPIN or MAX_SPIN
  // settles and is kept for the next ready(). TAKE with a win, ADD and MINUS settle without
  // starting a roll. A refused bet leaves the loop waiting.
  for (bool isDecided = false; !isDecided;) {
    co_await frame();
    const Bar::Btn btn = bar->pressed();
    if (btn == Bar::EXTRA_SPIN) {
      isDecided = mayRoll(app->singleBet());
      if (!isDecided) continue;
      app->gameState = GameApp::SND_PLAYING;
      sounds::stop();
      sounds::playRollStart();
    } else if ((btn == Bar::SPIN || btn == Bar::MAX_SPIN) && !hasWon) {
      isDecided = m_beSettleThisTurn = mayRoll(app->singleBet());
      if (isDecided) m_preSetSpin = btn;
    } else if ((btn == Bar::TAKE && hasWon) || btn == Bar::ADD || btn == Bar::MINUS) {
      isDecided = m_beSettleThisTurn = true;
    }
  }
  bar->SetBtnStates(m_beSettleThisTurn ? Bar::STATE_SND_TAKED : Bar::STATE_SPIN_CLICKED);
}

Routine GameStage::settle() {
  const int32_t win = app->inMoney(app->totalWin);
  if (win > 0) {
    app->gameState = GameApp::SETTLE;
    // When the flag is set, the player has already chosen to settle in readySnd() and is not asked
    // for TAKE again.
    if (!m_beSettleThisTurn) {
      bar->SetBtnStates(Bar::STATE_SND_TAKE_ENABLE);
      bar->pressed();
      co_await until({this, [this] { return bar->pressed() == Bar::TAKE; }});
    }
    bar->SetBtnStates(Bar::STATE_SND_TAKED);
    bar->purse().count(win, Purse::Rolling);
    sounds::stop();
    sounds::play("SD_011");
    sounds::play("SD_023");
  }
  // The settlement is requested after a round without a win, too.
  co_await app->requestSettle();
}

// --- a round that was left

Routine GameStage::recover() {
  const Str_RecoverData& left = app->m_gameInfoAck.m_objRecoverData;
  const size_t roll = left.roll();
  // The roll goes into the app before the picture is built, since the panel reads app->m_roll and
  // rollAck() for its odds and winners.
  app->setRoll(roll, left);
  app->m_holds = left.m_cHold;
  if (!left.m_uBet.empty()) app->recoverBet(int32_t(left.m_uBet[0]));
  m_slotMgtCtl->SetFaces(left);
  runMgtCtl->Recover(left);
  bgMaskCtl->Show(bgColorFst);
  panel->showBg(roll == 0 ? CentralPanel::FIRST : CentralPanel::SECOND);
  if (!left.freeLamps(roll, 0).empty()) {
    bgMask->PlayFreeBg();
    panel->showBg(CentralPanel::FREE);
  }
  panel->Recover();
  panel->markWinners();
  m_bonusBoardCtl->beLockRandomBonus = true;
  bar->purse().begin();
  bar->SetSlotBarWinMoney(app->inMoney(app->totalWin), true);
  // Ready is reported once the picture stands; run() leaves this call to recover() when a round
  // was left.
  app->link->ready();
  // In this state the choice of a second roll is still open, so run() goes on with readySnd(). In
  // the other recovered states the bonus still waits for its start.
  if (left.m_iRecoverState == RECOVER_STATE_SND) {
    if (left.m_beRecoverBonus) m_bonusGame->showLanding(landingOn(left.m_bHitPosition));
    co_return;
  }
  app->gameState = roll == 0 ? GameApp::FST_PLAYING : GameApp::SND_PLAYING;
  co_await m_bonusGame->playRestored();
  co_await showWin();
}

}  // namespace mobrel
