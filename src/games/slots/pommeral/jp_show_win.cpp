/*
 * Shows the jackpot and its bonus in stages. ShowJpWinPanel fills in the texts and starts unroll,
 * which brings sparks after two seconds and the scroll after three; FadeOut makes them fade, and
 * HideJpWinPanel switches the parts off.
 */
#include "games/slots/pommeral/jp_show_win.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Pommeral_JpShowWin)

void Pommeral_JpShowWin::ShowJpWinPanel(int32_t Chicken, int32_t WinNum, int32_t BonusWinNum) {
  tween::killOn(m_smrScrollJP);
  m_smrScrollJP->color = {};
  // The last FadeOut left the panel at zero, where nothing on it would be seen.
  m_cvsGrpJpWin->alpha = 1;
  m_goJpBlackBG->setActive(true);
  // A negative number becomes a huge one in the cast, so it fails the test too and the old word
  // stays.
  if (size_t(Chicken) < m_vecJpWinWord.size()) m_imgJPWord->picture = m_vecJpWinWord[size_t(Chicken)];
  m_utxtJpWinNum->text = text::number(inCents(WinNum));
  m_txtJPBonusWinNum->text = text::number(inCents(BonusWinNum));
  m_goBonus->setActive(BonusWinNum > 0);
  start(unroll());
}

Routine Pommeral_JpShowWin::unroll() {
  co_await seconds(2);
  m_goJpWinPartical->setActive(true);
  co_await seconds(1);
  m_smrScrollJP->object().setActive(true);
  m_goJpWin->setActive(true);
  m_AudioMgr->PlayMusicFadeOut(0.1f);
  m_AudioMgr->PlayOnce("JP_award", 0.5f);
}

void Pommeral_JpShowWin::FadeOut() {
  m_goJpWinPartical->setActive(false);
  tween::fade(m_cvsGrpJpWin, 0, 1);
  tween::fade(m_smrScrollJP, 0, 2);
}

void Pommeral_JpShowWin::HideJpWinPanel() {
  // Without this, an unroll still waiting would switch the scroll on again after it was hidden.
  stopAll();
  for (Object* part : {m_goJpBlackBG.get(), m_goJpWinPartical.get(), m_goJpWin.get(), &m_smrScrollJP->object()})
    part->setActive(false);
}
