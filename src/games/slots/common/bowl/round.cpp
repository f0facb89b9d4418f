#include "games/slots/common/bowl/round.h"

#include <algorithm>

#include "app/top/top_view_model.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/seat/until_touched.h"

void BowlRound::onStart() {
  BowlClient& link = *m_Client;
  link.joinComplete.add({this, &BowlRound::onJoinComplete});
  link.potsChanged.add({m_JpGame->m_jpBoardMgr.get(), &PickJpBoardMgr::onBroadcastJpAck});
  link.left.add({this, [this] { stopAll(); }});
  link.connect();
  m_CheatKey->chosen.add({&link, &BowlClient::Send_CheatReq});

  listenToPlayer();

  m_WheelMgr->setPictures({this, [this](int32_t symbol) { return pictureOf(symbol); }});
  m_WheelMgr->lands.add({this, [this](int32_t reel) { ReelStopSound(reel); }});
  m_WheelMgr->rests.add({this, [this](int32_t reel) { m_ShowResult->ReelStopSymEft(reel, m_WheelMgr->m_bisStopNow); }});
  m_WheelMgr->listens.add(
      {this, [this](int32_t) { m_AudioMgr->playOn(kListenChannel, "Listen", rules.listenVolume); }});
  m_WheelMgr->listenEnds.add({this, [this] { m_AudioMgr->StopSoundByOrder(kListenChannel); }});
}

void BowlRound::listenToPlayer() {
  m_seat.take(*m_Client, *Bars, *m_Info);
  m_seat.gate = {this, [this] { return slot::gateOf(m_Client->money(), room().m_iMinGate, room().m_iMaxGate); }};
  m_seat.spin.add({this, &BowlRound::onSpinClick});
  m_seat.stop.add({this, [this] { m_AudioMgr->PlayOnce("Spin", 0.5f); }});
  m_seat.betChanged.add({this, &BowlRound::onPosiNegaBtnClick});
  m_seat.pagesTurned.add({this, &BowlRound::onInfoClick});
  for (Event<>* turned : {&m_Info->opened, &m_Info->closed}) turned->add({this, &BowlRound::playInfoSound});
  m_seat.cleared.add({this, [this] {
    _initShow();
    wakeMusic();
  }});
  m_SlotBarCover->money = {m_Client.get(), [this] { return m_Client->money(); }};
  m_SlotBarCover->changed.add({this, &BowlRound::onGoldSymPosiNegaBtnClick});
  Bars->betsLocked.add({this, [this](bool are) { m_SlotBarCover->SetGoldPosiNegaBtnsDisable(are); }});
}

void BowlRound::onDisable() {
  if (!m_AudioMgr) return;
  m_AudioMgr->StopSound(true);
  m_AudioMgr->StopMusic();
}

void BowlRound::onSpinClick() {
  wakeMusic();
  _initShow();
  m_iTotalBet = m_SlotBar->GetNowTotalBet();
  m_AudioMgr->PlayOnce("Spin", 0.5f);
}

void BowlRound::onPosiNegaBtnClick() {
  m_AudioMgr->PlayOnce("InfoBtn", 0.5f);
  askForSpinAnew(true);
  m_SlotBarCover->followBar(true);
}

void BowlRound::onGoldSymPosiNegaBtnClick() {
  if (m_stu != WAIT_SPIN_CLICK) return;
  _initShow();
  wakeMusic();
  askForSpinAnew(true);
  m_seat.checkMoney();
  m_Info->HideInfo();
  applyLevel(false);
  onLevelChanged();
}

void BowlRound::onInfoClick() { askForSpinAnew(m_Info->isShown()); }

void BowlRound::askForSpinAnew(bool hidesMessage) {
  if (m_MoreMsg) m_MoreMsg->CloseMsgAndInit();
  if (m_MsgMgr->eNowMsg == SlidingMsgMgr::CLICK_SPIN) return;
  if (hidesMessage) m_MsgMgr->HideMsg();
  m_MsgMgr->askForSpinIn(10);
}

void BowlRound::wakeMusic() {
  constexpr float kSetMusicFadeInTime = 1;
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  if (isHushed()) m_AudioMgr->SetMusicFadeIn(kSetMusicFadeInTime, 0.5f);
}

