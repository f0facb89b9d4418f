#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Tiravel");
  player.deals = {"lose", "win", "big", "dinosaur", "free", "again", "jackpot"};
  player.begin = [spin = player.begin](eng::Driver& d) {  // the jackpot is for who bets 75 or more
    const auto bet = [&d] { return digitsOf(d.read("SlotBar/TotalPlay/Label")); };
    const bool isRaised = bet() < 75;
    for (; bet() < 75; d.run(0.1)) d.tap("SlotBar/Play/Positive");
    if (isRaised) d.run(2.5);  // it is cheered
    spin(d);
  };
  return player;
});

}  // namespace
