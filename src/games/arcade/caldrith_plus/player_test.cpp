#include "games/arcade/common/caldrith/player_test.h"

namespace {

const bool kIsPlayed = addPlayer(
    [] { return caldrith::machinePlayer("PX_CaldrithPlus", {"double", "blue", "double_red", "double_dragon"}); });

}  // namespace