void BowlRound::onJoinComplete() {
  stopAll();
  const bowl::Recovery& recovery = m_Client->recovery;
  m_bIsInFree = false;
  m_seat.keepBet(false);
  m_WheelMgr->setInFree(false);
  m_WheelMgr->setMainStrips(room().mainStrips);
  m_WheelMgr->setFreeStrips(room().freeStrips);
  pX_RatioCtrl::Instance().Ratio(room().m_iRatio);
  m_SlotBar->SetMoney(m_Client->money());
  m_SlotBar->SetBetLevel(room().m_vecLineBetRange);
  m_SlotBarCover->setRanges(room());
  setUpBets();
  m_SlotBarCover->followBar(false);
  applyLevel(true);
  m_WheelMgr->SetReelFaceNow(recovery.face);
  showCredit();

  m_Info->HideInfo();
  m_Info->SetInfoOdds(room().odds);
  m_Info->SetJpInfo(room().m_pjpLevel);
  m_Info->SetInfoPage(room().m_iJPMode);
  const std::vector<int32_t> bets = m_SlotBarCover->levelBets();
  for (size_t i = 0; i < m_vecBaseText.size() && i < bets.size(); ++i) m_vecBaseText[i]->text = text::number(bets[i]);

  _initShow();
  hideMessages();
  m_FreeEft->Clear();
  m_MsgMgr->SetFrameColor(false, true);
  m_JpGame->m_jpCountDown->CountClose();
  m_JpGame->m_jpBoardMgr->CanUpdate();
  m_JpGame->m_jpBoardMgr->SetJpValues(room().pots, true);
  m_Client->jackpot.join(room().m_iJPMode, m_SlotBar, room().m_pjpLevel, room().m_vecJPBoardValues);
  setUp();
  start(run());
  m_Client->ready();
}

// A free game that was interrupted goes on; jackpot games don't.
Routine BowlRound::run() {
  const bowl::Recovery& recovery = m_Client->recovery;
  if (recovery.next == Next::FreeGameWon || recovery.next == Next::FreeGame) {
    m_seat.resume();
    m_SlotBar->SetBetForce(recovery.m_iCurLineBet);
    m_SlotBarCover->followBar(false);
    applyLevel(true);
    m_iTotalBet = recovery.m_iCurTotalBet;
    showButtons(SlotBars::DISABLE);
    co_await freeGames(true);
    co_await specialRounds();
  } else {
    say(SlidingMsgMgr::CLICK_SPIN);
    m_AudioMgr->PlayBGM("MainGame", rules.musicVolume);
  }
  for (;;) co_await round();
}

Routine BowlRound::round() {
  init();
  Run aside = start(putWinAside());
  co_await m_seat.clicked();
  aside.stop();
  m_seat.hold();
  m_MsgMgr->stopAsking();
  m_MsgMgr->AutoHideMsg(0.2f);
  if (m_MoreMsg) m_MoreMsg->CloseMsgAndInit();
  co_await spin();
  if (play().spin.m_bChargeFailed) {
    m_seat.refused();
    const bool lacksMoney = inCredits(m_Client->money()) < m_iTotalBet;
    TopViewModel::Tell(game_result::unchargedText(lacksMoney ? 0 : play().spin.m_iReason));
    co_await endRound();
    co_return;
  }
  enter(SHOW_RESULT);
  co_await showResult();
  if (play().next == Next::MainGame) {
    enter(SHOW_YOU_WIN);
    co_await showYouWin();
  }
  co_await specialRounds();
}

Routine BowlRound::specialRounds() {
  while (play().next != Next::MainGame && play().next != Next::SharedJackpot) {
    if (play().next != Next::PickJackpot) {
      co_await freeGames(false);
      continue;
    }
    enter(CHANGE_INTO_JP);
    co_await pickJackpot();
  }
  if (play().next == Next::SharedJackpot) co_await sharedJackpot();
  co_await endRound();
}

