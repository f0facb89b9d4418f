/*
 * Registers four scripted players during static initialisation, one for the plain room and one
 * each for Rookie, Normal and Club, with the deals each is to see.
 */
#include "games/fish/player/fish_player.h"

namespace {

GamePlayer playerOf(const char* room, std::vector<std::string> deals) {
  GamePlayer player = fishPlayer(std::string("PX_Brindor2Plus") + room);
  player.deals = std::move(deals);
  player.taps.push_back("Canvas/DragPanel");
  return player;
}

// The && stops at the first addPlayer that returns false, leaving out those after it.
const bool kIsPlayed = addPlayer([] {
  return playerOf("", {"lose", "win", "big", "electric", "frozen", "torpedo", "flame", "level", "boss", "bomb"});
}) && addPlayer([] { return playerOf("_Rookie", {"lose", "win"}); }) &&
                       addPlayer([] { return playerOf("_Normal", {"lose", "torpedo"}); }) &&
                       addPlayer([] { return playerOf("_Club", {"lose", "flame"}); });

}  // namespace
