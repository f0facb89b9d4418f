#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Tiravel");
  player.deals = {"lose", "win", "big", "dinosaur", "free", "again", "jackpot"};
  player.begin = [spin = player.begin](eng::Driver& d) {  // the jackpot is for who bets 75 or more, and can pay it
    for (int taps = 0; taps < 10 && digitsOf(d.read("SlotBar/TotalPlay/Label")) < 75; ++taps, d.run(2.5))
      d.tap("SlotBar/Play/Positive");
    spin(d);
  };
  return player;
});

}  // namespace