Routine BowlRound::endRound() {
  enter(WAIT_MONEY_ROLLING);
  m_seat.keepBet(isAutoSpin());
  _updUsrMoney();
  showButtons(SlotBars::DISABLE);  // the bar has offered the next spin
  co_await seconds(rules.roundGap);
  if (!m_MsgMgr->m_bNowMsgUp) m_MsgMgr->askForSpinIn(rules.askForSpinAfter);
}

// The player wants to see the reels again.
Routine BowlRound::putWinAside() {
  co_await untilTouched();
  ShowWinInit();
  if (isHushed()) wakeMusic();
}

void BowlRound::init() {
  m_seat.rest();
  m_SlotBarCover->followBar(false);
  m_Client->jackpot.betChanged();
  onRest();
  applyLevel(true);
  enter(WAIT_SPIN_CLICK);
}

// One that could not be charged ends when the reels rest.
Routine BowlRound::spin() {
  enter(WAIT_SPIN_ACK);
  m_ShowResult->ChkReelStopAni({}, m_bIsInFree);
  m_WheelMgr->StartSpin();
  onSpin();
  if (m_bIsInFree)
    m_Client->Send_FreeSpinReq();
  else
    m_Client->send_Spin_Req(m_SlotBarCover->GetNowBase(), m_iTotalBet / m_SlotBarCover->GetNowBase());
  co_await m_Client->answer();

  const bowl::Spin& spin = play().spin;
  _updUsrMoney();
  if (!spin.face.empty()) m_WheelMgr->SetReelFace(spin.face);
  if (!spin.m_bChargeFailed) {
    if (m_bIsInFree) m_FreeEft->FreeNumText(play().m_iFreeTimes);
    m_ShowResult->ChkReelStopAni(spin, m_bIsInFree);
    m_WheelMgr->ChkHaveListen();
    co_await beforeStop();
  }
  co_await stopReels();
  if (spin.m_bChargeFailed) co_return;

  enter(WAIT_SETTLE_ACK);
  m_bIsInFree ? m_Client->Send_FreeSettleReq() : m_Client->send_SpinSettle_Req();
  co_await m_Client->answer();
}

// One after the other; those of a paid spin all at once in turbo mode, or when the player says so.
Routine BowlRound::stopReels() {
  enter(WAIT_STOP);
  const bool isPaid = !m_bIsInFree, isTurbo = isPaid && m_SlotBar->isTurboMode();
  if (isTurbo && mayHurry()) {
    co_await seconds(rules.turboWait);
  } else {
    m_WheelMgr->StopReel();
    if (isPaid && !isTurbo) showButtons(SlotBars::WAIT_TO_STOP);
    co_await until({this, [this] { return m_WheelMgr->m_bAllStop || (m_seat.isClicked() && mayHurry()); }});
  }
  if (!m_WheelMgr->m_bAllStop) {
    showButtons(SlotBars::DISABLE);
    m_WheelMgr->StopReelNow();
    onHurry();
    co_await until({this, [this] { return m_WheelMgr->m_bAllStop; }});
  }
  co_await afterStop();
  if (isPaid) showButtons(SlotBars::DISABLE);
}

Routine BowlRound::freeGames(bool isResumed) {
  enter(CHANGE_INTO_FREE);
  m_iFreeWin = isResumed ? m_Client->recovery.m_iFreeAccumulateWin : 0;
  co_await enterFree(isResumed);
  do {
    do {
      enter(FREE_INIT);
      clearWins();
      onFreeRest();
      co_await seconds(rules.freeSpinGap);
      hideMessages();
      co_await spin();
    } while (play().spin.m_bChargeFailed);
    enter(SHOW_RESULT);
    co_await showFreeResult();
    if (play().next == Next::FreeGame && play().m_iAddFreeTimes > 0) co_await showMoreSpins();
  } while (play().next == Next::FreeGame);
  enter(SHOW_YOU_WIN);
  co_await showFreeWin();

  enter(CHANGE_INTO_FREE);
  setInFree(false);
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  _initShow();
  m_FreeEft->FreeBGChange(false);
  m_MsgMgr->SetFrameColor(false, false);
  m_MsgMgr->HideMsg();
  co_await leaveFree(isResumed);
}

