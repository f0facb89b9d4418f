#include "games/table/common/roulette_table/betting.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"

REGISTER_COMPONENT(RL_Betting)

using betting::BarStatus;
using betting::Refusal;

void RL_Betting::onStart() {
  book().rules.rebetMindsMaxTotal = true;
  book().staked.add({this, [this](int64_t more) { UIMgr->TopBar->purse.stake(more); }});
  UIMgr->BetBtnMgr->pressed.add({this, &RL_Betting::onBetBtnPressed});
  UIMgr->BetBtnMgr->m_cbUnPressed.add({this, [this] { m_isOpen ? UIMgr->Result->onUnPressedBetBtn() : void(); }});

  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  const auto listen = [this](auto& button, void (RL_Betting::*step)()) {
    button.set({this, [=, this] { mayAct() ? (this->*step)() : void(); }});
  };
  listen(bar.RebetEvent, &RL_Betting::onRebet), listen(bar.DoubleEvent, &RL_Betting::onDouble);
  listen(bar.UndoEvent, &RL_Betting::onUndo), listen(bar.ClearEvent, &RL_Betting::onClear);
  listen(bar.ConfirmEvent, &RL_Betting::onConfirm);

  const Ref<roulette_table::Drawer> track = UIMgr->BetBarBtnMgr->track, history = UIMgr->BetBarBtnMgr->history;
  track->button->down.add({this, [=, this] { onPanel(*track, *history); }});
  history->button->down.add({this, [=, this] { onPanel(*history, *track); }});
}

void RL_Betting::onDestroy() {
  pX_TableGameBar& bar = pX_TableGameBar::Instance();
  for (auto* button : {&bar.RebetEvent, &bar.DoubleEvent, &bar.UndoEvent, &bar.ClearEvent, &bar.ConfirmEvent})
    button->clear();
}

void RL_Betting::open() {
  m_isOpen = true;
  UIMgr->BetBtnMgr->setAllBtnEnable(true);
  showBets();
}

void RL_Betting::close() {
  m_isOpen = false;
  book().forgetSteps();
  UIMgr->Result->onUnPressedBetBtn();
  UIMgr->BetBtnMgr->setAllBtnEnable(false);
  UIMgr->BetBarBtnMgr->setStatus(BarStatus::UNABLE);
}

void RL_Betting::tell(std::string_view words) {
  UIMgr->BetBtnMgr->setAllBtnEnable(false);
  TopViewModel::Tell(words, {this, [this] { UIMgr->BetBtnMgr->setAllBtnEnable(m_isOpen); }});
}

bool RL_Betting::isRefused(Refusal refusal) {
  if (const std::string words = betting::refusalText(refusal, book().limits); !words.empty()) tell(words);
  return refusal != Refusal::None;
}

bool RL_Betting::_isOverMinTotalBet() {
  if (book().limits.isOverMinTotalBet(book().total())) return true;
  tell(betting::limitText(plexaslib::GameErrorCode::BET_ERROR_MIN_BET, book().limits.m_iMinTotalBet));
  return false;
}

void RL_Betting::_clearBet() {
  book().clear();
  book().forgetSteps();
  showBets();
}

void RL_Betting::showBets(bool mindsMinTotal) {
  UIMgr->BetBarBtnMgr->setTotalBet(book().total());
  UIMgr->BetBarBtnMgr->setStatus(!m_isOpen       ? BarStatus::UNABLE
                                 : mindsMinTotal ? book().status(money())
                                                 : BarStatus::CLEAR);
  if (book().total() == 0) UIMgr->TopBar->SetHomeBtnDisable(false);
}

// --- the player's steps

void RL_Betting::onBetBtnPressed(const roulette_table::Numbers& spots, bool isTrack) {
  if (!mayAct() || isRefused(book().limits.gate(money()))) return;
  for (const int spot : spots) UIMgr->Result->onPressedBetBtnShowTipsBg(spot);
  if (isRefused(book().placeEach(spots, UIMgr->BetBarBtnMgr->BetUnit(), money()))) return;
  showBets(!isTrack || trackMindsMinTotal);
  UIMgr->TopBar->SetHomeBtnDisable(true);
}

void RL_Betting::onDouble() {
  if (isRefused(book().doubleAll(money()))) return;
  showBets();
  UIMgr->SndMgr->Play("SE_BET_DOUBLE");
}

void RL_Betting::onRebet() {
  if (isRefused(book().rebet(money()))) return;
  showBets(false);
  UIMgr->TopBar->SetHomeBtnDisable(true);
}

void RL_Betting::onClear() {
  UIMgr->SndMgr->playOn(RL_SoundMgr::kSweep, "SE_BET_CLEAR", 0.3f);
  book().clear();
  showBets();
}

void RL_Betting::onUndo() {
  UIMgr->SndMgr->chipLaid(false);
  book().undo();
  showBets();
  UIMgr->SndMgr->Play("SE_BET_UNDO");
}

void RL_Betting::onPanel(roulette_table::Drawer& pressed, roulette_table::Drawer& other) {
  if (!mayAct()) return;
  pressed.isOpen() ? pressed.hide() : pressed.show();
  other.hide();
  UIMgr->SndMgr->Play("SE_BTN");
}
