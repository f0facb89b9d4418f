/*
 * Adds the football machine's player to the shared player test during static initialisation.
 */
#include "games/arcade/common/caldrith_machine/player_test.h"

namespace {

const bool kIsPlayed = addPlayer([] { return caldrith_machine::machinePlayer("PX_CaldrithWC", {"big", "dragon"}); });

}  // namespace
