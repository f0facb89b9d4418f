/*
 * Shows, offers and removes one tall wild by tweening her object and the panel around it. stand()
 * is the common base: ChangeBig() and scrollAway() begin with it, and it goes through hide(), so
 * no earlier tween on those two runs on into the new pose.
 */
#include "games/slots/torvane/long_wild.h"

REGISTER_COMPONENT(Torvane_LongWild)

void Torvane_LongWild::hide() {
  tween::killOn(m_TransWild);
  tween::killOn(m_Window);
  endOffer();
  m_TransWild->setActive(false);
}

void Torvane_LongWild::stand() {
  hide();
  m_Window->clips = false;
  m_Window->alpha = 1;
  m_TransWild->setPos({});
  m_TransWild->setScale({1, 1, 1});
  m_TransWild->setActive(true);
  dance(false);
}

Routine Torvane_LongWild::ChangeBig() {
  constexpr float kFadeTime = 1, kGrowTime = 2.2f, kFrom = 0.3f, kTo = 1.05f;
  stand();
  m_TransWild->setScale({kFrom, kFrom, 1});
  m_Window->alpha = 0;
  tween::fade(m_Window, 1, kFadeTime);
  tween::scale(m_TransWild, {kTo, kTo, 1}, kGrowTime).ease(Ease::InOutBack);
  co_await seconds(kGrowTime);
}

Routine Torvane_LongWild::backNormal() {
  constexpr float kSwellTime = 0.5f, kSpringTime = 0.3f, kSwollen = 1.2f;
  endOffer();
  tween::scale(m_TransWild, {kSwollen, kSwollen, 1}, kSwellTime).ease(Ease::InSine);
  co_await seconds(kSwellTime);
  tween::scale(m_TransWild, {1, 1, 1}, kSpringTime).ease(Ease::OutBounce);
  co_await seconds(kSpringTime);
}

void Torvane_LongWild::offer(bool isHers) {
  m_Touch->object().setActive(true);
  m_goHighlight->setActive(isHers);
  m_goDark->setActive(!isHers);
  dance(isHers);
}

void Torvane_LongWild::endOffer() {
  for (const Ref<Object>& part : {Ref<Object>(m_Touch->object()), m_goHighlight, m_goDark}) part->setActive(false);
}

void Torvane_LongWild::dance(bool is) {
  if (isShown()) m_Figure->play(0, is ? "Dance" : "Rest", true);
}

void Torvane_LongWild::scrollAway() {
  constexpr float kAwayTime = 0.3f;
  if (!isShown()) return;
  stand();
  m_Window->clips = true;
  // With the default height of 420 she moves 460 down, 40 past her own height, before hide() turns
  // her off. Clipping is on by now, which makes isStanding() false while isShown() is still true.
  tween::move(m_TransWild, {0, -m_fHigh - 40, 0}, kAwayTime).ease(Ease::InQuad).onDone({this, &Torvane_LongWild::hide});
}
