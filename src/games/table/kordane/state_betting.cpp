#include "games/table/kordane/state_betting.h"

REGISTER_COMPONENT(Kordane_StateBetting)

using betting::Refusal;

void Kordane_StateBetting::onStart() {
  ChipBetting::onStart();
  autoRebet->take(m_seat, book());
}

// --- the phase

Routine Kordane_StateBetting::run() {
  m_next = GAME_STATE_PLAY;
  if (round().isClosed()) {
    m_ModelCtrl->showCardsLeft();
    m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::OnlyDeal);
    TimeOutChk->StartCD(0, 0, "BetState", 0);
  } else {
    begin();
    for (; !round().isClosed() && !isClosing(); co_await frame()) m_seat.reportIfDue();
    m_seat.close();
    SndMgr->Play("_noMoreBet");
    message->ShowStopBetMessage();
    co_await until([this] { return round().isClosed(); });
    fadeMusicTo("BGM_LISTEN", 3, 1);
    m_cdHnd->stopCD();
    message->CloseMessage(false);
  }
  co_await until([this] { return round().isDrawn(); });
  co_await m_ModelCtrl->finished();
}

void Kordane_StateBetting::begin() {
  beginBetting(m_seat, float(round().m_iBettingTime) / 1000);
  m_cdHnd->clear();
  betResult->closeFailure();
  fadeMusicTo("BGM_BETTING", 3, 3);
  m_betBtnMgr->SetBetPanelUp();
  start(invite());
  start(Dealer());
}

Routine Kordane_StateBetting::invite() {
  co_await seconds(0.5);
  if (m_seat.isClosed()) co_return m_betBtnMgr->SetBetPanelDown(false);
  m_seat.open();
  if (m_seat.isOpen()) message->ShowBetMessage();
  autoRebet->begin();
  const float scale = join->data.m_sbNextResetFlag == 1 ? 0 : 1;  // a new shoe comes first
  m_cdHnd->object().setScale({scale, scale, 1});
  m_cdHnd->startCD(round().m_iBettingTime / 1000, {this, [this] {
    m_seat.close(), m_seat.rest();
    m_betBtnMgr->SetBetPanelDown(false);
  }});
  co_await seconds(1.5);
  if (!round().isClosed() && !isClosing()) message->CloseMessage(false);
}

Routine Kordane_StateBetting::Dealer() {
  constexpr int32_t kTooShortToInvite = 5000, kTimeToIdle = 12000, kTimeToIdleAgain = 8000;  // milliseconds
  Kordane_ModelCtrl& dealer = *m_ModelCtrl;
  const bool isNewShoe = join->data.m_sbNextResetFlag == 1;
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

  if (round().isDrawn()) co_return;
  const int32_t left = round().m_iBettingTime;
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
  if (round().m_iBettingTime <= kTimeToIdleAgain) co_return;
  co_await seconds(5);
  idle(move + Random::global().range(1, 3));
}

// The countdown may not have run out yet; the squeeze needs it next.
void Kordane_StateBetting::clear() {
  if (m_cdHnd->isCDing()) m_betBtnMgr->SetBetPanelDown(false);
  ChipBetting::clear();
  autoRebet->CloseAutoBtn();
}

void Kordane_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(round().m_iBettingTime / 1000);
  m_betBtnMgr->showOthers();
}

// --- the bets

void Kordane_StateBetting::onPress(int area) {
  for (const int side : {KordaneProtocol::BET_ID_DRAGON, KordaneProtocol::BET_ID_TIGER})
    if (side != area) m_betBtnMgr->area(side).CloseCantBetHint();
  if (m_betBtnMgr->area(area).refusesPress()) return;
  message->CloseMessage(true);
  if (!m_betBarMgr->isCovered(money())) return void(m_seat.isRefused(Refusal::NotEnoughMoney));
  const auto placed = m_seat.lay(area, m_betBarMgr->amountFor(book(), area, money()));
  if (!placed.isCut && !placed.isRaised) return;
  m_betBtnMgr->area(area).m_BetLimitHint->close();  // the words of the press before
  board->showLimit(area, placed.isCut);
}

void Kordane_StateBetting::onAnswer(Seat::Answer answer) {
  if (answer == Seat::Answer::NoBet) return;
  const bool isTaken = answer == Seat::Answer::Taken;
  if (isTaken || m_seat.staked() > 0) betResult->ShowBetResult(isTaken);
  if (isTaken) return TopBar->SetInfoBtnDisable(true), infoPages->show(false);
  m_betBtnMgr->SetBetPanelDown(false);
}
