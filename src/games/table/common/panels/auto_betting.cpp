#include "games/table/common/panels/auto_betting.h"

namespace table {

using betting::BetBar;
using betting::Refusal;

void AutoBetting::clear() {
  ReportedBetting::clear();
  autoRebet->m_autoBtnCallback = {};
  autoRebet->CloseAutoBtn();
}

Routine AutoBetting::BetBarBtnIn() {
  autoRebet->m_autoBtnCallback = {this, &AutoBetting::onAutoRebet};
  co_await seconds(0.5);
  message->ShowBetMessage();
  const bool canRebet = book().canRebet(money());
  ShowAutoRebet(canRebet && autoRebet->isOn() && autoRebet->GetAutoTimes() > 0, canRebet || book().total() > 0);
  setStatus(book().status(money()));
  if (autoRebet->isOn()) onRebet();
  barIsIn();
  m_cdHnd->startCD(round().m_iBettingTime / 1000, {this, [this] { _send_FINAL_BET_REQ(), timeIsUp(); }});
  co_await seconds(1.5);
  if (!m_bConfirm) message->CloseMessage(false);
}

// --- the player's steps

std::optional<int64_t> AutoBetting::amountFor(int area) {
  const auto& kinds = m_betBarMgr->kinds();
  const int64_t smallest = kinds.empty() ? 0 : kinds[0].value;
  const int32_t level = m_betBarMgr->chosenLevel();
  message->CloseMessage(true);
  if (isRefused(smallest > money() ? Refusal::NotEnoughMoney : book().limits.gate(money()))) return {};
  const int64_t add = level == BetBar::kRemove ? -book().bet(area)
                      : level == BetBar::kMax  ? book().mostFor(area, smallest, money())
                                               : worthOf(level);
  return add != 0 ? std::optional(add) : std::nullopt;
}

void AutoBetting::stepped(Step step) {
  const bool hasBets = book().total() > 0;
  ShowAutoRebet(autoRebet->isOn() && hasBets && step != Step::Press, hasBets || book().canRebet(money()));
}

void AutoBetting::onAutoRebet() {
  SndMgr->Play("_undo");
  if (autoRebet->isOn() && isOpen() && book().total() == 0 && book().canRebet(money())) onRebet();
  m_betBarMgr->setAutoStatus(autoRebet->isOn());
}

void AutoBetting::ShowAutoRebet(bool isOn, bool blShow) {
  autoRebet->SetAutoRebet(isOn, blShow);
  m_betBarMgr->setAutoStatus(isOn);
}

// --- the close

void AutoBetting::closed() {
  SndMgr->Play("_noMoreBet");
  message->ShowStopBetMessage();
}

void AutoBetting::onRecvBetAck(bool bSucess, bool) {
  if (std::exchange(m_bRecvBetAck, true)) return;
  if (takeAnswer(bSucess)) {
    betResult->ShowBetResult(true);
    TopBar->SetInfoBtnDisable(true);
    if (autoRebet->isOn()) autoRebet->UpdateAutoTimes();
    accepted();
  }
  if (!bSucess) {
    if (m_iSendTotalBet != 0) betResult->ShowBetResult(false);
    round().m_bFinalBetErr = true;
    refused();
  }
  if (!bSucess || autoRebet->GetAutoTimes() == 0) ShowAutoRebet(false, true);
  setSaveBtns(false);
  autoRebet->CloseAutoBtn();
}

}  // namespace table
