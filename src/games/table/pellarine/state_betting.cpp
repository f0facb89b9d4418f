#include "games/table/pellarine/state_betting.h"

REGISTER_COMPONENT(Pellarine_StateBetting)

using betting::Refusal;

void Pellarine_StateBetting::onStart() {
  ChipBetting::onStart();
  m_seat.closed.add({this, [this] { SndMgr->Play("_noMoreBet"), message->ShowStopBetMessage(); }});
  autoRebet->take(m_seat, book());
}

// --- the phase

Routine Pellarine_StateBetting::run() {
  begin();
  start(invite());
  for (; !round().isClosed(); co_await frame()) {
    if (isClosing()) m_seat.close();
    if (m_cdHnd->isCDing() && !m_seat.isClosed()) m_seat.reportIfDue();
  }
  m_seat.close();
  m_cdHnd->stopCD();
  message->CloseMessage(false);
  co_await until([this] { return join->data.m_bRecvChooseDice || round().isDrawn(); });
  m_next = round().isDrawn() ? GAME_STATE_PLAY : GAME_STATE_DICE_CHOOSE;
}

void Pellarine_StateBetting::begin() {
  beginBetting(m_seat, float(round().m_iBettingTime) / 1000);
  m_cdHnd->clear();
  betResult->closeFailure();
  fadeMusicTo(round().m_uiRoundNo % 2 ? "BGM_BETTING_2" : "BGM_BETTING_1", 3, 3);
  m_ModelCtrl->ClearTable();
  m_seat.open();
  m_betBarMgr->clear();  // it comes later
}

Routine Pellarine_StateBetting::invite() {
  co_await seconds(0.5);
  if (m_seat.isOpen()) message->ShowBetMessage();
  m_betBarMgr->setStatus(m_seat.status());
  autoRebet->begin();
  m_cdHnd->startCD(round().m_iBettingTime / 1000, {this, [this] { m_seat.close(), board->closeLimitHints(); }});
  co_await seconds(1.5);
  if (!m_seat.isClosed()) message->CloseMessage(false);
}

void Pellarine_StateBetting::clear() {
  ChipBetting::clear();
  autoRebet->CloseAutoBtn();
}

// --- the bets

void Pellarine_StateBetting::onPress(int area) {
  message->CloseMessage(true);
  if (!m_betBarMgr->isCovered(money())) return void(m_seat.isRefused(Refusal::NotEnoughMoney));
  const auto placed = m_seat.lay(area, m_betBarMgr->amountFor(book(), area, money()));
  if (!placed.isCut && !placed.isRaised) return;
  SndMgr->Play("_minBet");
  board->showLimit(area, placed.isCut);
}

void Pellarine_StateBetting::onAnswer(Seat::Answer answer) {
  if (answer == Seat::Answer::NoBet) return;
  const bool isTaken = answer == Seat::Answer::Taken;
  if (isTaken || m_seat.staked() > 0) betResult->ShowBetResult(isTaken);
  if (isTaken) return TopBar->SetInfoBtnDisable(true), infoPages->close();
  board->closeLimitHints();
}

// --- the other seats

void Pellarine_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(round().m_iBettingTime / 1000.0);
  m_Avatar->UpdatePlayerBet(m_betBtnMgr->placesOfOthers());
  start(FlyCoin());
}

Routine Pellarine_StateBetting::FlyCoin() {
  co_await seconds(0.5);
  for (const auto& area : m_betBtnMgr->areas()) area->UpdateOtherPlayerCoin(join->data.othersBet(area->m_BetID));
}
