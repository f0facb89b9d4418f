#include "backend/lamp_ring/timed_ring.h"
#include "games/arcade/jallow/rules/traits.h"

namespace backend::lamp_ring {
namespace {

const bool isHosted = addGame(gameOf(jallow::kTraits, "Jallow", timedRing(jallow::kTraits)));

}  // namespace
}  // namespace backend::lamp_ring
