#include "games/slots/common/round/slot_round.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/rules/bets.h"

void SlotRound::onStart() {
  Link->refused.add({this, &SlotRound::onRefused});
  m_jackpot.connect(*Link, rules.jackpot);
  connect();
  m_seat.take(*Link, *Bars, *InfoMgr);
  m_seat.gate = {this, [this] {
    const int32_t money = Link->money();
    return slot::gateOf(rules.limitsAreCredits ? inCredits(money) : money, room.m_iMinBalance, room.m_iMaxBalance);
  }};
  m_seat.autoSpinTurned.add({this, &SlotRound::onAutoSpin});
  m_seat.betChanged.add({this, &SlotRound::onBet});
  for (const auto& [turned, sound] : {std::pair{&InfoMgr->opened, 0}, {&InfoMgr->closed, 1}})
    turned->add({this, [this, sound] { SndMgr->Play({"SE_INFO", sound}); }});
  if (WinMgr) WinMgr->left.add({this, &SlotRound::onBannerLeft});
  m_seat.cleared.add({this, [this] {
    SlotRound::_initShow(false);
    closeCheer();
  }});
  Bars->bottom().totalChanged.add({this, &SlotRound::followBet});
  m_seat.moneyChecked.add({this, [this] { play.m_iBet = Bars->bottom().GetNowTotalBet() / lines(); }});
  Link->left.add({this, [this] {
    stopAll();
    SndMgr->StopMusic();
    SndMgr->StopSound();
  }});
}

void SlotRound::onAutoSpin(bool isOn) {
  isOn ? void(SndMgr->Play("SE_AUTO_START")) : void(SndMgr->playOn(rules.autoStopChannel, "SE_AUTO_STOP"));
}

void SlotRound::onBet() {
  _initShow(false);
  SndMgr->Play("SE_BET");
  onBetChanged();
}

void SlotRound::onBannerLeft() {
  SndMgr->StopSound();
  if (rules.cleanScreenHasMusic)
    SndMgr->PlayBGM("BGM_MAIN");
  else if (rules.bannerStopsMusic)
    SndMgr->StopMusic();
}

void SlotRound::joinComplete() {
  stopAll();
  enter(WAIT_JOIN_COMPLETE);
  pX_RatioCtrl::Instance().Ratio(room.m_iRatio);
  m_isAnswered = m_isRefused = false;
  m_substitute.clear();
  m_seat.keepBet(false);
  if (ResultShowMgr) ResultShowMgr->GameData->m_bisFreeRun = false;
  clearShow();
  Bars->takeBack();
  Bars->hideTurboPanel(false);
  Bars->bottom().SetMoney(Link->money());
  setUpBets();
  InfoMgr->SetJpInfo(room.m_pjpLevel);
  InfoMgr->SetInfoPage(room.m_iJPMode);
  _updUsrMoney();
  Bars->joinJackpot(m_jackpot, room);
  setUp();
  start(run());
}

void SlotRound::setUpBets() {
  SpinBar& bar = Bars->bottom();
  bar.SetBetLevel(room.m_vecBetLevel);
  bar.SetBetForce(firstBet());
}

int32_t SlotRound::firstBet() const {
  return slot::defaultBet(room.m_vecBetLevel, Bars->bottom().m_iLines, rules.wheelRaisesBet ? room.m_iJPMode : 0,
                          rules.keepsLastBet ? play.m_iRecoveredBet : 0, firstTotal());
}

int32_t SlotRound::lines() const { return Bars->bottom().m_iLines; }

Routine SlotRound::run() {
  co_await resume();
  for (;;) co_await round();
}

Routine SlotRound::resume() {
  if (play.m_iState != rules.freeStartState && play.m_iState != rules.freeState) {
    Bars->bottom().SetWinMoneyRollingTime(rules.winRollTime);
    play.m_vecReelMatrix = play.m_vecCopyForMainFace;
    WheelMgr->SetEndFace(play.m_vecCopyForMainFace);
    Link->ready();
    co_return;
  }
  const bool isUnderWay = play.m_iState == rules.freeState;
  restoreRound();
  invoke({Link.get(), &GameLink::ready}, isUnderWay ? rules.lookTime : 0);
  co_await playFreeGames(isUnderWay);
  if (play.m_iState == rules.jackpotState) co_await jackpotGame();
}

void SlotRound::restoreRound() {
  SpinBar& bar = Bars->bottom();
  showButtons(SlotBars::DISABLE);
  m_seat.resume();
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  play.m_iBet = play.m_iRecoveredBet;
  bar.SetBetForce(play.m_iBet);
  bar.SetWinMoneyNow(play.m_iTotalWin);
  play.m_iTotalBet = bar.GetNowTotalBet();
}

