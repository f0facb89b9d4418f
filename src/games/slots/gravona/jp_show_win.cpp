/*
 * Fills the win panel for one jackpot level, opens it and runs a timed celebration, with a second
 * part for the bonus. Hiding stops all that is pending and restores the start position and
 * opacity, so the panel can be shown again.
 */
#include "games/slots/gravona/jp_show_win.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(GV_JpShowWin)

void GV_JpShowWin::HideJpWinPanel() {
  // Routines, repeats and tweens are stopped before anything is reset, or they would move or show
  // parts again afterwards.
  stopAll();
  cancelInvokes();
  tween::killOn(m_rtJpPanelShine);
  tween::killOn(m_goJpWin);
  // The bonus part of celebrate moves the panel up to 0.
  m_goJpWin->setPos({0, -69});
  for (const Ref<Object>& part :
       std::initializer_list<Ref<Object>>{m_goJpBlackBG, m_goJpWin, m_animScroll->object(), m_animtrBonus->object()})
    part->setActive(false);
  _setWinPartical(false);
  tween::killOn(m_cvsGrpJpWin);
  // Undoes FadeOut, which leaves the panel at 0.
  m_cvsGrpJpWin->alpha = 1;
}

void GV_JpShowWin::FadeOut(float secs) {
  _setWinPartical(false);
  tween::fade(m_cvsGrpJpWin, 0, secs);
}

void GV_JpShowWin::_setWinPartical(bool bisOpen) {
  m_goJpWinPartical->setActive(bisOpen);
  m_goJpBonusWinPartical->setActive(bisOpen);
}

void GV_JpShowWin::SetJpWinContent(int32_t Chicken) {
  // An unknown level leaves the old pictures. One check serves all three lists, as each has four
  // entries.
  if (Chicken < 0 || Chicken >= int32_t(m_vecJpWinBg.size())) return;
  m_smrScrollJP->picture = m_vecJpWinBg[size_t(Chicken)];
  m_imgCoin->picture = m_vecJpWinCoin[size_t(Chicken)];
  m_imgJPWord->picture = m_vecJpWinWord[size_t(Chicken)];
  m_imgJPWord->nativeSize();
}

void GV_JpShowWin::ShowJpWinPanel(int32_t Chicken, int32_t WinNum, bool Special, int32_t BonusWinNum) {
  SetJpWinContent(Chicken);
  m_utxtJpWinNum->text = text::number(inCents(WinNum));
  m_txtJPBonusWinNum->text = text::number(inCents(BonusWinNum));
  for (const Ref<Object>& part : std::initializer_list<Ref<Object>>{m_goJpBlackBG, m_animScroll->object(), m_goJpWin})
    part->setActive(true);
  m_animScroll->play("Opens");
  start(celebrate(Special));
}

Routine GV_JpShowWin::celebrate(bool Special) {
  co_await seconds(2);
  m_animScroll->play("scroll_loop");
  m_goJpWinPartical->setActive(true);
  invoke({this, &GV_JpShowWin::ShinePanel}, 0.5, 3);
  if (!Special) co_return;
  co_await seconds(0.5);
  tween::moveWorld(m_goJpWin, {0, 0}, 1).only('y');
  co_await seconds(0.5);
  // The bonus appears 3 s after the start, halfway through the panel's move of one second.
  m_animtrBonus->object().setActive(true);
  m_animtrBonus->play("");
  m_goJpBonusWinPartical->setActive(true);
}

void GV_JpShowWin::ShinePanel() {
  // Every pass starts again from the left.
  m_rtJpPanelShine->setPos({-650, 0});
  tween::move(m_rtJpPanelShine, {1000, 0}, 1.5f).ease(Ease::Linear);
}
