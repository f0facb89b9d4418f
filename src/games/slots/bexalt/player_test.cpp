#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Bexalt");
  player.deals = {"lose", "win", "big", "hold", "sun", "free", "temple", "templepass"};
  for (const char* floor : {"3", "2", "1"})
    for (const char* piece : {"1", "2", "3", "4"})
      player.taps.push_back(std::string("Floors/Floor ") + floor + "/Pieces/Piece " + piece);
  return player;
});

}  // namespace
