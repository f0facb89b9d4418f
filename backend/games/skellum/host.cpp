#include "backend/lamp_ring/timed_ring.h"
#include "games/arcade/skellum/rules/traits.h"

namespace backend::lamp_ring {
namespace {

const bool isHosted =
    addGame(gameOf(skellum::kTraits, "04_Skellum", "Skellum", "skellum", timedRing(skellum::kTraits)));

}  // namespace
}  // namespace backend::lamp_ring
