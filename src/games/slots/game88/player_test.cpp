#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("Ulvagen");
  player.deals = {"lose", "win", "big", "bear", "again", "free"};
  player.taps.push_back("ExtraBet/Offer/Board/Close");
  return player;
});

}  // namespace
