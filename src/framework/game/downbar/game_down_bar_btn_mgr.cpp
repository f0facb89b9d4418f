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
  PX_U_GameDownBar& bar = *m_GameDownBar;
  const bool spins = state == WAIT_TO_SPIN, stops = state == WAIT_TO_STOP, starts = state == WAIT_TO_START,
             takes = state == WAIT_TO_TAKE, skips = state == SKIP;
  const bool letsChangeBet = spins && !isAutoSpin;

  bar.SetPositiveNegativeBtnsDisable(!letsChangeBet);
  bar.SetBasePosiNegaBtnsDisable(!letsChangeBet);
  bar.SetSpinBtnDisable(!spins);
  bar.SetSpinBtnActive(!stops && !starts);
  bar.SetStopBtnDisable(!stops);
  bar.SetStopBtnActive(stops);
  bar.SetStartBtnDisable(!starts);
  bar.SetStartBtnActive(starts || state == START_UNENABLE);
  bar.SetTakeBtnDisable(!takes);
  bar.SetTakeBtnActive(takes || state == TAKE_UNENABLE);
  bar.SetAutoSpinBtnActive(isAutoSpin && !starts && !takes && state != SPIN_UNENABLE && state != TAKE_UNENABLE);
  bar.SetSkipBtnDisable(!skips);
  bar.SetSkipBtnActive(skips);
  bar.SetFreeTimeShow(state == SHOW_FREE_TIME);
  bar.SetFastToggleDisable(!spins);
  bar.SetExtraBetBtnEnabled(letsChangeBet);
}
