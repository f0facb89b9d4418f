#include "games/table/kordane/state_betting.h"

#include <numeric>

REGISTER_COMPONENT(Kordane_StateBetting)

using betting::BarStatus;

Routine Kordane_StateBetting::run() {
  m_next = KordaneProtocol::GAME_STATE_PLAY;
  if (data().m_bRecvStopBet) {
    m_ModelCtrl->showCardsLeft();
    m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::OnlyDeal);
    TimeOutChk->StartCD(0, 0, "BetState", 0);
  } else {
    _init();
    co_await report();
    _send_FINAL_BET_REQ();
    SndMgr->fadeToMusic("BGM_LISTEN", 3, 1);
    m_cdHnd->stopCD();
    message->CloseMessage(false);
  }
  co_await waitFor([this] { return data().m_bRecvDrawing; });
  co_await m_ModelCtrl->finished();
}

void Kordane_StateBetting::_init() {
  const float betTime = float(data().m_iBettingTime) / 1000;
  TimeOutChk->StartCD(betTime, betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", betTime);
  SndMgr->fadeToMusic("BGM_BETTING", 3, 3);
  m_txtRoundNo->text = text::number(data().m_uiRoundNo);
  m_bConfirm = m_bRecvBetAck = false;
  m_iSendTotalBet = 0;
  TopBar->SetHomeBtnDisable(false);
  TopBar->SetInfoBtnDisable(false);
  m_betBtnMgr->clear();
  m_betBarMgr->clear();
  m_cdHnd->clear();
  betResult->closeFailure();
  listen(true);
  m_betBtnMgr->SetBetPanelUp();
  start(BetBarBtnIn());
  start(Dealer());
}

// The countdown may not have run out yet; the squeeze needs it next.
void Kordane_StateBetting::clear() {
  message->CloseMessage(true);
  listen(false);
  m_bConfirm = true;
  if (m_cdHnd->isCDing()) m_betBtnMgr->SetBetPanelDown(false);
  m_cdHnd->clear();
}

Routine Kordane_StateBetting::BetBarBtnIn() {
  co_await seconds(0.5);
  message->ShowBetMessage();
  const bool canRebet = book().canRebet(money());
  ShowAutoRebet(canRebet && isAutoRebet() && topButtons->autoRebet->GetAutoTimes() > 0, canRebet);
  m_betBarMgr->setStatus(book().status(money()));
  if (isAutoRebet()) onRebet();
  topButtons->OpenSaveBtn();
  m_cdHnd->startCD(data().m_iBettingTime / 1000, {this, &Kordane_StateBetting::onTimeOut});
  const float scale = data().m_sbNextResetFlag == 1 ? 0 : 1;
  m_cdHnd->object().setScale({scale, scale, 1});
  co_await seconds(1.5);
  if (!m_bConfirm) message->CloseMessage(false);
}

Routine Kordane_StateBetting::Dealer() {
  constexpr int32_t kTooShortToInvite = 5000, kTimeToIdle = 12000, kTimeToIdleAgain = 8000;  // milliseconds
  Kordane_ModelCtrl& dealer = *m_ModelCtrl;
  const bool isNewShoe = data().m_sbNextResetFlag == 1;
  if (dealer.IsNeedToCleanTable()) {
    if (isNewShoe) SndMgr->Play("_WillChangeDeck"), history->InitHistory();
    co_await seconds(0.3);
    dealer.SetModelAni(Kordane_ModelCtrl::CleanTable);
  }
  co_await dealer.finished();
  if (isNewShoe) {
    co_await dealer.ChangeModel();
    m_cdHnd->object().setScale({1, 1, 1});
  } else {
    dealer.showCardsLeft();
  }

  if (data().m_bRecvDrawing) co_return;
  const int32_t left = data().m_iBettingTime;
  dealer.SetModelAni(left < kTooShortToInvite ? Kordane_ModelCtrl::OnlyDeal : Kordane_ModelCtrl::DealAndPlaceYourBet);
  if (left <= kTimeToIdle) co_return;

  const auto idle = [&dealer](int move) {
    dealer.SetModelAni(Kordane_ModelCtrl::ModelActType(Kordane_ModelCtrl::Smile + move % 3));
  };
  const int move = Random::global().range(0, 3);
  co_await dealer.finished();
  co_await seconds(2);
  idle(move);
  co_await dealer.finished();
  if (data().m_iBettingTime <= kTimeToIdleAgain) co_return;
  co_await seconds(5);
  idle(move + Random::global().range(1, 3));
}

// --- to the server and back

Routine Kordane_StateBetting::report() {
  constexpr int32_t kClosingSeconds = 2;
  while (!data().m_bRecvStopBet) {
    if (m_cdHnd->isCDing() && m_cdHnd->remaining() <= kClosingSeconds) {
      _send_FINAL_BET_REQ();
    } else if ((m_fChkBetStateTime -= Clock::dt()) < 0) {
      send(table::BET_REQ_TYPE_NORMAL);
      m_fChkBetStateTime = 1;
    }
    co_await frame();
  }
}

void Kordane_StateBetting::send(table::BET_REQ_TYPE type) {
  m_iSendTotalBet = book().total();
  if (m_iSendTotalBet == 0 && book().reported().empty() && join->mayHoldBets()) return;  // it would take them back
  if (type == table::BET_REQ_TYPE_NORMAL) book().report();
  join->Send_Bet(type, int32_t(m_iSendTotalBet), book().as<uint32_t>());
}

void Kordane_StateBetting::_send_FINAL_BET_REQ() {
  if (std::exchange(m_bConfirm, true)) return;
  if (book().total() > 0) TopBar->purse.begin();
  book().forgetSteps();
  m_betBtnMgr->setOpen(false);
  m_betBarMgr->setStatus(BarStatus::CONFIRM);
  if (data().m_bRecvDrawing) return keepReported();
  if (!book().limits.isOverMinTotalBet(book().total())) isRefused(betting::Refusal::UnderMinTotal);
  send(table::BET_REQ_TYPE_FINAL);
  SndMgr->Play("_noMoreBet");
  message->ShowStopBetMessage();
}

// The draw has overtaken the final bet: what was reported last stands.
void Kordane_StateBetting::keepReported() {
  const betting::BetBook::Bets& held = book().reported();
  m_iSendTotalBet = book().total();
  data().m_vecBetAmount.assign(held.begin(), held.end());
  data().m_iTotalBet = std::accumulate(held.begin(), held.end(), 0);
  onRecvBetAck(data().m_iTotalBet > 0 || m_iSendTotalBet == 0);
}

void Kordane_StateBetting::onTimeOut() {
  _send_FINAL_BET_REQ();
  m_betBarMgr->setStatus(BarStatus::SPIN);
  m_betBtnMgr->SetBetPanelDown(false);
}

void Kordane_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(data().m_iBettingTime / 1000);
  m_betBtnMgr->showOthers(data());
}

