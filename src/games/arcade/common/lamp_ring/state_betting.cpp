#include "games/arcade/common/lamp_ring/state_betting.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/log/click_log.h"

REGISTER_COMPONENT(lamp_ring::StateBetting)

namespace lamp_ring {

void StateBetting::onStart() {
  betButtons().pressed.add({this, &StateBetting::onBetBtnPressed});
  book().staked.add({this, [this](int64_t more) { TopBar->purse.stake(inCents(more)); }});
  betBar().m_cbReBet.add({this, &StateBetting::onRebet});
  betBar().m_cbClear.add({this, &StateBetting::onClear});
  betBar().m_cbUndo.add({this, &StateBetting::onUndo});
  betBar().m_cbDouble.add({this, &StateBetting::onDouble});
  betBar().m_cbConfirm.add({this, &StateBetting::onConfirm});
}

// --- the round

Routine StateBetting::run() {
  _init();
  if (round().m_bRecvStopBet) {
    SndMgr->PlayBGM(data().m_cBackMusic);
    m_bStopBetVoiceOK = true;
  } else {
    m_isOpen = true;
    reopen();
    BetPanel->fadeIn({this, &StateBetting::onBetPanelIn});
    SndMgr->Play("NOR_VOICE_PLEASE_BET");
    betsOpen();
    co_await waitFor([this] { return round().m_bRecvStopBet; });
    m_isOpen = false;
    if (BetPanel->m_cdHnd->remaining() > 1) round().m_iBetTime = -1;
    BetPanel->m_cdHnd->stopCD();
    if (!m_bConfirm && !BetPanel->m_cdHnd->isCDing()) onTimeOut();  // the panel has not come in yet
  }
  co_await waitFor([this] { return round().m_bRecvDrawing && m_bStopBetVoiceOK; });
  m_next = GAME_STATE_PLAY;
}

void StateBetting::_init() {
  const auto betTime = float(data().m_ThemeSetting.m_iBetTime);
  watch(betTime, DEF_DELAY_BET_WAIT_ADD, "BetState", betTime);
  round().m_bRecvBetting = m_bStopBetVoiceOK = false;
  round().m_iBetTime = -1;
  m_iSendTotalBet = 0;
  opened();
  lockHome(false);
  BetPanel->showWait(false);
  BetPanel->hideResultTitle();
  BetPanel->m_historyHnd->updShow(data().m_vecHistoryItem);
  betButtons().clear();
  betButtons().setOdds(data().m_vecOddsList);
  stage->openBetting(data().lastRound());
}

void StateBetting::clear() {
  cancelInvokes();
  m_bConfirm = true;
  m_isOpen = false;
}

void StateBetting::betsOpen() { startCountDown(); }

void StateBetting::startCountDown() {
  if (m_isOpen) BetPanel->m_cdHnd->startCD(data().m_ThemeSetting.m_iBetTime, {this, &StateBetting::onTimeOut});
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

// --- the player's steps

int64_t StateBetting::credit() const { return pX_RatioCtrl::Instance().CentToCredit(float(join->link->money())); }

bool StateBetting::takesInput() const { return !m_bConfirm && !InfoHnd->isShown(); }

void StateBetting::reopen() {
  m_bConfirm = false;
  betButtons().setAllStatus(BetBtnHnd::CAN_CLICK);
  showTable();
}

void StateBetting::showTable() {
  const bool isPastGate = book().total() > 0 && book().limits.gate(credit()) != betting::Refusal::None;
  betBar().setTotalBet(book().total());
  betBar().setStatus(isPastGate ? betting::BarStatus::CLEAR_CANT_CONFIRM : book().status(credit()));
  lockHome(book().total() > 0);
}

bool StateBetting::placed(betting::Refusal refusal) {
  const auto _onMsgBoxEnd = [this] {
    if (!m_bConfirm) betButtons().setAllStatus(BetBtnHnd::CAN_CLICK);
  };
  if (betting::tellRefusal(refusal, book().limits, {this, _onMsgBoxEnd}))
    betButtons().setAllStatus(BetBtnHnd::LOCK_BRIGHT);
  if (refusal == betting::Refusal::None) showTable();
  return refusal == betting::Refusal::None;
}

void StateBetting::onBetBtnPressed(int field) {
  if (takesInput() && placed(book().place(field, betBar().BetUnit(), credit()).refusal)) SndMgr->playBet(field);
}

void StateBetting::onRebet() {
  if (takesInput() && placed(book().rebet(credit()))) SndMgr->Play("NOR_SE_REBET");
}

void StateBetting::onDouble() {
  if (takesInput() && placed(book().doubleAll(credit()))) SndMgr->Play("NOR_SE_DOUBLE");
}

void StateBetting::onClear() {
  if (!takesInput()) return;
  book().clear();
  showTable();
  SndMgr->Play("NOR_SE_CLEAR");
}

void StateBetting::onUndo() {
  if (!takesInput()) return;
  book().undo();
  showTable();
  if (book().total() == 0) allIsUndone();
  SndMgr->Play("NOR_SE_UNDO");
}

void StateBetting::onConfirm() {
  if (takesInput()) _send_BET_REQ();
}

// --- the bet and its answer

void StateBetting::_send_BET_REQ() {
  if (std::exchange(m_bConfirm, true)) return;
  book().forgetSteps();
  betButtons().setAllStatus(BetBtnHnd::LOCK_BRIGHT);
  betBar().setStatus(betting::BarStatus::SPIN);
  const int64_t total = book().total();
  if (total > 0 && server->traits.clickLog)
    PX_ClickLog::Instance().SendClickLog(server->traits.clickLog, 0, "",
                                         text::number(round().m_iBetTime < 0 ? -1 : round().m_iBetTime / 1000));
  if (!round().m_bRecvBetErr && !round().m_bRecvDrawing) {
    m_iSendTotalBet = total;
    if (total > 0) TopBar->purse.begin();
    if (total > 0 || !join->mayHoldBets()) join->Send_Bet(bet_result::Tables::BET_REQ_TYPE_FINAL, book());
  } else if (total > 0) {
    m_iSendTotalBet = 0;
    join->report(std::string(withheldBetReport()) + text::number(total));
    book().set({});
    betBar().setTotalBet(0);
    answer->ShowBetResult(false);
    TopBar->purse.end();
  }
  if (total > 0) SndMgr->Play("NOR_SE_CONFIRM");
  betIsSent();
}

// It may come when the draw is on show, and counts all the same.
void StateBetting::onRecvBetAck(bool isTaken, bool mayBeRepeated) {
  const Amounts& held = round().m_vecBetAmount;
  book().stake({held.begin(), held.end()});
  if (isTaken) {
    betIsTaken();
  } else {
    betBar().setTotalBet(0);
    betIsRefused(mayBeRepeated);
    lockHome(false);
    TopBar->purse.end();
  }
}

void StateBetting::betIsTaken() {
  const int32_t total = round().m_iTotalBet;
  book().remember();
  betBar().setTotalBet(total);
  if (total > 0 && join->m_iStu == GAME_STATE_BETTING) answer->ShowBetResult(true);
  lockHome(total > 0);
  betButtons().showStopBetting();
}

void StateBetting::betIsRefused(bool mayBeRepeated) {
  if (mayBeRepeated && m_isOpen && BetPanel->m_cdHnd->isCDing()) {
    answer->ShowBetResult(false, kBriefly);
    return reopen();
  }
  if (m_iSendTotalBet != 0) answer->ShowBetResult(false);
  betButtons().showStopBetting();
}

}  // namespace lamp_ring
