/*
 * Shows the player's hidden card while a press lasts. deal() lays the card down closed and starts
 * a hint that repeats until something stops it; a press stops the hint and runs open(), and
 * letting go runs close() in its place. DirectClose() puts everything back at once, without a
 * movement, and both deal() and take() go through it.
 */
#include "games/table/stud/peek_card.h"

#include "games/table/stud/card_set.h"

REGISTER_COMPONENT(stud::PeekCardCtl)

namespace stud {

using table::SqueezeCard;

void PeekCardCtl::onStart() {
  m_btn->down.add({this, [this](const Pointer&) { press(true); }});
  m_btn->up.add({this, [this](const Pointer&) { press(false); }});
}

void PeekCardCtl::deal(int card) {
  m_container->setActive(true);
  m_card->setFace(faceOf(card));
  DirectClose();
  enable(true);
  m_hint = start(hint());
}

void PeekCardCtl::enable(bool be) {
  m_beEnable = be;
  if (!be) m_bePress = false;
}

void PeekCardCtl::take() {
  DirectClose();
  enable(false);
  m_container->setActive(false);
}

void PeekCardCtl::endHint() {
  if (!m_hint.running()) return;
  m_hint.stop();
  m_card->lift(0, 0.2f);
}

void PeekCardCtl::press(bool be) {
  // A second down changes nothing, and nor does an up that follows enable(false), as that has
  // already cleared m_bePress.
  if (!m_beEnable || be == m_bePress) return;
  m_bePress = be;
  m_hint.stop();  // for the rest of the hand
  m_job.stop();
  m_job = start(be ? open() : close());
}

void PeekCardCtl::rise(bool be) {
  // When the finger leaves early the growing may still run, and two tweens would then fight over
  // the scale.
  tween::killOn(m_container);
  const float size = be ? raised : 1;
  tween::scale(m_container, {size, size, 1}, 0.15f);
}

Routine PeekCardCtl::open() {
  m_bePeeking = true;
  if (beCouldShowResultTip) tips->Fadein();
  rise(true);
  co_await m_card->lift(SqueezeCard::kPeek, 0.25f);
  tips->beFlashTipItem = beCouldShowResultTip;
}

Routine PeekCardCtl::close() {
  m_bePeeking = tips->beFlashTipItem = false;
  if (beCouldShowResultTip) tips->Fadeout();
  rise(false);
  co_await m_card->lift(0, 0.2f);
}

Routine PeekCardCtl::hint() {
  constexpr float kALittle = 0.13f;
  for (;;) {
    co_await seconds(0.3);
    co_await m_card->lift(kALittle, 0.3f);
    co_await m_card->lift(0, 0.3f);
    co_await seconds(0.2);
  }
}

void PeekCardCtl::DirectClose() {
  m_hint.stop(), m_job.stop();
  m_bePeeking = m_bePress = tips->beFlashTipItem = false;
  tween::killOn(m_container);
  m_container->setScale({1, 1, 1});
  m_card->PokeInit();
  tips->Fadeout();
}

}  // namespace stud
