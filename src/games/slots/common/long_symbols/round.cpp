/*
 * Leads a round through its stages: reels stopping, the free game with its choice of mode, and the
 * egg game, which can follow a main spin or a free one. Each stage is a routine that awaits
 * animations, the player or the server, and what runs alongside is begun with start instead.
 * m_iFreeWin carries the free game's total from chooseMode through the free spins. playEggs is
 * shared by pickJackpot and showFreeResult, and both call closeEggs after it.
 */
#include "games/slots/common/long_symbols/round.h"

#include "app/config/game_error_code.h"
#include "framework/game/core/debug_console_log.h"
#include "framework/game/jackpot/jp_board_mgr.h"

void LongRound::onStart() {
  BowlRound::onStart();
  // The coins wait here until afterStop, when all reels rest.
  m_ShowResult->wildStopped.add({this, [this](int32_t cell) { m_vecWaitToRunCoin.push_back(cell); }});
  m_WildObjMgr->firstLanded.add({this, [this] { m_AudioMgr->playOn(1, "wild_coin02"); }});
  m_WheelChange->grows.add({this, [this] { m_AudioMgr->Play("Free_up"); }});
}

void LongRound::setUp() {
  m_vecWaitToRunCoin.clear();
  m_WheelChange->_SetSpecialSymbol(m_LongClient->m_iFreeSelectIndex);
  m_WheelChange->LongSymbolInit();
  // Comes after the mode is set, since the reels fill their hidden cells according to the long
  // symbol's pieces.
  for (const Ref<LongReel>& reel : m_WheelChange->m_vecReel) reel->SetReelFacePreLater(false);
  if (m_FreeSelectBtnMgr->isOpen()) m_FreeSelectBtnMgr->CloseDoor();
  closeEggs();
}

void LongRound::onLevelChanged() {
  m_AudioMgr->PlayOnce(m_SlotBarCover->GetJpOpenClose() ? "JP_GoldG_on" : "JP_GoldG_off", 1);
  m_MsgMgr->HideMsg();
}

Ref<Picture> LongRound::pictureOf(int32_t symbol) const {
  return BowlRound::pictureOf(long_symbols::drawnAs(symbol, m_bIsInFree));
}

Ref<pX_JpBoardMgr> LongRound::sharedBoard() const { return m_Client->jackpot.JpCtrl->JpBoardMgr; }

// Reels that grow otherwise than the server's go on spinning, and the player can only leave.
Routine LongRound::beforeStop() {
  if (!play().spin.hasGrown || m_WheelChange->CompareData(play().spin)) co_return;
  pX_DebugConsoleLog::Log("", "盤面比對錯誤", pX_DebugConsoleLog::LogType::Error);
  m_seat.interrupt(plexaslib::GameErrorCode::LEAVEGAME_GAME_DISCONNECT);
  co_await until([] { return false; });
}

Routine LongRound::afterStop() {
  // The exchange empties the list as it is read, so a cell's coin does not run again after the
  // next spin.
  for (const int32_t cell : std::exchange(m_vecWaitToRunCoin, {})) m_WildObjMgr->ShowWildStopObj(cell);
  co_return;
}

// The free game

Routine LongRound::enterFree(bool isResumed) {
  if (!isResumed) {
    co_await m_WildObjMgr->landed();
    m_AudioMgr->PlayMusicFadeOut(0.5f);
    clearWins();
    ShowWinInit();
    hideMessages();
    m_ShowResult->ShowFreeScatterWild();
    co_await announceFree();
  }
  setInFree(true);
  if (isResumed && m_Client->recovery.next == Next::FreeGame) {
    setUpFree(m_LongClient->m_iFreeSelectIndex, true, true);
    co_await pressStart();
  } else {
    co_await chooseMode(isResumed);
  }
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  if (!m_FreeEft->GetFreeChangeOk()) co_await freeLookChanged();
  // The choice's music is due 3.5 seconds after the choice begins. After a quicker choice it would
  // otherwise still come and replace the free game's music.
  cancelInvoke({this, &LongRound::playChoiceMusic});
  co_await m_AudioMgr->changeMusic("FG_BGM", rules.freeFadeIn);
}

Routine LongRound::pressStart() {
  enter(WAIT_START_CLICK);
  co_await Bars->waitForStart();
  m_AudioMgr->PlayOnce("Spin", 0.5f);
}

Routine LongRound::chooseMode(bool isResumed) {
  constexpr int32_t kBetWithoutChoice = 48;
  // A bet of 48 gets mode 0 without the selection screen, while one of 68 opens it. When resumed,
  // beforeChoice runs in either case.
  const bool hasChoice = m_SlotBar->m_iLines != kBetWithoutChoice;
  if (hasChoice || isResumed) {
    co_await beforeChoice(isResumed);
    showButtons(SlotBars::START_UNENABLE);
  } else {
    co_await seconds(0.5);
    co_await pressStart();
  }
  clearWins();
  enter(WAIT_SELECT);
  if (hasChoice) {
    invoke({this, &LongRound::playChoiceMusic}, 3.5);
    co_await m_FreeSelectBtnMgr->Choose(m_LongClient->m_vecFreeGameTimes, goldSymbols());
  }
  const int32_t mode = hasChoice ? m_FreeSelectBtnMgr->chosen() : 0;
  m_LongClient->Send_FreeStartReq(mode);
  // The mode is set up only once the server has answered, so the reels do not change ahead of it.
  co_await m_Client->answer();
  if (hasChoice) {
    m_AudioMgr->PlayOnce("FG_begining2", 0.5f);
    m_FreeSelectBtnMgr->CloseDoor();
  }
  m_iFreeWin = win();  // still the spin's that won the free game
  setUpFree(mode, isResumed, false);
}

