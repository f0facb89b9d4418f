#include "lobby/news/calm.h"

#include "app/main/game_app.h"
#include "engine/draw/camera.h"
#include "engine/ui/input_source.h"
#include "framework/game/purse/purse.h"

REGISTER_COMPONENT(NewsPlace)

bool NewsPlace::holds() const {
  const Ref<Camera> camera = input::cameraOf(object());
  return camera && input::isWindowAt(camera->toPixels(input::middleOf(object())));
}

namespace news {

static int turns = 0;  // more than one if the player has asked for a notice

// The way home is also shut between the rounds of automatic play, and a purse also runs while others play.
bool isUndisturbed() {
  const bool isInRound = GameApp::isLockedIn() && Purse::isAnyInRound();
  return !isInRound && !Foreground::isShown() && !HoldsNews::isShown();
}

Turn::Turn() { ++turns; }
Turn::~Turn() { --turns; }

bool isCalm() { return turns == 0 && isUndisturbed(); }

// Who could go home and doesn't may be about to begin his next round: he has a second for it. Automatic play may rest
// for a single frame, which is seen at its end.
Routine calm() {
  constexpr double kToPlayOn = 1;
  for (double from = 0; !isCalm() || (!GameApp::isLockedIn() && Clock::now() < from); co_await endOfFrame())
    if (!isUndisturbed()) from = Clock::now() + kToPlayOn;
}

Routine stay(double seconds, double atLeast) {
  for (const double begun = Clock::now();
       Clock::now() < begun + (isUndisturbed() ? seconds : std::min(seconds, atLeast));)
    co_await frame();
}

}  // namespace news
