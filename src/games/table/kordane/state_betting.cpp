#include "games/table/kordane/state_betting.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Kordane_StateBetting)

Routine Kordane_StateBetting::run() {
  m_next = GAME_STATE_PLAY;
  if (round().m_bRecvStopBet) {
    m_ModelCtrl->showCardsLeft();
    m_ModelCtrl->SetModelAni(Kordane_ModelCtrl::OnlyDeal);
    TimeOutChk->StartCD(0, 0, "BetState", 0);
  } else {
    _init();
    for (; !round().m_bRecvStopBet; co_await frame()) isClosing() ? _send_FINAL_BET_REQ() : reportIfDue();
    _send_FINAL_BET_REQ();
    fadeMusicTo("BGM_LISTEN", 3, 1);
    m_cdHnd->stopCD();
    message->CloseMessage(false);
  }
  co_await waitFor([this] { return round().m_bRecvDrawing; });
  co_await m_ModelCtrl->finished();
}

void Kordane_StateBetting::_init() {
  beginBetting(float(round().m_iBettingTime) / 1000);
  fadeMusicTo("BGM_BETTING", 3, 3);
  m_betBarMgr->clear();
  betResult->closeFailure();
  m_betBtnMgr->SetBetPanelUp();
  start(BetBarBtnIn());
  start(Dealer());
}

// The countdown may not have run out yet; the squeeze needs it next.
void Kordane_StateBetting::clear() {
  if (m_cdHnd->isCDing()) m_betBtnMgr->SetBetPanelDown(false);
  AutoBetting::clear();
}

void Kordane_StateBetting::barIsIn() {
  const float scale = server->data.m_sbNextResetFlag == 1 ? 0 : 1;
  setSaveBtns(true);
  m_cdHnd->object().setScale({scale, scale, 1});
}

Routine Kordane_StateBetting::Dealer() {
  constexpr int32_t kTooShortToInvite = 5000, kTimeToIdle = 12000, kTimeToIdleAgain = 8000;  // milliseconds
  Kordane_ModelCtrl& dealer = *m_ModelCtrl;
  const bool isNewShoe = server->data.m_sbNextResetFlag == 1;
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

  if (round().m_bRecvDrawing) co_return;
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

// --- the player's steps

std::optional<int64_t> Kordane_StateBetting::amountFor(int area) {
  if (m_betBtnMgr->area(area).refusesPress()) return {};
  return AutoBetting::amountFor(area);
}

int64_t Kordane_StateBetting::worthOf(int32_t level) const {
  return pX_RatioCtrl::Instance().CreditToCent(float(level) / 100);
}

void Kordane_StateBetting::limited(int area, bool isMax) {
  board->m_vecBetBtn[size_t(area)]->m_BetLimitHint->close();  // the words of the press before
  AutoBetting::limited(area, isMax);
}

void Kordane_StateBetting::timeIsUp() {
  setStatus(betting::BarStatus::SPIN);
  m_betBtnMgr->SetBetPanelDown(false);
}

void Kordane_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(round().m_iBettingTime / 1000);
  m_betBtnMgr->showOthers();
}
