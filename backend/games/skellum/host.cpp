#include "backend/lamp_ring/timed_ring.h"
#include "games/arcade/skellum/rules/traits.h"

namespace backend::lamp_ring {
namespace {

const bool isHosted = addGame(gameOf(skellum::kTraits, "Skellum", timedRing(skellum::kTraits)));

}  // namespace
}  // namespace backend::lamp_ring
