#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Nishkel");
  player.deals = {"lose", "win", "big", "musthit", "jackpot", "free", "free_pool", "step_pool", "pool"};
  player.longestSilence = player.longestRound;  // the free games go on without music after a prize
  player.taps.push_back("Offer/Board/Accept");
  player.answer = [isStep = false](eng::Driver& d) mutable {  // the two free games in turn
    if (tapFirst(d, {isStep ? "Choice/Step/Card" : "Choice/Free/Card"})) isStep = !isStep;
  };
  return player;
});

}  // namespace
