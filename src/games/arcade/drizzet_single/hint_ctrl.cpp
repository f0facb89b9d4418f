#include "games/arcade/drizzet_single/hint_ctrl.h"

#include "app/config/common_string_table.h"

REGISTER_COMPONENT(DZSP_HintCtrl)

void DZSP_HintCtrl::InitInBetMain() {
  using Strings = plexaslib::CommonStringTable;
  m_iRoundCount = 0;
  m_uilPlaceBet->text = m_uilPlaceBetTitle->text = Strings::GetMsg(Strings::SYS_PLACE_YOUR_BETS);
}

void DZSP_HintCtrl::StartPressBet() {
  if (m_iRoundCount++ % 10 == 0)
    start(_ShowTitleAni());
  else
    PressBetHint::StartPressBet();
}

Routine DZSP_HintCtrl::_ShowTitleAni() {
  m_goTitleAni->setActive(false);
  m_goPlaceBetTitle->setActive(true);
  co_await seconds(0.5);
  m_goTitleAni->setActive(true);
  co_await seconds(3.5);
  m_goPlaceBetTitle->setActive(false);
}

void DZSP_HintCtrl::CloseAllBetTitleWord() {
  stopAll();
  m_goPlaceBetTitle->setActive(false);
  ClosePressBet();
}
