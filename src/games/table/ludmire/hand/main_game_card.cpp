/*
 * Moves one card about its home, the position it had when it was created. The base class brings it
 * in from an offset and takes it away by one; each dress picks the direction, the sounds and what
 * covers the face. In all dresses Close puts the card back home first, so a new move can begin
 * whatever the last one was doing.
 */
#include "games/table/ludmire/hand/main_game_card.h"

#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::CardA)
REGISTER_COMPONENT(ludmire::CardB)
REGISTER_COMPONENT(ludmire::CardC)

namespace ludmire {

void MainGameCard::reset() {
  // Comes first, since a tween still running would move the card away from home again.
  tween::killOn(object());
  object().setPos(m_home);
  object().setScale({1, 1, 1});
}

Routine MainGameCard::slide(Vec3 from, float secs) {
  object().setPos(m_home + from);
  co_await tween::move(object(), m_home, secs).ease(Ease::OutQuad);
}

Routine MainGameCard::leave(Vec3 by, float secs) {
  co_await tween::move(object(), m_home + by, secs).ease(Ease::InQuad);
  // Once out of sight it goes back home, ready to be shown there again.
  Visiable(false);
  reset();
}

// --- the basic dress

void CardA::Close() {
  reset();
  m_back->setActive(true);
  m_face->object().setActive(false);
  Visiable(true);
}

Routine CardA::SlideIn() {
  sounds::play("SD_deal");
  object().setIndex(-1);  // above those that lie there
  Close();
  // There is no co_await here, so the sound and the closing happen at the call itself, and only
  // the slide takes time.
  return slide({slideX, 0, 0}, app->quickened(slideTime));
}

Routine CardA::DoubleSlidIn() {
  sounds::play("SD_deal");
  Close();
  return slide({0, doubleSlideY, 0}, slideTime);
}

Routine CardA::Open(uint8_t card, bool isFirst) {
  Close();
  sounds::play("SD_E_OPENCARD");
  const float half = app->quickened(isFirst ? firstOpenTime : openTime) / 2;
  // The card narrows to nothing in the first half, the sides are swapped while its width is 0, and
  // it widens again in the second. With 0.36 seconds each half takes 0.18.
  co_await tween::scale(object(), {0, 1.1f, 1}, half);
  m_face->ApplyFace(card);
  m_back->setActive(false);
  m_face->object().setActive(true);
  co_await tween::scale(object(), {1, 1, 1}, half);
}

Routine CardA::SlideOut() { return leave({-slideX, 0, 0}, app->quickened(slideOutTime)); }

// --- under the sea

void CardB::Close() {
  reset();
  m_face->object().setActive(false);
  m_bubble->object().setActive(true);
  m_bubble->object().setScale({1, 1, 1});
  m_bubble->color.a = 1;
  Visiable(true);
}

Routine CardB::rise(std::string_view sound) {
  sounds::play(sound);
  Close();
  return slide({0, riseY, 0}, app->quickened(riseTime));
}

Routine CardB::Open(uint8_t card, bool /*isFirst*/) {
  return burst(card, "SD_broken2_" + text::number(m_id + 1), app->quickened(openTime));
}

Routine CardB::DoubleOpen(uint8_t card) {
  constexpr int kSounds = 5;
  co_await seconds(doubleCardDelayOpenTime);
  // Each card counts its own openings and goes round the sounds: counts 0 to 4 give 1 to 5, and
  // count 5 gives 1 again.
  co_await burst(card, "SD_broken1_" + text::number(m_doubleOpenCounter++ % kSounds + 1), openTime);
}

// The sound's name is taken by value, so the coroutine keeps its own copy after the temporary
// built in Open is gone.
Routine CardB::burst(uint8_t card, std::string sound, float secs) {
  Close();
  sounds::play(sound);
  m_face->ApplyFace(card);
  m_face->object().setActive(true);
  m_face->object().setScale({0.5f, 0.5f, 1});
  // The bubble's two tweens are not awaited; they last as long as the face's, which is, so the
  // bubble can be switched off after it.
  tween::scale(m_bubble->object(), {1.5f, 1.5f, 1}, secs);
  tween::fade(m_bubble, 0, secs);
  co_await tween::scale(m_face->object(), {1, 1, 1}, secs).ease(Ease::OutBack);
  m_bubble->object().setActive(false);
}

Routine CardB::SlideOut() { return leave({0, -riseY, 0}, app->quickened(slideOutTime)); }

// --- the third one

void CardC::Close() {
  reset();
  m_back->setActive(true);
  m_face->object().setActive(false);
  Visiable(true);
}

Routine CardC::SlideIn() {
  Close();
  // Nothing moves in this dress; the one frame makes it a routine that can be awaited like the
  // others.
  co_await frame();
}

Routine CardC::Open(uint8_t card, bool /*isFirst*/) {
  m_face->ApplyFace(card);
  m_back->setActive(false);
  m_face->object().setActive(true);
  // Open does not call Close here, so it has to show the card itself.
  Visiable(true);
  co_await frame();
}

Routine CardC::DoubleOpen(uint8_t card) {
  co_await seconds(doubleCardDelayOpenTime);
  sounds::play("SD_deal");
  co_await Open(card, true);
}

}  // namespace ludmire