void Kordane_StateBetting::onRecvBetAck(bool bSucess) {
  if (std::exchange(m_bRecvBetAck, true)) return;
  const bool hasBet = bSucess && data().m_iTotalBet > 0;
  betting::BetBook::Bets taken = book().bets();
  for (size_t area = 0; area < taken.size(); ++area)
    taken[area] = bSucess ? table::entryOf(data().m_vecBetAmount, int(area)) : 0;
  book().set(taken);
  m_betBarMgr->setTotalBet(bSucess ? data().m_iTotalBet : 0);

  if (hasBet) {
    book().remember();
    betResult->ShowBetResult(true);
    TopBar->SetInfoBtnDisable(true);
    topButtons->infoPages->show(false);
    if (isAutoRebet()) topButtons->autoRebet->UpdateAutoTimes();
  }
  if (!bSucess) {
    if (m_iSendTotalBet != 0) betResult->ShowBetResult(false);
    m_betBtnMgr->SetBetPanelDown(false);
  }
  if (!bSucess || topButtons->autoRebet->GetAutoTimes() == 0) ShowAutoRebet(false, true);
  TopBar->SetHomeBtnDisable(hasBet);
  topButtons->CloseAllTopBtn();
  m_betBtnMgr->setOpen(false);
  m_betBarMgr->setStatus(BarStatus::CONFIRM);
  hasBet ? TopBar->purse.stake(data().m_iTotalBet - m_iSendTotalBet) : TopBar->purse.end();
}
