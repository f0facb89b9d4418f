/*
 * Registers with the test player, during static initialisation, how a round is begun and tapped
 * through; it rests once spin can be tapped and extra cannot.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player{.name = "PX_Mobrel",
                    .deals = {"lose", "win", "big", "fever", "bonus", "fakebonus", "superodds"},
                    .rests = [](eng::Driver& d) { return d.canTap("Bar/Spin") && !d.canTap("Bar/Extra"); },
                    .begin = [](eng::Driver& d) { d.tap("Bar/Spin"); },
                    .taps = {"Bar/Take", "Bar/Start", "Bar/Extra"}};
  return player;
});

}  // namespace
