#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_RouletteSP", "Spots/Button_8");
  player.begin = [](eng::Driver& d) {
    for (const char* part : {"Spots/Button_8", "Spots/Button_155", "ChipBar/Row/Double", "ChipBar/Row/Confirm"})
      d.tap(part);
  };
  player.rests = [takesBets = player.rests](eng::Driver& d) {
    return takesBets(d) && !d.canTap("ChipBar/Row/Confirm");  // no chip lies
  };
  player.deals = {"lose", "zero", "big", "win"};
  player.taps = {"ChipBar/Row/Take", "ChipBar/Row/Confirm"};
  player.isTimed = false;
  return player;
});

}  // namespace
