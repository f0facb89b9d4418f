#include "games/arcade/common/lamp_ring/panel/bet_panel_mgr.h"

#include "app/config/common_string_table.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::BetPanelMgr)

namespace lamp_ring {

void BetPanelMgr::onStart() {
  using Words = plexaslib::CommonStringTable;
  m_txtWaitNextRound->text = Words::GetMsg(Words::SYS_WAIT_NEW_GAME_START);
  clear();
}

void BetPanelMgr::clear() {
  m_historyHnd->clear();
  m_cdHnd->clear();
  m_betBtnMgr->clear();
  m_goWaitNextRound->setActive(false);
  _panelInit();
}

void BetPanelMgr::_panelInit() {
  hideResultTitle();
  fadeOutForShowBtn();
  m_panelBlackScr->alpha = m_bDarkFadesIn ? 0 : 1;
  m_betBtnMgr->clearEfft();
}

Tween BetPanelMgr::come(float secs, float scale, float raised) {
  Object& board = m_panelBetPanel->object();
  board.setScale(evenly(scale));
  board.setPos({0, raised});
  board.setActive(true);
  m_panelBlackScr->object().setActive(true);
  fadeTo(m_panelBlackScr, 1, secs);
  m_panelBetPanel->alpha = 0;
  return fadeTo(m_panelBetPanel, 1, secs);
}

void BetPanelMgr::fadeIn(Callback<void()> then) {
  constexpr float DEF_SHOW_TIME = 1;
  m_cdHnd->clear();
  Tween coming = come(DEF_SHOW_TIME, 1, 0);
  if (then) coming.onDone(std::move(then));
}

Tween BetPanelMgr::fadeOut() {
  constexpr float DEF_FADE_OUT_TIME = 0.5f;
  m_panelBlackScr->alpha = m_panelBetPanel->alpha = 1;
  fadeTo(m_panelBlackScr, 0, DEF_FADE_OUT_TIME);
  return fadeTo(m_panelBetPanel, 0, DEF_FADE_OUT_TIME).onDone({this, &BetPanelMgr::_panelInit});
}

void BetPanelMgr::fadeInForShowBtn() {
  constexpr float kTime = 0.3f, kScale = 0.8f, kRaised = 50;
  m_historyHnd->clear();
  come(kTime, kScale, kRaised);
}

void BetPanelMgr::fadeOutForShowBtn() {
  for (const Ref<Panel>& panel : {m_panelBlackScr, m_panelBetPanel}) {
    tween::killOn(panel);
    panel->object().setActive(false);
  }
}

void BetPanelMgr::showResultTitle(int32_t winCents, bool isBig) {
  m_txtWin->text = text::number(winCents);
  m_goNoWin->setActive(winCents <= 0);
  m_goWin->setActive(winCents > 0);
  m_goBigWin->setActive(winCents > 0 && isBig);
  m_goResultTitle->setActive(true);
}

void BetPanelMgr::showWait(bool isShown) {
  m_goWaitNextRound->setActive(isShown);
  m_panelBlackScr->object().setActive(isShown);
}

}  // namespace lamp_ring
