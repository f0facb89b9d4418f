#include "games/arcade/drizzet/hint_ctrl.h"

#include "app/config/common_string_table.h"

REGISTER_COMPONENT(Drizzet_HintCtrl)

void Drizzet_HintCtrl::takeCommonStrings() {
  using Strings = plexaslib::CommonStringTable;
  m_uilWaitNext->text = Strings::GetMsg(Strings::DZ_NEXT_GAME_START_MSG);
  m_uilSecWord->text = Strings::GetMsg(Strings::DZ_SEC_WORD);
  m_uilPlaceBet->text = Strings::GetMsg(Strings::SYS_PLACE_YOUR_BETS);
  m_uilNoMoreBet->text = Strings::GetMsg(Strings::SYS_NO_MORE_BET);
}

void Drizzet_HintCtrl::StartWaitForNext(float secs) {
  m_fWaitNowNum = secs;
  m_goHintBG->setActive(true);
}

void Drizzet_HintCtrl::CloseWaitHint() {
  m_fWaitNowNum = -1;
  m_goHintBG->setActive(false);
}

void Drizzet_HintCtrl::onUpdate() {
  if (m_bWaitTimeOver()) return;
  m_fWaitNowNum -= Clock::dt();
  m_lWaitNextNum->text = text::number(int(m_fWaitNowNum));
}

void Drizzet_HintCtrl::StartNoMoreBet() {
  m_tsNoBet->duration = 2.5f;
  m_tsNoBet->object().setActive(true);
  m_tsNoBet->reset();
  m_tsNoBet->play();
}
