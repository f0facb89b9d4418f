#include "games/arcade/common/animal_ring/table/state_betting.h"

REGISTER_COMPONENT(animal_ring::StateBetting)

namespace animal_ring {

void StateBetting::onStart() {
  m_book.rules = {.ignoresPressAtMax = true, .doubleNeedsMaxTotal = true};
  m_book.changed.set({this, [this](int bet) { BetPanel->m_vecBetBtn[size_t(bet)]->setBet(moneyOf(m_book.bet(bet))); }});
  m_seat.inBook = {this, [this](int64_t money) { return join->data.tenthsOf(money); }};
  m_seat.inWords = m_seat.inMoney = {this, [this](int64_t tenths) { return int64_t(moneyOf(tenths)); }};
  m_seat.covered = {this, [this] { return m_isRepeated; }};
  m_seat.take(*join, *TopBar, m_book);
  m_seat.changed.add({this, &StateBetting::show});
  m_seat.stepped.add({this, &StateBetting::onStepped});
  m_seat.answered.add({this, &StateBetting::onAnswer});
  for (int bet = 0; bet < kBets; ++bet)
    BetPanel->m_vecBetBtn[size_t(bet)]->m_cbOnBtnPressed.set({this, [this, bet] { onBetBtnPressed(bet); }});
}

void StateBetting::joined() {
  const RoomLimits& room = join->data.m_ThemeSetting;
  m_book.limits = {room.m_iMinGate, room.m_iMaxGate, room.m_iMinBet, room.m_iMaxBet, {}, {}};
  for (int bet = 0; bet < kBets; ++bet) {
    m_book.limits.m_vecMinBet.push_back(room.minOf(bet));
    m_book.limits.m_vecMaxBet.push_back(room.maxOf(bet));
  }
}

void StateBetting::open() {
  m_isRepeated = false;
  TopBar->purse.end();
  m_seat.begin();
  result->setOdds(join->data.odds);
  BetPanel->ShowPanel(join->data.odds, {this, &StateBetting::onBetPanelIn});
}

void StateBetting::onBetPanelIn() {
  panelIn();
  if (!m_seat.isClosed()) m_seat.open();
}

void StateBetting::show() {
  showTotal(m_book.total());
  m_betBarMgr->setStatus(m_seat.status());
  m_seat.isClosed() ? BetPanel->showStopBetting()
                    : BetPanel->setAllStatus(m_seat.isOpen() ? BetBtnHnd::CAN_CLICK : BetBtnHnd::LOCK_BRIGHT);
}

// --- the player's steps

void StateBetting::onBetBtnPressed(int index) {
  const int64_t unit = std::max<int64_t>(join->data.tenthsOf(m_betBarMgr->BetUnit()), 1);
  if (m_seat.lay(index, unit).refusal == betting::Refusal::None) SndMgr->playBet(index);
}

void StateBetting::onStepped(Seat::Step step) {
  if (step == Seat::Step::Rebet) SndMgr->Play("_Rebet");
  if (step == Seat::Step::Clear) SndMgr->Play("_Clear");
  if (step == Seat::Step::Undo) SndMgr->Play("_Undo");
  if (step == Seat::Step::Double) SndMgr->Play("_Double");
  if (step == Seat::Step::Confirm) SndMgr->Play("_Confirm"), _send_BET_REQ();
}

// --- the bet and its answer

void StateBetting::_send_BET_REQ() {
  if (m_seat.isClosed()) return;
  m_sent = m_book.bets();
  if (join->round.isDrawn() && m_book.total() > 0)
    join->report("server drawing， not send bet = " + text::number(double(m_book.total()) / kTenths));
  m_seat.close();
}

void StateBetting::onAnswer(Seat::Answer given) {
  for (int bet = 0; bet < kBets; ++bet) result->m_resultBetBtn[size_t(bet)]->setBet(moneyOf(m_book.bet(bet)));
  if (given == Seat::Answer::MayBeSentAgain && mayBeRepeated && mayBeRepeated()) {
    betResult->ShowBetResult(false, 2);
    m_isRepeated = true;
    m_book.stake(m_sent);
    return m_seat.open();
  }
  const bool isTaken = given <= Seat::Answer::NoBet;
  if (given == Seat::Answer::Taken || m_seat.staked() > 0) betResult->ShowBetResult(isTaken);
  join->round.m_bFinalBetErr |= !isTaken;
  answered();
}

}  // namespace animal_ring
