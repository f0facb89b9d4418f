/*
 * Runs one treasure through its states, with setStatus() deciding which parts are seen in each. A
 * press goes out through m_cbOnBtnPressed, and showClickOpen() then plays the burst, opens the
 * treasure and rolls up its score. A change of state stops the running routines and effects, so a
 * reset can come at any moment.
 */
#include "framework/game/jackpot_games/pick/symbol_hnd.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/ui/number_animation.h"
#include "framework/game/ui/sprite_animation.h"

REGISTER_COMPONENT(QMR_UISymbolHnd)

void QMR_UISymbolHnd::onCreate() {
  m_btn->down.add({this, [this] {
    // A locked button is still on view, so a press on it has to be dropped here.
    if (m_btn->interactable && m_cbOnBtnPressed) m_cbOnBtnPressed(*this);
  }});
}

void QMR_UISymbolHnd::init() {
  m_numAni->SetTargetNumberNow(0);
  // setStatus() ignores a change to the same state even when forced, so without this a locked
  // treasure would not be reset.
  m_sStu = NONE;  // whatever it was doing ends
  setStatus(LOCK_Btn, true);
  showLevel(0);
}

void QMR_UISymbolHnd::setReady(int32_t jpLevel) {
  showLevel(jpLevel);
  setStatus(CAN_CLICK, true);
}

void QMR_UISymbolHnd::showLevel(int32_t level) {
  m_sptBg->show(DEF_SYMBOL_PREFIX + text::number(level));
  m_btn->normal.picture = m_btn->object().get<Image>()->picture = m_sptBg->picture;
}

void QMR_UISymbolHnd::setStatus(Status to, bool foceSet) {
  // Unless forced, a picked treasure cannot become clickable or gray, a lock takes hold only on a
  // clickable one, and a gray one does not turn white.
  const bool refused = (m_sStu == OPENED && (to == CAN_CLICK || to == SHOW_RESULT)) ||
                       (to == LOCK_Btn && m_sStu != CAN_CLICK) || (to == OPENED && m_sStu == SHOW_RESULT);
  if (to == m_sStu || (refused && !foceSet)) return;
  m_sStu = to;
  m_sptBg->object().setActive(to == SHOW_RESULT);
  m_txtScore->object().setActive(!isClosed());
  m_txtScore->color = to == SHOW_RESULT ? Color{0.62f, 0.62f, 0.62f} : Color{};
  m_btn->object().setActive(isClosed());
  if (isClosed()) m_btn->interactable = to != LOCK_Btn;
  stopAll();
  m_aniEfft->object().setActive(false);
  m_twScaleClick->setEnabled(false);
  m_twScaleClick->reset();
}

Routine QMR_UISymbolHnd::showClickOpen(int32_t score) {
  m_numAni->SetTargetNumberNow(0);
  co_await start(open());
  co_await jackpot::roll(*m_numAni, inCents(score));
}

Routine QMR_UISymbolHnd::open() {
  co_await jackpot::replay(*m_twScaleClick);
  m_btn->object().setActive(false);
  m_aniEfft->object().setActive(true);
  m_aniEfft->setEnabled(true);
  m_aniEfft->ResetToBeginning();
  // A burst of fewer than two frames is not waited for, whatever isPlaying() says.
  co_await until([this] { return !m_aniEfft->isPlaying() || m_aniEfft->frames() < 2; });
  // Has to come last, as setStatus() stops this component's routines; it also uncovers the label
  // for the roll that follows.
  setStatus(OPENED, false);
}

void QMR_UISymbolHnd::showResult(int32_t score, bool isClickResult) {
  // A 0 on the board means nothing to show, so the treasure stays as it is.
  if (score == 0) return;
  m_numAni->SetTargetNumberNow(inCents(score));
  setStatus(isClickResult ? OPENED : SHOW_RESULT, false);
}
