#include "games/table/common/roulette_table/betting.h"

#include "app/config/game_error_code.h"

REGISTER_COMPONENT(RL_Betting)

using betting::BarStatus;
using Step = betting::BetSeat::Step;

void RL_Betting::onStart() {
  book().rules.rebetMindsMaxTotal = true;
  seat.covered = {this, [this] { return UIMgr->showsInfo(); }};
  seat.changed.add({this, &RL_Betting::show});
  seat.stepped.add({this, &RL_Betting::onStepped});
  UIMgr->BetBtnMgr->pressed.add({this, &RL_Betting::onBetBtnPressed});
  UIMgr->BetBtnMgr->m_cbUnPressed.add(
      {this, [this] { seat.isClosed() ? void() : UIMgr->Result->onUnPressedBetBtn(); }});
  const Ref<roulette_table::Drawer> track = UIMgr->BetBarBtnMgr->track, history = UIMgr->BetBarBtnMgr->history;
  track->button->down.add({this, [=, this] { onPanel(*track, *history); }});
  history->button->down.add({this, [=, this] { onPanel(*history, *track); }});
}

void RL_Betting::show() {
  UIMgr->BetBtnMgr->setAllBtnEnable(seat.isOpen());
  UIMgr->BetBarBtnMgr->setTotalBet(book().total());
  UIMgr->BetBarBtnMgr->setStatus(seat.status());
  if (seat.isClosed()) UIMgr->Result->onUnPressedBetBtn();
}

bool RL_Betting::_isOverMinTotalBet() {
  if (book().limits.isOverMinTotalBet(book().total())) return true;
  seat.tell(betting::limitText(plexaslib::GameErrorCode::BET_ERROR_MIN_BET, book().limits.m_iMinTotalBet));
  return false;
}

void RL_Betting::onStepped(Step step) {
  RL_SoundMgr& sounds = *UIMgr->SndMgr;
  if (step == Step::Rebet) UIMgr->BetBarBtnMgr->setStatus(BarStatus::CLEAR);  // it was enough then
  if (step == Step::Double) sounds.Play("SE_BET_DOUBLE");
  if (step == Step::Clear) sounds.playOn(RL_SoundMgr::kSweep, "SE_BET_CLEAR", 0.3f);
  if (step == Step::Confirm) confirmed();
  if (step == Step::Undo) sounds.chipLaid(false), sounds.Play("SE_BET_UNDO");
}

void RL_Betting::onBetBtnPressed(const roulette_table::Numbers& spots, bool isTrack) {
  if (!seat.isOpen() || UIMgr->showsInfo()) return;
  for (const int spot : spots) UIMgr->Result->onPressedBetBtnShowTipsBg(spot);
  if (seat.layEach(spots, UIMgr->BetBarBtnMgr->BetUnit()) == betting::Refusal::None && isTrack && !trackMindsMinTotal)
    UIMgr->BetBarBtnMgr->setStatus(BarStatus::CLEAR);
}

void RL_Betting::onPanel(roulette_table::Drawer& pressed, roulette_table::Drawer& other) {
  if (!seat.isOpen() || UIMgr->showsInfo()) return;
  pressed.isOpen() ? pressed.hide() : pressed.show();
  other.hide();
  UIMgr->SndMgr->Play("SE_BTN");
}
