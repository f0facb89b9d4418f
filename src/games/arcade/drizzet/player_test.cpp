#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Drizzet", "Panels/Panel 0", "ChipBar/Row/Confirm");
  player.rests = [](eng::Driver& d) { return d.canTap("Panels/Panel 0") && d.canTap("TopBar/InfoBtn"); };
  player.worthJoining = 17;
  player.deals = {"lose", "eagle", "all", "bonus", "free", "free2", "big"};
  return player;
});

}  // namespace
