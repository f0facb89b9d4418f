/*
 * Shrinks three parts to nothing and grows them in one after another, then calls back. DoActive
 * resets through Init, so a sequence still running is killed before the next begins.
 */
#include "games/slots/nishkel/extra_bet_active.h"

REGISTER_COMPONENT(NK_ExtraBetActive)

void NK_ExtraBetActive::Init() {
  m_show.kill();
  for (const Ref<Object>& part : {m_tfScatterRed, m_tfArrow, m_tfScatterPurple}) part->setScale({0, 0, 1});
}

void NK_ExtraBetActive::DoActive(Callback<void()> cb) {
  Init();
  m_show = Sequence()
               .then(tween::scale(m_tfScatterRed, {1, 1, 1}, 0.2f).ease(Ease::OutBack))
               .then(tween::scale(m_tfArrow, {1, 1, 1}, 0.4f))
               .then(tween::scale(m_tfScatterPurple, {1, 1, 1}, 0.2f).ease(Ease::OutBack))
               .onDone(std::move(cb));
}
