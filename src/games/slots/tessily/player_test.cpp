#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Tessilys");
  player.deals = {"lose", "win", "big", "wild", "gold3", "gold5", "jackpot", "all", "free", "gold4"};
  player.taps.push_back("Offer 2/Down/Card");
  for (int coin = 0; coin < 18; ++coin) {
    const int place = coin * 7 % 18;
    player.taps.push_back("Column " + std::to_string(place / 3 + 1) + "/Coin " + std::to_string(place % 3 + 1) +
                          "/Body/Gift");
  }
  return player;
});

}  // namespace
