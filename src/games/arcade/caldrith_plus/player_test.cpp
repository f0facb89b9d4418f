/*
 * Adds this machine's player to the shared player test while static variables are initialised.
 */
#include "games/arcade/common/caldrith_machine/player_test.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  return caldrith_machine::machinePlayer(
      "PX_CaldrithPlus", {"double", "blue", "red", "dragon", "double_blue", "double_red", "double_dragon"});
});

}  // namespace