Routine SlotRound::round() {
  _GameInit();
  co_await m_seat.clicked();
  beginSpin();
  co_await until({this, [this] { return m_isRefused || (WheelMgr->canStop() && std::exchange(m_isAnswered, false)); }});
  if (std::exchange(m_isRefused, false)) co_return co_await breakOff();
  co_await beforeStop();
  co_await stop();
  co_await conclude();
  if (play.m_iState == rules.jackpotState) co_await jackpotGame();
}

// Behind the message that tells why, all is as it was before the spin.
Routine SlotRound::breakOff() {
  m_seat.refused();
  stopReels(true);
  co_await WheelMgr->atRest();
  play.m_iTotalWin = 0;
  if (SndMgr->music() != m_restMusic) SndMgr->StopMusic();
  _initShow(false);
}

Routine SlotRound::conclude() {
  requestSettle();
  onStopped();
  co_await answer();
  co_await afterSettle();
  co_await showResult();
  co_await afterWins();

  if (play.m_iState == rules.freeStartState) {
    co_await seconds(rules.freeWait);
    co_await playFreeGames(false);
  } else {
    co_await showYouWin();
    _updUsrMoney();
    co_await afterYouWin();
    releaseBet();
  }
}

bool SlotRound::lacksMoney() const { return inCredits(Link->money()) < Bars->bottom().GetNowTotalBet(); }

void SlotRound::releaseBet() {
  m_seat.keepBet(isAutoSpin());
  checkMoney();
}

void SlotRound::_GameInit() {
  m_seat.rest();
  m_jackpot.betChanged();
  if (WinMgr) WinMgr->rest();
  onRest();
  enter(WAIT_SPIN_CLICK);
}

void SlotRound::beginSpin() {
  enter(WAIT_SPIN_ACK);
  _initShow(false);
  closeCheer();
  m_isAnswered = false;
  play.m_iTotalBet = Bars->bottom().GetNowTotalBet();
  m_seat.hold();
  requestSpin();
  WheelMgr->Spin();
  SndMgr->Play("SE_SPIN_START");
  m_restMusic = SndMgr->music();
  onSpin();
}

// One after the other when the wait is over; all at once in turbo mode, or when the player says so.
Routine SlotRound::stop() {
  const bool isTurbo = Bars->isTurboMode();
  if (!isTurbo && mayHurry()) showButtons(SlotBars::WAIT_TO_STOP);
  enter(DO_STOP);
  const double due = Clock::now() + (isTurbo ? rules.turboWait : rules.stopWait);
  while (!m_seat.isClicked() && Clock::now() < due) co_await frame();
  if (!isTurbo && !m_seat.isClicked()) {
    stopReels(false);
    co_await until({this, [this] { return m_seat.isClicked() || WheelMgr->isSpinFinish(); }});
  }
  showButtons(SlotBars::DISABLE);
  if (!WheelMgr->isSpinFinish()) {
    stopReels(true);
    co_await WheelMgr->atRest();
  }
  enter(SHOW_RESULT);
}

void SlotRound::stopReels(bool atOnce) {
  atOnce ? WheelMgr->StopAllNow(play.m_vecReelMatrix) : WheelMgr->Stop(play.m_vecReelMatrix);
}

bool SlotRound::mayHurry() const { return !ResultShowMgr || !ResultShowMgr->GameData->m_bisListen; }

Routine SlotRound::showResult() {
  if (play.m_iTotalWin < 1) co_return;
  if (MoreMsg) MoreMsg->ShowMsg(rate());
  if (rules.cheerTime > 0) invoke({this, &SlotRound::closeCheer}, rules.cheerTime);
  playWinSound();
  Bars->bottom().AddWinMoneyNow(play.m_iTotalWin);
  Bars->count(play.m_iTotalWin);
  co_await showWins();
}

void SlotRound::playWinSound() { playOddsSound(play.m_iTotalWin); }

void SlotRound::playOddsSound(int32_t win) {
  static constexpr const char* clips[] = {"SE_WIN_SMALL_ODDS", "SE_WIN_MIDDLE_ODDS", "SE_WIN_BIG_ODDS",
                                          "SE_WIN_SUPER_ODDS"};
  const int tier = slot::tierOf(slot::winRate(win, play.m_iTotalBet), rules.oddsSounds);
  if (tier >= 0) SndMgr->playOn(Slot_SoundMgr::kWinChannel, clips[tier], rules.oddsVolume);
}

