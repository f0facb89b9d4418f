#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_DrizzetSP", "Panels/Panel 0", "ChipBar/Row/Confirm");
  player.isTimed = false;
  player.rests = [](eng::Driver& d) { return d.canTap("Panels/Panel 0") && d.canTap("TopBar/HomeBtn"); };
  player.deals = {"lose", "eagle", "all", "bonus", "free", "free2", "big"};
  player.taps = {"ChipBar/Row/Take"};
  return player;
});

}  // namespace
