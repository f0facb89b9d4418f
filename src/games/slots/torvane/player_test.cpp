/*
 * Registers a scripted player for the game, whose two deals of free games go to Athena first and
 * then to Vines, since each tap swaps the names.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Torvane");
  player.deals = {"lose", "win", "big", "jars", "jars7", "strike", "free", "free", "jackpot"};
  player.answer = [](eng::Driver& d) {  // each lady has free games of her own
    static std::string next = "Athena", other = "Vines";
    if (!d.canTap("Main/Ladies/" + next + "/Touch")) return;
    d.tap("Main/Ladies/" + next + "/Touch");
    next.swap(other);
  };
  return player;
});

}  // namespace