void LongRound::setUpFree(int32_t mode, bool isResumed, bool isUnderWay) {
  // Pieces and strip come first: SetReelFacePreLater draws hidden cells from the strip and looks
  // up the long symbol's place in it.
  m_WheelChange->_SetSpecialSymbol(mode);
  m_WheelMgr->setFreeStrips(m_LongClient->m_vecFreeGameReel.at(size_t(mode)), true);
  for (const Ref<LongReel>& reel : m_WheelChange->m_vecReel) reel->SetReelFacePreLater(isResumed);
  showFreeTitle(isUnderWay);
  m_FreeEft->FreeBGChange(true);
  if (sharedBoard()) sharedBoard()->FadeOutBarBoard(0.5f);
}

Routine LongRound::showFreeResult() {
  if (win() > 0) {
    const bool grows = play().spin.hasGrown;
    if (grows && m_ShowResult->m_bHaveWildSym) co_await seconds(1.5);  // its coins first
    if (grows) co_await m_WheelChange->ShowLongReel(play().spin.face);
    // Started, not awaited, so that holdFreeSpinWin can time the return of the grown reels while
    // the win is being shown. The wait further down lets the display finish before the next step.
    const Run showing = start(_showWinFrame());
    co_await holdFreeSpinWin(showing);
    if (grows) {
      clearWins();
      co_await m_WheelChange->LongSymbolReturn();
    }
    if (showing.running()) co_await showing;
  }
  if (play().next != Next::FreeGame) hideMessages();
  if (play().next != Next::PickJackpot) co_return;
  clearWins();
  co_await playEggs();
  closeEggs();
  showButtons(SlotBars::START_UNENABLE);
  // Not awaited: the next free spin need not wait for the music.
  start(m_AudioMgr->changeMusic("FG_BGM", rules.freeFadeIn));
}

Routine LongRound::_showWinFrame() {
  showWins();
  // Adds to the win of the spin that brought the free game: after 90 there, a free spin of 2000
  // makes the bar show 2090.
  m_iFreeWin += win();
  say(SlidingMsgMgr::YOU_WIN);
  cheer();
  m_SlotBar->SetWinMoney(m_iFreeWin);
  co_await seconds(1);
  showCredit();
  co_await seconds(1);
}

Routine LongRound::_delayShowResult(double creditDelay) {
  co_await shinesOver();
  if (win() > 0) {
    showWins();
    say(SlidingMsgMgr::YOU_WIN);
  }
  playWinSound();
  cheer();
  m_SlotBar->SetWinMoneyNow(win());
  // Without a win the credit is shown at once.
  if (win() > 0) co_await seconds(creditDelay);
  showCredit();
}

Routine LongRound::soundFreeAlarm() {
  m_AudioMgr->PlayMusicFadeOut(0.5f);
  m_AudioMgr->playOn(kAlarmChannel, "FreeAlarm");
  co_await seconds(2.5);
}

Routine LongRound::leaveFree(bool) {
  if (sharedBoard()) sharedBoard()->FadeInBarBoard(0.5f);
  co_await freeLookChanged();
  fadeInMainMusic();
}

// The jackpot games

Routine LongRound::JP_Win_to_Zero() {
  m_SlotBar->SetWinMoneyNow(win());
  showCredit();
  co_await seconds(2);
  m_MsgMgr->HideMsg();
  m_SlotBar->SetWinMoneyNow(0);
}

Routine LongRound::pickJackpot() {
  // Runs alongside and sets the bar to 0 after 2 seconds. The eggs begin after 1.8 at the earliest
  // and take over 2 more before their win is written, so the zero cannot wipe it out.
  start(JP_Win_to_Zero());
  co_await seconds(0.3);
  co_await m_WildObjMgr->landed();
  hideMessages();
  _initShow();
  co_await seconds(1.5);
  co_await playEggs();
  co_await seconds(0.5);
  closeEggs();
  co_await seconds(0.2);
  m_SlotBar->SetWinMoneyNow(0);
  fadeInMainMusic();
}

Routine LongRound::playEggs() {
  // A reference, since the result is filled in while Pick runs; a copy made here would show the
  // earlier game's win.
  const PickResult& pick = m_Client->pick;
  enter(CHANGE_INTO_JP);
  co_await openBowl();
  m_AudioMgr->PlayMusicFadeIn("JP_BGM", rules.fadeIn, 0.5f);
  m_JpEft->Open();
  co_await seconds(2);
  co_await m_JpGame->Pick(m_Client.get());
  co_await showAllEggs();
  ShowJpWinPanel();
  // In the free game the bar keeps the total of the free spins instead.
  if (!m_bIsInFree) m_SlotBar->SetWinMoneyNow(pick.m_iJpWin + pick.m_iJpBonusWin);
  co_await seconds(5);
  enter(JP_END);
  co_await Bars->waitForTake();
  enter(CHANGE_INTO_JP);
  showCredit();
  m_AudioMgr->PlayOnce("Spin", 0.5f);
  m_AudioMgr->PlayOnce("JP_change", 0.5f);
  onEggsTaken();
  co_await seconds(1);
  m_JpGame->m_jpBoardMgr->CanUpdate();
}

void LongRound::closeEggs() {
  m_JpEft->Close();
  HideJpWinPanel();
}

Routine LongRound::sharedJackpot() {
  _initShow();
  m_AudioMgr->StopSoundByOrder(5);
  start(JP_Win_to_Zero());
  co_await playSharedJackpot();
  _initShow();
  m_AudioMgr->PlayBGM("MainGame", rules.musicVolume);
}
