#include "games/arcade/jallow_single/title_hnd.h"

#include "app/config/common_string_table.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(JWPSP_TitleHnd)

void JWPSP_TitleHnd::ShowTitle() {
  m_title->object().setActive(true);
  m_title->stop();
  m_title->play();
}

void JWPSP_TitleHnd::ShowPlaceBets() {
  using Words = plexaslib::CommonStringTable;
  constexpr float kFadeTime = 0.3f, kStay = 3;
  m_uilPlaceBetsTitle->text = Words::GetMsg(Words::SYS_PLACE_YOUR_BETS);
  m_twaPlaceBets->alpha = 0;
  m_twaPlaceBets->object().setActive(true);
  lamp_ring::fadeTo(m_twaPlaceBets, 1, kFadeTime);
  cancelInvokes();
  invoke({this, &JWPSP_TitleHnd::HidePlaceBets}, kStay);
}