Routine SlotRound::showWins() {
  return ResultShowMgr->ShowResult(play.m_vecReelMatrix, play.m_iState, play.m_iTotalWin, play.m_iTotalBet,
                                   play.m_vecLineInfo);
}

Routine SlotRound::showYouWin() {
  const int tier = play.m_iTotalWin < 1 ? -1 : WinMgr->tierOf(rate());
  if (tier < 0) co_return;
  if (ResultShowMgr && rules.bannerHidesWins) ResultShowMgr->Clear();
  co_await showBanner(tier, play.m_iTotalWin, rules.bannerStopsMusic);
}

Routine SlotRound::showBanner(int tier, int32_t win, bool stopsMusic) {
  const std::string& sound = WinMgr->m_vecSound.at(size_t(tier));
  if (stopsMusic) SndMgr->StopMusic();
  if (sound.starts_with("BGM_"))
    SndMgr->PlayBGM(sound);  // until the next spin
  else
    SndMgr->playOn(Slot_SoundMgr::kWinChannel, sound);
  return WinMgr->Show(tier, win);
}

Routine SlotRound::playFreeGames(bool isRecovered) {
  enter(SHOW_FREE_GAME);
  if (ResultShowMgr) ResultShowMgr->GameData->m_bisFreeRun = true;
  Bars->SetBtnState(SlotBars::DISABLE);
  if (!isRecovered) {
    _initShow(true);
    closeCheer();
    play.m_vecCopyForMainFace = play.m_vecReelMatrix;
    if (rules.freeGamesStopMusic) SndMgr->StopMusic();
  }
  co_await freeGames(isRecovered);
  if (ResultShowMgr) ResultShowMgr->GameData->m_bisFreeRun = false;
  _updUsrMoney();
}

Routine SlotRound::jackpotGame() {
  using plexaslib::GameErrorCode;
  if (room.m_iJPMode == 0) Link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::LEAVEGAME_MASTER_KICK));
  _initShow(false);
  closeCheer();
  const Step before = m_step;
  enter(SHOW_JP_GAME);
  co_await m_jackpot.play();
  enter(before);
  Bars->takeBack();
  _initShow(false);
  _updUsrMoney();
}

void SlotRound::spinRefused() {
  if (m_step == WAIT_SPIN_ACK)
    m_isRefused = true;
  else if (!WheelMgr->isSpinFinish())
    WheelMgr->StopAllNow(play.m_vecReelMatrix);
}

void SlotRound::chargeFailed(slot::Face substitute, std::string words, Callback<void()> read) {
  if (m_step == WAIT_SPIN_ACK) {
    play.m_vecReelMatrix = std::move(substitute);
    m_isRefused = true;
    lacksMoney() ? TopViewModel::Tell(game_result::unchargedText()) : TopViewModel::Tell(words, std::move(read));
  } else {
    m_substitute = std::move(substitute);
    answered();
  }
}

Routine SlotRound::startFreeGames() { co_return; }
Routine SlotRound::beforeStop() { co_return; }
Routine SlotRound::afterSettle() { co_return; }
Routine SlotRound::afterWins() { co_return; }
Routine SlotRound::afterYouWin() { co_return; }
Routine SlotRound::freeGames(bool) { co_return; }

void SlotRound::enter(Step step) {
  m_step = step;
  m_seat.turn(step == WAIT_SPIN_CLICK ? SlotSeat::Turn::Spin
              : step == DO_STOP       ? SlotSeat::Turn::Stop
                                      : SlotSeat::Turn::Nothing);
  log::write(log::Debug, "# " + std::string(enumName(step)));
}

Wait SlotRound::answer() {
  return until({this, [this] { return std::exchange(m_isAnswered, false); }});
}

float SlotRound::rate() const { return slot::winRate(play.m_iTotalWin, play.m_iTotalBet); }

void SlotRound::clearShow() {
  WheelMgr->Clear();
  if (ResultShowMgr) ResultShowMgr->Clear();
  if (WinMgr) WinMgr->Clear();
}

void SlotRound::_initShow(bool isFree) {
  clearShow();
  if (!isFree) Bars->bottom().SetWinMoneyNow(0);
  for (const int32_t channel : rules.quietChannels) SndMgr->StopSoundByOrder(channel);
  if (!isFree && rules.cleanScreenHasMusic && !SndMgr->isBGMPlaying()) SndMgr->PlayBGM("BGM_MAIN");
}

void SlotRound::closeCheer() {
  cancelInvoke({this, &SlotRound::closeCheer});
  if (MoreMsg) MoreMsg->CloseMsgAndInit();
}
