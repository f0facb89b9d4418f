/*
 * Plays the transition into Marquell's free games, closes the shells when the games begin, and
 * shows a sign for added spins. reset ends routines and fades first, then hides what they may have
 * left on the screen.
 */
#include "games/slots/marquell/free_game.h"

REGISTER_COMPONENT(Marquell_FreeGame)

void Marquell_FreeGame::reset() {
  stopAll();
  tween::killOn(m_ExtraMessage);
  m_ExtraMessage->object().setActive(false);
  m_aniTransition->object().setActive(false);
  ShellFreeGame::reset();
}

Routine Marquell_FreeGame::transit() {
  sounds().Play("SE_ENTER_FREE");
  m_aniTransition->object().setActive(true);
  m_aniTransition->play("");
  co_await seconds(m_aniTransition->state().length);
  // Laid while the transition still covers the screen, so that the change is not seen.
  layShells();
  m_aniTransition->object().setActive(false);
}

void Marquell_FreeGame::leaveShells() {
  sounds().StopSoundByName("SE_BONUS_TO_FREE");  // the free games' music has begun
  Pick->close();
}

Routine Marquell_FreeGame::announce(int32_t more) {
  constexpr float kStay = 1, kFade = 1;
  m_txtExtra->text = "+" + text::number(more);
  m_ExtraMessage->alpha = 1;
  m_ExtraMessage->object().setActive(true);
  sounds().Play("MoreSpins");
  // Not awaited: the sign stands for 1 s and fades for 1 s while the counter is already rising.
  tween::fade(m_ExtraMessage, 0, kFade).delay(kStay);
  co_await countUp(more);
  m_ExtraMessage->object().setActive(false);
}
