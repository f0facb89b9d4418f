#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player{
      .name = "PX_Quibb9", .deals = {"lose", "natural", "three", "straight", "big", "win"}, .isTimed = true};
  player.rests = [](eng::Driver& d) { return d.canTap("Bar/Bet") && d.canTap("TopBar/HomeBtn"); };
  player.begin = [](eng::Driver& d) { d.tap("Bar/Bet"); };
  player.taps = {"Question/Yes", "Bar/Call", "Bar/Fold"};
  player.answer = [](eng::Driver& d) {
    if (d.sees("Hint")) d.tap("View/Chips/Chip 2");
  };
  return player;
});

}  // namespace
