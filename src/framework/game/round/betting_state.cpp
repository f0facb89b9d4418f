#include "framework/game/round/betting_state.h"

#include <numeric>

#include "app/text/localization_system.h"

namespace betting {

using enum bet_result::Tables::BET_REQ_TYPE;

void BettingState::onStart() {
  board->m_cbOnBtnPressed.add({this, &BettingState::onBetBtnPressed});
  book().staked.add({this, [this](int64_t more) { TopBar->purse.stake(more); }});
  listen(true);
}

void BettingState::listen(bool isOn) {
  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  for (const auto& [button, operation] : {std::pair{&bar.RebetEvent, &BettingState::onRebet},
                                          {&bar.DoubleEvent, &BettingState::onDouble},
                                          {&bar.UndoEvent, &BettingState::onUndo},
                                          {&bar.ClearEvent, &BettingState::onClear},
                                          {&bar.ConfirmEvent, &BettingState::onConfirm}})
    isOn ? button->set({this, [=, this] { isOpen() ? (this->*operation)() : void(); }}) : button->clear();
}

void BettingState::beginBetting(float seconds) {
  TimeOutChk->StartCD(seconds, betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", seconds);
  m_bConfirm = m_bRecvBetAck = round().m_bRecvBetting = false;
  m_iSendTotalBet = 0;
  TopBar->SetHomeBtnDisable(false);
  TopBar->SetInfoBtnDisable(false);
  board->clear();
  m_TableGameBarMgr->SetTotalBet(0);
  m_TableGameBarMgr->SetWinMoneyNow(0);
  m_cdHnd->clear();
}

void BettingState::openTable() {
  m_bConfirm = false;
  board->setOpen(true);
  setStatus(book().status(money()));
}

void BettingState::clear() {
  m_bConfirm = true;
  board->setOpen(false);
  setStatus(BarStatus::SPIN);
  m_cdHnd->clear();
  message->CloseMessage(true);
}

// --- the player's steps

bool BettingState::isRefused(Refusal refusal) {
  if (tellRefusal(refusal, book().limits, {this, [this] { board->setOpen(isOpen()); }})) board->setOpen(false);
  return refusal != Refusal::None;
}

void BettingState::showBets(Step step) {
  m_TableGameBarMgr->SetTotalBet(int32_t(book().total()));
  setStatus(book().status(money()));
  TopBar->SetHomeBtnDisable(book().total() > 0);
  stepped(step);
}

void BettingState::onBetBtnPressed(int area) {
  const auto add = isOpen() ? amountFor(area) : std::nullopt;
  if (!add) return;
  const auto placed = book().place(area, *add, money());
  if (isRefused(placed.refusal)) return;
  SndMgr->Play(*add < 0 ? "_ClearOneBet" : placed.before == 0 ? "_firstBet" : "_moreBet");
  if (placed.isCut || placed.isRaised) limited(area, placed.isCut);
  showBets(Step::Press);
}

void BettingState::onRebet() {
  if (isRefused(book().rebet(money()))) return;
  SndMgr->Play("_reBet");
  showBets(Step::Rebet);
}

void BettingState::onDouble() {
  if (isRefused(book().doubleAll(money()))) return;
  SndMgr->Play("_double");
  showBets(Step::Double);
}

void BettingState::onUndo() {
  SndMgr->Play("_undo");
  book().undo();
  showBets(Step::Undo);
}

void BettingState::onClear() {
  SndMgr->Play("_clear");
  book().clear();
  showBets(Step::Clear);
}

void BettingState::onConfirm() {
  SndMgr->Play("_confirm");
  _send_FINAL_BET_REQ();
}

// --- to the server and back

void BettingState::send(RoundLink::BET_REQ_TYPE type) {
  m_iSendTotalBet = book().total();
  if (m_iSendTotalBet == 0 && book().reported().empty() && join->mayHoldBets()) return;  // it would take them back
  if (type == BET_REQ_TYPE_NORMAL) book().report();
  join->Send_Bet(type, book());
}

void BettingState::_send_FINAL_BET_REQ() {
  if (std::exchange(m_bConfirm, true)) return;
  if (book().total() > 0) TopBar->purse.begin();
  book().forgetSteps();
  board->setOpen(false);
  setStatus(BarStatus::CONFIRM);
  if (round().m_bRecvDrawing) return keepReported();
  if (!book().limits.isOverMinTotalBet(book().total())) isRefused(Refusal::UnderMinTotal);
  send(BET_REQ_TYPE_FINAL);
  closed();
}

// The draw has overtaken the final bet: what was reported last stands.
void BettingState::keepReported() {
  const BetBook::Bets& held = book().reported();
  m_iSendTotalBet = book().total();
  round().m_vecBetAmount.assign(held.begin(), held.end());
  round().m_iTotalBet = std::accumulate(held.begin(), held.end(), 0);
  onRecvBetAck(round().m_iTotalBet > 0 || m_iSendTotalBet == 0, false);
}

bool BettingState::takeAnswer(bool bSucess) {
  const std::vector<int32_t>& held = round().m_vecBetAmount;
  const bool hasBet = bSucess && round().m_iTotalBet > 0;
  book().stake(bSucess ? BetBook::Bets(held.begin(), held.end()) : BetBook::Bets{});
  if (hasBet) book().remember();
  board->setOpen(false);
  setStatus(BarStatus::CONFIRM);
  m_TableGameBarMgr->SetTotalBet(bSucess ? round().m_iTotalBet : 0);
  TopBar->SetHomeBtnDisable(hasBet);
  if (!hasBet) TopBar->purse.end();
  return hasBet;
}

// --- with reports

void ReportedBetting::setUp() {
  for (const auto& slot : m_SaveBtn) slot->connect(book(), {this, &ReportedBetting::onLoad});
  clear();
}

void ReportedBetting::clear() {
  BettingState::clear();
  setSaveBtns(false);
}

void ReportedBetting::setSaveBtns(bool areOpen) {
  for (const auto& slot : m_SaveBtn) slot->setOpen(areOpen);
}

void ReportedBetting::limited(int area, bool isMax) {
  const BetLimits& limits = book().limits;
  board->m_vecBetBtn[size_t(area)]->m_BetLimitHint->show(
      text::format(LocalizationSystem::GetLocalizedValue(isMax ? "id_round_max_bet" : "id_round_min_bet"),
                   {shortAmount(isMax ? limits.maxOf(area) : limits.minOf(area))}));
}

void ReportedBetting::reportIfDue() {
  if ((m_fChkBetStateTime -= Clock::dt()) >= 0) return;
  send(BET_REQ_TYPE_NORMAL);
  m_fChkBetStateTime = 1;
}

Refusal ReportedBetting::onLoad(const BetBook::Bets& bets, Ref<Object> from) {
  const Refusal refusal = isOpen() ? book().load(bets, money()) : Refusal::NoChange;
  if (isRefused(refusal)) return refusal;
  for (const auto& area : board->m_vecBetBtn)
    if (loadFlight > 0 && area->m_iBet > 0) area->m_BetCoinRoot->flyHomeFrom(from, loadFlight);
  SndMgr->Play("_reBet");
  showBets(Step::Rebet);
  return refusal;
}

}  // namespace betting
