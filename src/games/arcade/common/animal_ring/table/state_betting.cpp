#include "games/arcade/common/animal_ring/table/state_betting.h"

REGISTER_COMPONENT(animal_ring::StateBetting)

namespace animal_ring {

using betting::BarStatus, betting::Refusal;

void StateBetting::onStart() {
  m_book.rules = {.ignoresPressAtMax = true, .doubleNeedsMaxTotal = true};
  m_book.changed.set({this, [this](int bet) { BetPanel->m_vecBetBtn[size_t(bet)]->setBet(moneyOf(m_book.bet(bet))); }});
  m_book.staked.set({this, &StateBetting::onStaked});
  for (int bet = 0; bet < kBets; ++bet)
    BetPanel->m_vecBetBtn[size_t(bet)]->m_cbOnBtnPressed.set({this, [this, bet] { onBetBtnPressed(bet); }});

  const auto bind = [this](auto& event, const char* sound, Callback<void()> act) {
    event.set({this, [this, sound, act] {
      if (m_bBetLock) return;
      if (sound) SndMgr->Play(sound);
      act();
    }});
  };
  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  bind(bar.RebetEvent, nullptr, {this, &StateBetting::onRebet});
  bind(bar.ClearEvent, "_Clear", [this] { m_book.clear(); });
  bind(bar.UndoEvent, "_Undo", [this] { m_book.undo(); });
  bind(bar.DoubleEvent, "_Double", [this] { tell(m_book.doubleAll(money())); });
  bind(bar.ConfirmEvent, "_Confirm", [this] { m_bBetLock = true, _send_BET_REQ(); });
}

void StateBetting::onDestroy() {
  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  for (auto* event : {&bar.RebetEvent, &bar.ClearEvent, &bar.UndoEvent, &bar.DoubleEvent, &bar.ConfirmEvent})
    event->clear();
}

void StateBetting::joined() {
  const RoomLimits& room = server->data.m_ThemeSetting;
  m_book.limits = {room.m_iMinGate, room.m_iMaxGate, room.m_iMinBet, room.m_iMaxBet, {}, {}};
  for (int bet = 0; bet < kBets; ++bet) {
    m_book.limits.m_vecMinBet.push_back(room.minOf(bet));
    m_book.limits.m_vecMaxBet.push_back(room.maxOf(bet));
  }
}

void StateBetting::open() {
  m_bBetLock = m_bConfirm = false;
  m_iSendTotalBet = 0;
  m_book.nextRound();
  showTotal(0);
  TopBar->purse.end();
  TopBar->SetHomeBtnDisable(false);
  result->setOdds(server->data.odds);
  BetPanel->ShowPanel(server->data.odds, {this, &StateBetting::onBetPanelIn});
}

void StateBetting::onBetPanelIn() {
  panelIn();
  if (m_bConfirm) return;
  m_betBarMgr->setStatus(m_book.status(money()));
  BetPanel->setAllStatus(BetBtnHnd::CAN_CLICK);
}

void StateBetting::onBetBtnPressed(int index) {
  if (m_bBetLock) return;
  const Refusal refusal =
      m_book.place(index, std::max<int64_t>(server->data.tenthsOf(m_betBarMgr->BetUnit()), 1), money()).refusal;
  if (refusal == Refusal::None) SndMgr->playBet(index);
  if (refusal == Refusal::NotEnoughMoney && m_book.total() == 0) offerRebet(m_book.canRebet(money()));
  tell(refusal, refusal != Refusal::OverMaxTotal);
}

void StateBetting::onRebet() {
  const Refusal refusal = m_book.rebet(money());
  if (refusal == Refusal::None) SndMgr->Play("_Rebet");
  tell(refusal);
}

void StateBetting::offerRebet(bool canRebet) {
  m_betBarMgr->setStatus(canRebet ? BarStatus::REBET : BarStatus::UNREBET);
}

void StateBetting::onStaked(int64_t more) {
  TopBar->purse.stake(moneyOf(more));
  TopBar->SetHomeBtnDisable(m_book.total() > 0);
  showTotal(m_book.total());
  if (!m_bConfirm) m_betBarMgr->setStatus(m_book.status(money()));
}

void StateBetting::tell(Refusal refusal, bool locksBoard) {
  const auto _onMsgBoxEnd = [this] {
    if (!m_bConfirm) BetPanel->setAllStatus(BetBtnHnd::CAN_CLICK);
  };
  const betting::BetLimits inMoney{.m_iMaxTotalBet = moneyOf(m_book.limits.m_iMaxTotalBet)};
  if (betting::tellRefusal(refusal, inMoney, {this, _onMsgBoxEnd}) && locksBoard)
    BetPanel->setAllStatus(BetBtnHnd::LOCK_BRIGHT);
}

void StateBetting::_send_BET_REQ() {
  if (std::exchange(m_bConfirm, true)) return;
  const int64_t total = m_book.total();
  m_book.forgetSteps();
  BetPanel->setAllStatus(BetBtnHnd::LOCK_BRIGHT);
  m_betBarMgr->setStatus(BarStatus::SPIN);
  if (!m_book.limits.isOverMinTotalBet(total)) tell(Refusal::UnderMinTotal);
  const betting::RoundData& round = server->round;
  const bool isHeldBack = round.isDrawn() || round.m_bRecvBetErr;
  m_iSendTotalBet = isHeldBack ? 0 : total;
  if (m_iSendTotalBet > 0) TopBar->purse.begin();
  if (!isHeldBack) return server->Send_Bet(bet_result::Tables::BET_REQ_TYPE_FINAL, m_book);
  if (total == 0) return;
  server->report("server drawing， not send bet = " + text::number(double(total) / kTenths));
  m_book.set({});
  showTotal(0);
  TopBar->purse.end();
  server->round.m_bFinalBetErr = true;
  answer->ShowBetResult(false);
}

void StateBetting::onRecvBetAck(bool isTaken, bool mayBeSentAgain) {
  const std::vector<int32_t>& held = server->round.m_vecBetAmount;
  const int32_t total = isTaken ? server->round.m_iTotalBet : 0;
  if (isTaken)
    m_book.stake({held.begin(), held.end()}), m_book.remember();
  else
    TopBar->purse.end();
  for (size_t bet = 0; bet < held.size(); ++bet) {
    BetPanel->m_vecBetBtn[bet]->setBet(moneyOf(held[bet]));
    result->m_resultBetBtn[bet]->setBet(moneyOf(held[bet]));
  }
  showTotal(total);
  TopBar->SetHomeBtnDisable(total > 0);

  if (mayBeSentAgain) {  // the end of the countdown sends the board once more
    answer->ShowBetResult(false, 2);
    offerRebet(m_book.lastTotal() > 0);
    BetPanel->setAllStatus(BetBtnHnd::CAN_CLICK);
    m_bConfirm = false;
    return;
  }
  if (isTaken ? total > 0 : m_iSendTotalBet != 0) answer->ShowBetResult(isTaken);
  server->round.m_bFinalBetErr |= !isTaken;
  BetPanel->showStopBetting();
}

}  // namespace animal_ring
