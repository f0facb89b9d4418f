#include "framework/game/chips/table_game_bar.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/table/kordane/state_betting.h"

using betting::Refusal;

void Kordane_StateBetting::onStart() {
  for (const auto& area : m_betBtnMgr->m_vecBetBtn)
    area->m_cbOnBtnPressed.add({this, &Kordane_StateBetting::onBetBtnPressed});
  book().staked.add({this, [this](int64_t more) { TopBar->purse.stake(more); }});
}

void Kordane_StateBetting::connectSavedBets() {
  for (const auto& slot : topButtons->m_SaveBtn) slot->connect(book(), {this, &Kordane_StateBetting::onLoad});
}

void Kordane_StateBetting::listen(bool isOn) {
  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  const auto hear = [&](Event<Ref<Object>, bool>& button, void (Kordane_StateBetting::*operation)()) {
    isOn ? button.set({this, [=, this] { m_bConfirm ? void() : (this->*operation)(); }}) : button.clear();
  };
  hear(bar.RebetEvent, &Kordane_StateBetting::onRebet);
  hear(bar.DoubleEvent, &Kordane_StateBetting::onDouble);
  hear(bar.UndoEvent, &Kordane_StateBetting::onUndo);
  hear(bar.ClearEvent, &Kordane_StateBetting::onClear);
  hear(bar.ConfirmEvent, &Kordane_StateBetting::onConfirm);
  if (!topButtons || !topButtons->autoRebet) return;  // the scene is going
  topButtons->autoRebet->m_autoBtnCallback =
      isOn ? Callback<void()>{this, &Kordane_StateBetting::onAutoRebet} : nullptr;
}

bool Kordane_StateBetting::isRefused(Refusal refusal) {
  if (betting::tellRefusal(refusal, book().limits,
                           {this, [this] { m_betBtnMgr->setOpen(!m_bConfirm && !m_bRecvBetAck); }}))
    m_betBtnMgr->setOpen(false);
  return refusal != Refusal::None;
}

void Kordane_StateBetting::ShowAutoRebet(bool isOn, bool blShow) {
  topButtons->autoRebet->SetAutoRebet(isOn, blShow);
  m_betBarMgr->setAutoStatus(isOn);
}

// After each change of the book. An empty table ends the automatic rebet.
void Kordane_StateBetting::showBets() {
  const bool hasBets = book().total() > 0;
  m_betBarMgr->setTotalBet(book().total());
  m_betBarMgr->setStatus(book().status(money()));
  TopBar->SetHomeBtnDisable(hasBets);
  ShowAutoRebet(hasBets && isAutoRebet(), hasBets || book().canRebet(money()));
}

void Kordane_StateBetting::onBetBtnPressed(int betID) {
  message->CloseMessage(true);
  for (const auto& area : m_betBtnMgr->m_vecBetBtn) area->CloseCantBetHint();
  const int32_t smallest = table::entryOf(data().m_ThemeSetting.m_vec_iBetLevel, 0), level = m_betBarMgr->chosenLevel();
  if (m_bConfirm || isRefused(smallest > money() ? Refusal::NotEnoughMoney : book().limits.gate(money()))) return;

  const int64_t add = level == betting::BetBar::kRemove ? -book().bet(betID)
                      : level == betting::BetBar::kMax  ? book().mostFor(betID, smallest, money())
                                                        : pX_RatioCtrl::Instance().CreditToCent(float(level) / 100);
  if (add == 0) return;
  const auto placed = book().place(betID, add, money());
  if (isRefused(placed.refusal)) return;

  SndMgr->Play(add < 0 ? "_ClearOneBet" : placed.before == 0 ? "_firstBet" : "_moreBet");
  Kordane_BetBtnHnd& area = m_betBtnMgr->area(betID);
  if (placed.isCut) area.ShowBetLimitHint("MAX. BET " + betting::shortAmount(book().limits.maxOf(betID)));
  if (placed.isRaised) area.ShowBetLimitHint("MIN. BET " + betting::shortAmount(book().limits.minOf(betID)));
  ShowAutoRebet(false, true);
  showBets();
}

void Kordane_StateBetting::onRebet() {
  if (isRefused(book().rebet(money()))) return;
  SndMgr->Play("_reBet");
  showBets();
}

void Kordane_StateBetting::onDouble() {
  if (isRefused(book().doubleAll(money()))) return;
  SndMgr->Play("_double");
  showBets();
}

void Kordane_StateBetting::onUndo() {
  SndMgr->Play("_undo");
  book().undo();
  showBets();
}

void Kordane_StateBetting::onClear() {
  SndMgr->Play("_clear");
  book().clear();
  showBets();
}

void Kordane_StateBetting::onConfirm() {
  SndMgr->Play("_confirm");
  _send_FINAL_BET_REQ();
}

void Kordane_StateBetting::onAutoRebet() {
  SndMgr->Play("_undo");
  if (isAutoRebet() && !m_bConfirm && book().total() == 0 && book().canRebet(money())) onRebet();
  m_betBarMgr->setAutoStatus(isAutoRebet());
}

Refusal Kordane_StateBetting::onLoad(const betting::BetBook::Bets& bets, Ref<Object> from) {
  const Refusal refusal = m_bConfirm ? Refusal::NoChange : book().load(bets, money());
  if (isRefused(refusal)) return refusal;
  for (const auto& area : m_betBtnMgr->m_vecBetBtn) area->m_BetCoinRoot->flyHomeFrom(from, 0.8f);
  SndMgr->Play("_reBet");
  showBets();
  return refusal;
}
