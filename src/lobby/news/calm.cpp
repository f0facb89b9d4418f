#include "lobby/news/calm.h"

#include "app/main/game_app.h"
#include "engine/ui/foreground.h"
#include "framework/game/purse/purse.h"

namespace news {

// The way home is also shut between the rounds of automatic play, and a purse also runs while others play.
bool isCalm() {
  const bool isInRound = GameApp::isLockedIn() && Purse::isAnyInRound();
  return !isInRound && !Foreground::isShown() && !HoldsNews::isShown();
}

Routine calm() {
  while (!isCalm()) co_await frame();
}

Routine stay(double seconds) {
  constexpr double kToRead = 2;
  const double begun = Clock::now();
  while (Clock::now() < begun + (isCalm() ? seconds : std::min(seconds, kToRead))) co_await frame();
}

}  // namespace news
