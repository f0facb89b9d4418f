#include "games/table/pellarine/state_betting.h"

REGISTER_COMPONENT(Pellarine_StateBetting)

Routine Pellarine_StateBetting::run() {
  beginBetting(float(round().m_iBettingTime) / 1000);
  fadeMusicTo(round().m_uiRoundNo % 2 ? "BGM_BETTING_2" : "BGM_BETTING_1", 3, 3);
  autoRebet->m_autoBtnCallback = {this, &Pellarine_StateBetting::onAutoRebet};
  setSaveBtns(true);
  m_betBarMgr->clear();
  betResult->closeFailure();
  board->setOpen(true);
  m_ModelCtrl->ClearTable();
  start(BetBarBtnIn());

  for (; !round().m_bRecvStopBet; co_await frame()) {
    if (isClosing()) _send_FINAL_BET_REQ();
    if (m_cdHnd->isCDing() && !m_bConfirm) reportIfDue();
  }
  _send_FINAL_BET_REQ();
  m_cdHnd->stopCD();
  message->CloseMessage(false);
  co_await waitFor([this] { return server->data.m_bRecvChooseDice || round().m_bRecvDrawing; });
  m_next = round().m_bRecvDrawing ? GAME_STATE_PLAY : GAME_STATE_DICE_CHOOSE;
}

void Pellarine_StateBetting::clear() {
  ReportedBetting::clear();
  autoRebet->m_autoBtnCallback = {};
  autoRebet->CloseAutoBtn();
}

Routine Pellarine_StateBetting::BetBarBtnIn() {
  co_await seconds(0.5);
  message->ShowBetMessage();
  const bool canRebet = book().canRebet(money());
  ShowAutoRebet(canRebet && autoRebet->isOn() && autoRebet->GetAutoTimes() > 0, canRebet || book().total() > 0);
  setStatus(book().status(money()));
  if (autoRebet->isOn()) onRebet();
  ring->m_blSound = true;
  m_cdHnd->startCD(round().m_iBettingTime / 1000, {this, &Pellarine_StateBetting::onTimeOut});
  co_await seconds(1.5);
  if (!m_bConfirm) message->CloseMessage(false);
}

// --- the player's steps

std::optional<int64_t> Pellarine_StateBetting::amountFor(int area) {
  using betting::Refusal;
  message->CloseMessage(true);
  const int32_t smallest = table::entryOf(server->data.m_ThemeSetting.m_vec_iBetLevel, 0),
                unit = m_betBarMgr->chosenLevel();
  if (isRefused(smallest > money() ? Refusal::NotEnoughMoney : book().limits.gate(money()))) return {};
  int64_t add = unit;
  if (unit == betting::BetBar::kMax) add = book().mostFor(area, smallest, money());
  if (unit == betting::BetBar::kRemove) add = -book().bet(area);
  return add != 0 ? std::optional(add) : std::nullopt;
}

void Pellarine_StateBetting::limited(int area, bool isMax) {
  SndMgr->Play("_minBet");
  ReportedBetting::limited(area, isMax);
}

// A chip laid by hand ends the automatic rebet, and so does an empty table.
void Pellarine_StateBetting::stepped(Step step) {
  const bool hasBets = book().total() > 0;
  ShowAutoRebet(autoRebet->isOn() && hasBets && step != Step::Press, hasBets || book().canRebet(money()));
}

void Pellarine_StateBetting::onAutoRebet() {
  SndMgr->Play("_undo");
  if (autoRebet->isOn() && isOpen() && book().total() == 0 && book().canRebet(money())) onRebet();
  m_betBarMgr->setAutoStatus(autoRebet->isOn());
}

void Pellarine_StateBetting::ShowAutoRebet(bool isOn, bool blShow) {
  autoRebet->SetAutoRebet(isOn, blShow);
  m_betBarMgr->setAutoStatus(isOn);
}

// --- the close

void Pellarine_StateBetting::closed() {
  SndMgr->Play("_noMoreBet");
  message->ShowStopBetMessage();
}

void Pellarine_StateBetting::onTimeOut() {
  _send_FINAL_BET_REQ();
  board->closeLimitHints();
}

void Pellarine_StateBetting::onRecvBetAck(bool bSucess, bool) {
  if (std::exchange(m_bRecvBetAck, true)) return;
  if (takeAnswer(bSucess)) {
    betResult->ShowBetResult(true);
    TopBar->SetInfoBtnDisable(true);
    infoPages->close();
    if (autoRebet->isOn()) autoRebet->UpdateAutoTimes();
  }
  if (!bSucess) {
    if (m_iSendTotalBet != 0) betResult->ShowBetResult(false);
    board->closeLimitHints();
    round().m_bFinalBetErr = true;
  }
  if (!bSucess || autoRebet->GetAutoTimes() == 0) ShowAutoRebet(false, true);
  setSaveBtns(false);
  autoRebet->CloseAutoBtn();
}

// --- the other seats

void Pellarine_StateBetting::onRecvBetUpdate() {
  m_cdHnd->updCDTime(round().m_iBettingTime / 1000.0);
  m_Avatar->UpdatePlayerBet(m_betBtnMgr->placesOfOthers());
  start(FlyCoin());
}

Routine Pellarine_StateBetting::FlyCoin() {
  co_await seconds(0.5);
  for (const auto& area : m_betBtnMgr->areas()) area->UpdateOtherPlayerCoin(server->data.othersBet(area->m_BetID));
}
