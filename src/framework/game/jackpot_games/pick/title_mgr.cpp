/*
 * Shows the title at the start of the pick game and the win banner at its end, both over one
 * fading background, and rules the Take button of the slot's bar. showTitle() clears the bar for
 * the game, showYouWin() rolls up the amount, and clear() takes everything away and disables Take.
 * m_cbTakePressed has to be set before Take is enabled, because it is handed to the bar then.
 */
#include "framework/game/jackpot_games/pick/title_mgr.h"

#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(QMR_JpTitleMgr)

static void takeAway(ScaleTween& entry) {
  entry.setEnabled(false);
  entry.object().setActive(false);
}

static Wait bringIn(ScaleTween& entry) {
  entry.object().setActive(true);
  return jackpot::replay(entry);
}

void QMR_JpTitleMgr::setBackground(float from, float to) {
  m_twAlphaBk->setEnabled(false);
  m_twAlphaBk->from = from;
  m_twAlphaBk->to = to;
  m_twAlphaBk->reset();
}

Routine QMR_JpTitleMgr::showTitle() {
  setBackground(0, 1);
  m_goBKunder->setActive(true);
  m_goCntr->setActive(true);
  if (m_SlotBar) {
    // The other buttons are not brought back by this class; clear() only disables Take.
    m_SlotBar->SetTakeBtnActive(true);
    m_SlotBar->SetPositiveNegativeBtnsDisable(true);
    m_SlotBar->SetSpinBtnActive(false);
    m_SlotBar->SetAutoSpinBtnActive(false);
    m_SlotBar->SetStartBtnActive(false);
  }
  setTakeEnable(false);
  co_await bringIn(*m_twScaleTitle);
  co_await seconds(1);
  // The title and what lies under it go only after the background is opaque, so the slot does not
  // show through in between.
  co_await jackpot::replay(*m_twAlphaBk);
  takeAway(*m_twScaleTitle);
  m_goBKunder->setActive(false);
}

void QMR_JpTitleMgr::fadeOutBk() { start(fadeAndClear()); }

Routine QMR_JpTitleMgr::fadeAndClear() {
  setBackground(1, 0);
  co_await jackpot::replay(*m_twAlphaBk);
  // Comes last, since clear() stops this component's routines.
  clear();
}

Wait QMR_JpTitleMgr::showYouWin(int32_t winCredit, int32_t winJpType) {
  m_goCntr->setActive(true);
  m_sptAwardWord->object().setActive(winJpType >= 0);
  // Type 2 gives "JpAwardWord_02"; with -1 the word stays hidden and only the amount shows.
  if (winJpType >= 0) m_sptAwardWord->show(DEF_JP_AWARD_WORD_PREFIX + text::number(winJpType));
  // Equal ends hold the background still at 0.8.
  setBackground(0.8f, 0.8f);
  // Not awaited: the banner grows while the amount rolls, and the caller waits for the amount
  // alone.
  bringIn(*m_twScaleYouWin);
  m_numAniWin->SetRollingTime(m_fRollingTime);
  return jackpot::roll(*m_numAniWin, inCents(winCredit));
}

void QMR_JpTitleMgr::setTakeEnable(bool bEnable) {
  // Without a bar nothing is done, so clear() can run from onCreate().
  if (!m_SlotBar) return;
  m_SlotBar->SetTakeBtnDisable(!bEnable);
  // The older bar holds one callback, which is replaced or emptied; the newer one adds and removes
  // it, so m_cbTakePressed must not change while Take is enabled.
  if (const auto older = dynamic_cast<PX_SlotBar*>(m_SlotBar.get())) {
    older->SetTakeLightActive(bEnable);
    older->SetTakeBtnClickedCB(bEnable ? m_cbTakePressed : nullptr);
  } else if (const auto newer = dynamic_cast<PX_U_GameDownBar*>(m_SlotBar.get())) {
    bEnable ? newer->AddTakeBtnClickedCB(m_cbTakePressed) : newer->RemoveTakeBtnClickedCB(m_cbTakePressed);
  }
}

void QMR_JpTitleMgr::clear() {
  stopAll();
  takeAway(*m_twScaleTitle);
  takeAway(*m_twScaleYouWin);
  m_twAlphaBk->setEnabled(false);
  m_goCntr->setActive(false);
  m_numAniWin->SetTargetNumberNow(0);
  setTakeEnable(false);
}
