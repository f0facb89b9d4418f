/*
 * Plays the man's part around the pick, led by the events of Pick: he snaps at a picked jug and
 * waves once all is boxed, while an item's flight is awaited before it is counted. PlayTransition
 * and FadeOutBonus are for a caller to await.
 */
#include "games/slots/lisbrook/bonus_view.h"

REGISTER_COMPONENT(Lisbrook_BonusView)

void Lisbrook_BonusView::onStart() {
  Pick->picked.add({this, [this](int) {
    m_aniMan->play(0, "Snap", false);
    m_aniMan->queue(0, "Breath", true);
    Pick->Round->SndMgr->Play("finger");
  }});
  Pick->bring = {this, [this](int shell, const shells::Item& item) { start(bring(shell, item)); }};
  Pick->boxed.add({this, [this] { start(wave()); }});
}

void Lisbrook_BonusView::onEnable() {
  // FadeOutBonus leaves the panel at 0, so it has to be made visible again here.
  m_cg->alpha = 1;
  m_aniTransFree->play("Loop");
}

// In frames of the film: the man leaps in, walks to his place, and rests there.
Routine Lisbrook_BonusView::PlayTransition() {
  // Frames count from the start, so each wait is a difference: 13, then 120, then 123, about 4.27
  // seconds in all. The last wait fills what is left of Come.
  constexpr double kFrame = 1. / 60, kBonus = 13, kWalk = 133, kBreath = 256;
  m_aniTransFree->play("Come");
  const double end = Clock::now() + m_aniTransFree->lengthOf("Come");
  co_await seconds(kBonus * kFrame);
  m_aniMan->play(0, "Bonus", false);
  co_await seconds((kWalk - kBonus) * kFrame);
  m_aniMan->play(0, "Walk", true);
  co_await seconds((kBreath - kWalk) * kFrame);
  m_aniMan->play(0, "Breath", true);
  co_await seconds(end - Clock::now());
}

Routine Lisbrook_BonusView::bring(int shell, shells::Item item) {
  co_await start(
      (item.multiplies ? m_psMultiplier : m_psSpins)->fly(Pick->m_vecShell[size_t(shell)]->object().worldPos()));
  Pick->count(item);
}

Routine Lisbrook_BonusView::wave() {
  co_await seconds(1);
  m_aniMan->play(0, "Wave", false);
  m_aniMan->queue(0, "Breath", true);
}

Routine Lisbrook_BonusView::FadeOutBonus() {
  co_await tween::fade(m_cg, 0, 0.2f);
  Pick->close();
}
