#include "engine/core/clock.h"

namespace eng {

void stepAnimators(float dt);
void stepClips(float dt);
void stepSkeletons(float dt);
void stepParticles(float dt);
void stepFramePlayers(float dt);

// What moves by itself, in this order in every frame.
static void stepPlayers() {
  const float dt = Clock::dt();
  stepAnimators(dt);
  stepClips(dt);
  stepSkeletons(dt);
  stepParticles(dt);
  stepFramePlayers(dt);
}
[[maybe_unused]] static const bool kPlayersStepped = (Loop::add(Loop::Players, &stepPlayers), true);

}  // namespace eng
