#include "games/test/game_player.h"

namespace {

GamePlayer roulettePlayer(std::string name) {
  GamePlayer player = tablePlayer(std::move(name), "Spots/Button_17", "ChipBar/Row/Confirm");
  player.worthJoining = 8;
  player.begin = [](eng::Driver& d) {
    for (const char* spot : {"Spots/Button_17", "Spots/Button_120", "Spots/Button_149", "Spots/Button_153"})
      d.tap(spot);
    d.tap("ChipBar/Row/Confirm");
  };
  return player;
}

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = roulettePlayer("PX_Roulette");
  player.deals = {"lose", "zero", "big", "win"};
  return player;
});
const bool kAreMinisPlayed = addPlayer([] { return roulettePlayer("PX_MiniRouletteA"); }) &&
                             addPlayer([] { return roulettePlayer("PX_MiniRouletteB"); });
const bool kAreGrandsPlayed = addPlayer([] { return roulettePlayer("PX_GrandRouletteA"); }) &&
                              addPlayer([] { return roulettePlayer("PX_GrandRouletteB"); });

}  // namespace
