/*
 * Takes over the screen for aiming: a page of explanation the first time, then touches passed on
 * as points in the world. Close drops both callbacks, so they have to be set again for the next
 * showing.
 */
#include "games/fish/zanqui/ui/poison_panel.h"

REGISTER_COMPONENT(BD2PlusZQ::PoisonPanel)

namespace BD2PlusZQ {

void PoisonPanel::ShowTutorial() {
  object().setActive(true);
  if (!_firstTimeToPlayGame) return DetectUserTouch();
  tutorial->setActive(true);
  start(ShowContinueText());
}

Routine PoisonPanel::ShowContinueText() {
  txtContinue->setActive(false);
  co_await realSeconds(timeToShowContinue);
  txtContinue->setActive(true);
}

void PoisonPanel::DetectUserTouch() {
  tutorial->setActive(false);
  userTouch->setActive(true);
  if (_tutorialCallback) _tutorialCallback();
}

void PoisonPanel::onClick() {
  // The first touch only turns the page: it clears the flag and is not passed on as an aim.
  if (std::exchange(_firstTimeToPlayGame, false)) return DetectUserTouch();
  if (_touchCallback) _touchCallback(m_Coordinates->screenToWorld(input::pointer().pos));
}

void PoisonPanel::Close() {
  _touchCallback = {};
  _tutorialCallback = {};
  userTouch->setActive(false);
  object().setActive(false);
}

}  // namespace BD2PlusZQ
