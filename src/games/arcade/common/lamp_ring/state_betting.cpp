#include "games/arcade/common/lamp_ring/state_betting.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/log/click_log.h"

REGISTER_COMPONENT(lamp_ring::StateBetting)

namespace lamp_ring {

void StateBetting::onStart() {
  m_seat.inBook = &inCredits;
  m_seat.inMoney = &inCents;
  m_seat.covered = {this, [this] { return InfoHnd->isShown(); }};
  m_seat.take(*join, *TopBar, book());
  m_seat.changed.add({this, &StateBetting::show});
  m_seat.stepped.add({this, &StateBetting::onStepped});
  m_seat.answered.add({this, &StateBetting::onAnswer});
  betButtons().pressed.add({this, [this](int field) {
    if (m_seat.lay(field, betBar().BetUnit()).refusal == betting::Refusal::None) SndMgr->playBet(field);
  }});
}

// --- the round

Routine StateBetting::run() {
  _init();
  if (round().isClosed()) {
    SndMgr->PlayBGM(data().m_cBackMusic);
    m_bStopBetVoiceOK = true;
  } else {
    m_seat.open();
    BetPanel->fadeIn({this, &StateBetting::onBetPanelIn});
    SndMgr->Play("NOR_VOICE_PLEASE_BET");
    betsOpen();
    co_await until([this] { return round().isClosed(); });
    if (BetPanel->m_cdHnd->remaining() > 1) round().m_iBetTime = -1;
    BetPanel->m_cdHnd->stopCD();
    if (!m_seat.isClosed() && !BetPanel->m_cdHnd->isCDing()) onTimeOut();  // the panel has not come in yet
  }
  co_await until([this] { return round().isDrawn() && m_bStopBetVoiceOK; });
  m_next = GAME_STATE_PLAY;
}

void StateBetting::_init() {
  const auto betTime = float(data().m_ThemeSetting.m_iBetTime);
  watch(betTime, DEF_DELAY_BET_WAIT_ADD, "BetState", betTime);
  m_bStopBetVoiceOK = false;
  round().m_iBetTime = -1;
  opened();
  m_seat.begin();
  BetPanel->showWait(false);
  BetPanel->hideResultTitle();
  BetPanel->m_historyHnd->updShow(data().m_vecHistoryItem);
  betButtons().clear();
  betButtons().setOdds(data().m_vecOddsList);
  stage->openBetting(data().lastRound());
}

void StateBetting::clear() {
  cancelInvokes();
  m_seat.rest();
}

void StateBetting::betsOpen() { startCountDown(); }

void StateBetting::startCountDown() {
  if (!round().isClosed())
    BetPanel->m_cdHnd->startCD(data().m_ThemeSetting.m_iBetTime, {this, &StateBetting::onTimeOut});
}

void StateBetting::onBetPanelIn() {
  stage->lightAll(data().lastRound());
  SndMgr->PlayBGM(data().m_cBackMusic);
}

void StateBetting::onTimeOut() {
  SndMgr->Play("NOR_VOICE_STOP_BET");
  closeAfterVoice();
}

void StateBetting::closeAfterVoice() {
  invoke({this, [this] { m_bStopBetVoiceOK = true; }}, SndMgr->sound("NOR_VOICE_STOP_BET")->length);
  _send_BET_REQ();
}

// --- the bets

void StateBetting::show() {
  const bool isPastGate =
      m_seat.isOpen() && book().total() > 0 && book().limits.gate(m_seat.money()) != betting::Refusal::None;
  betButtons().setAllStatus(m_seat.isOpen() ? BetBtnHnd::CAN_CLICK : BetBtnHnd::LOCK_BRIGHT);
  betBar().setTotalBet(book().total());
  betBar().setStatus(isPastGate ? betting::BarStatus::CLEAR_CANT_CONFIRM : m_seat.status());
  lockHome(book().total() > 0);
}

void StateBetting::onStepped(Seat::Step step) {
  if (step == Seat::Step::Rebet) SndMgr->Play("NOR_SE_REBET");
  if (step == Seat::Step::Double) SndMgr->Play("NOR_SE_DOUBLE");
  if (step == Seat::Step::Clear) SndMgr->Play("NOR_SE_CLEAR");
  if (step == Seat::Step::Undo && book().total() == 0) allIsUndone();
  if (step == Seat::Step::Undo) SndMgr->Play("NOR_SE_UNDO");
  if (step == Seat::Step::Confirm) _send_BET_REQ();
}

void StateBetting::_send_BET_REQ() {
  if (m_seat.isClosed()) return;
  if (const int64_t total = book().total(); total > 0) {
    if (join->traits.clickLog)
      PX_ClickLog::Instance().SendClickLog(join->traits.clickLog, 0, "",
                                           text::number(round().m_iBetTime < 0 ? -1 : round().m_iBetTime / 1000));
    if (round().isDrawn()) join->report(std::string(withheldBetReport()) + text::number(total));
    SndMgr->Play("NOR_SE_CONFIRM");
  }
  m_seat.close();
  betIsSent();
}

void StateBetting::onAnswer(Seat::Answer answer) {
  answer <= Seat::Answer::NoBet ? betIsTaken() : betIsRefused(answer == Seat::Answer::MayBeSentAgain);
}

void StateBetting::betIsTaken() {
  if (round().m_iTotalBet > 0 && join->m_iStu == GAME_STATE_BETTING) betResult->ShowBetResult(true);
  betButtons().showStopBetting();
}

void StateBetting::betIsRefused(bool mayBeRepeated) {
  if (mayBeRepeated && !round().isClosed() && BetPanel->m_cdHnd->isCDing()) {
    betResult->ShowBetResult(false, kBriefly);
    return m_seat.open();
  }
  if (m_seat.staked() > 0) betResult->ShowBetResult(false);
  betButtons().showStopBetting();
}

}  // namespace lamp_ring
