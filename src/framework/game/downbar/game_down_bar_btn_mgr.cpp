#include "framework/game/downbar/game_down_bar_btn_mgr.h"

void PX_U_GameDownBarBtnMgr::SetGameDownBar(Ref<PX_U_GameDownBar> bar) {
  if (!bar) log::write(log::Failure, "m_GameDownBar is null !!!!");
  m_GameDownBar = bar;
}

void PX_U_GameDownBarBtnMgr::SetBtnState(Status state, bool isAutoSpin) {
  if (!m_GameDownBar) {
    log::write(log::Failure, "m_GameDownBar is null !!!! Please use SetGameDownBar for initial");
    return;
  }
  m_GameDownBar->SetBtnState(state, isAutoSpin);
}
