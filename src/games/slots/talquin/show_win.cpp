/*
 * Runs the panel for a high win: ShowWin resets the word and the amount, lets them grow and starts
 * the effects of the level, and ShowWinInit hides everything again. The word hands over to
 * LoopScale once it has grown.
 */
#include "games/slots/talquin/show_win.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Tqn_ShowWin)

void Tqn_ShowWin::ShowWin(int32_t level, int32_t win) {
  const bool isMega = level == 2;
  Object &word = *m_goWord, &amount = m_unumWinNum->object();
  for (Object* part : {&word, &amount}) {
    // The pulse from LoopScale has no end of its own, so it must be killed before the word starts
    // again from zero.
    tween::killOn(part);
    part->setScale({0, 0, 1});
    part->setActive(true);
  }
  word.setPos({0, 65 + 10 * float(level), 0});
  m_imgcWinWordPic->show(m_vecWinWordSp[size_t(level)]);
  m_imgcRooster->show(m_vecRooster[size_t(level)]);
  tween::scale(word, {1, 1, 1}, isMega ? 0.8f : 0.5f).ease(Ease::Linear).onDone({this, &Tqn_ShowWin::LoopScale});

  const float size = 0.6f + 0.1f * float(level);
  tween::scale(amount, {size, size, 1}, 0.5f).ease(Ease::Linear);
  // Starting from zero makes the amount roll up to the win, over 1.5, 2 or 5 seconds by level.
  m_unumWinNum->SetTargetNumberNow(0);
  m_unumWinNum->SetRollingTime(isMega ? 5 : level == 1 ? 2 : 1.5);
  m_unumWinNum->SetTargetNumber(inCents(win));

  m_goWinParticleCoin->setActive(level == 1);
  m_goCoinDrop->setActive(isMega);
  // Levels 0 and 1 end here with fireworks; only level 2 goes on to the crackers.
  if (!isMega) return m_FireWorkMgr->ShowFireWork();
  m_FireCrackerLeft->FC_Play();
  m_FireCrackerRight->FC_Play();
}

void Tqn_ShowWin::LoopScale() { tween::scale(m_goWord, {0.8f, 0.8f, 1}, 0.5f).ease(Ease::Linear).loops(-1, true); }

void Tqn_ShowWin::ShowWinInit() {
  m_FireWorkMgr->HideAllFireWork();
  for (Object* part : {m_goCoinDrop.get(), m_goWinParticleCoin.get(), &m_FireCrackerLeft->object(),
                       &m_FireCrackerRight->object(), m_goWord.get(), &m_unumWinNum->object()})
    part->setActive(false);
}
