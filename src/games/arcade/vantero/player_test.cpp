/*
 * Registers a test player while the constant is initialised, with the objects it works and the
 * deals it plays.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_VantroPlus", "Bets/Panels/Panel 0", "Bets/Bar/Start");
  player.isTimed = false;
  player.credit = "Bets/Bar/Credit/Number";
  player.home = "Top/Home";
  player.deals = {"lose", "eagle", "all", "bonus", "free", "free2", "big"};
  return player;
});

}  // namespace
