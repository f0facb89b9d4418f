#include "backend/lamp_ring/timed_ring.h"
#include "games/arcade/plovett/rules/traits.h"

namespace backend::lamp_ring {
namespace {

const bool isHosted = addGame(gameOf(plovett::kTraits, "Plovett", timedRing(plovett::kTraits)));

}  // namespace
}  // namespace backend::lamp_ring