Routine BowlRound::showMoreSpins() {
  co_await announceMoreSpins();
  m_AudioMgr->StopSoundByOrder(kAlarmChannel);
  co_await m_FreeEft->ShowFreeTitleAgain(play().m_iAddFreeTimes, play().m_iFreeTotalTimes);
  co_await m_AudioMgr->changeMusic("FG_BGM", rules.freeFadeIn);
  co_await seconds(0.5);
}

Routine BowlRound::takeFreeWin() {
  m_SlotBar->SetWinMoneyNow(m_iFreeWin);
  showCredit();
  co_await seconds(1);
  enter(FREE_EXIT);
  co_await Bars->waitForTake();
}

Routine BowlRound::playSharedJackpot() {
  enter(CHK_MEGAJP_END);
  if (room().m_iJPMode > 0) co_await m_Client->jackpot.play();
  Bars->takeBack();
}

void BowlRound::setInFree(bool is) {
  m_bIsInFree = is;
  m_WheelMgr->setInFree(is);
}

void BowlRound::showFreeTitle(bool isUnderWay) {
  const bowl::Recovery& before = m_Client->recovery;
  if (isUnderWay) {
    m_FreeEft->setCounts(before.m_iFreeTimes, before.m_iFreeTotalTimes, true);
    m_SlotBar->SetWinMoneyNow(before.m_iFreeAccumulateWin);
  } else {
    m_FreeEft->setCounts(0, play().m_iFreeTotalTimes, false);
  }
  m_FreeEft->ShowFreeTitle();
  m_MsgMgr->SetFrameColor(true, true);
  m_SlotBar->SetFinishRollingCB({this, [this] { m_AudioMgr->StopSoundByOrder(kListenChannel); }});
}

Routine BowlRound::beforeStop() { co_return; }
Routine BowlRound::afterStop() { co_return; }

void BowlRound::ReelStopSound(int32_t) { m_AudioMgr->playOn(3, "ReelStop", 1); }

void BowlRound::enter(State state) {
  m_stu = state;
  m_seat.turn(state == WAIT_SPIN_CLICK             ? SlotSeat::Turn::Spin
              : state == WAIT_STOP && !m_bIsInFree ? SlotSeat::Turn::Stop
                                                   : SlotSeat::Turn::Nothing);
  log::write(log::Debug, "# " + std::string(enumName(state)));
}

void BowlRound::forceLineBet(int32_t bet) {
  const std::vector<int32_t>& bets = room().m_vecLineBetRange;
  m_SlotBar->SetBetForce(std::ranges::count(bets, bet) ? bet : bets.front());
}

int32_t BowlRound::goldSymbols() const {
  return std::min(rules.goldAtFirst + m_SlotBarCover->level(), BowlSpriteStorage::kGoldSymbols);
}

void BowlRound::applyLevel(bool bNow) {
  const int32_t level = m_SlotBarCover->level();
  if (level > rules.lastLevel) return;
  m_SpStorage->SetActiveSymbol(goldSymbols());
  m_WildObjMgr->SetCoinCount(2 + 2 * std::min(level, 4));
  for (const Ref<UnlockMarks>& marks : m_vecUnlocked) marks->setUnlocked(goldSymbols(), bNow);
}

void BowlRound::say(SlidingMsgMgr::MsgNum msg) {
  m_MsgMgr->ShowMsg(msg, msg == SlidingMsgMgr::BIG_WIN && m_bIsInFree ? m_iFreeWin : win());
}

void BowlRound::cheer() { m_MoreMsg->ShowMsg(m_iTotalBet > 0 ? float(win()) / float(m_iTotalBet) : 0); }

void BowlRound::hideMessages() {
  m_MsgMgr->HideMsg();
  if (m_MoreMsg) m_MoreMsg->CloseMsgAndInit();
}

void BowlRound::showWins() {
  m_ShowResult->WinFrameShow();
  m_ShowResult->ShowSingleSymbol();
}

void BowlRound::clearWins() {
  m_ShowResult->WinFrameInit();
  m_ShowResult->SymAniClose();
}

void BowlRound::_initShow() {
  m_SlotBar->SetWinMoneyNow(0);
  clearWins();
  ShowWinInit();
}
