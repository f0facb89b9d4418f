#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Tiravel");
  player.deals = {"lose", "win", "big", "dinosaur", "free", "again", "jackpot"};
  player.begin = [spin = player.begin](eng::Driver& d) {  // the jackpot is for who bets 75 or more
    for (; digitsOf(d.read("SlotBar/TotalPlay/Label")) < 75; d.run(0.1)) d.tap("SlotBar/Play/Positive");
    spin(d);
  };
  return player;
});

}  // namespace
