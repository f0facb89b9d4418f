#include "framework/kit/runtime/game.h"

#include <cmath>

REGISTER_COMPONENT(kit::Game)

namespace kit {

Game& Game::current() { return *s_current; }

const Options& Game::currentOptions() {
  static const Options usual;
  return s_current ? s_current->options : usual;
}

void Game::stepJobsAndCalls() {
  PSJob::UpdateJobs();
  const float ms = Clock::dt() * 1000;
  const int32_t longest = options.longestCallStep;
  call.CallItemUpdate(longest > 0 ? std::min(int32_t(std::nearbyint(ms)), longest) : int32_t(ms));
}

}  // namespace kit
