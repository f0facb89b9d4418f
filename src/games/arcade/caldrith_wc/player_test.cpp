#include "games/arcade/common/caldrith/player_test.h"

namespace {

const bool kIsPlayed = addPlayer([] { return caldrith::machinePlayer("PX_CaldrithWC", {"big", "dragon"}); });

}  // namespace
