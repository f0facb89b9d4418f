#include "games/fish/player/fish_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayerWithOpenDoor("PX_Cadrowin");
  player.deals = {"lose",      "win",    "big",        "level",         "boss",    "bomb",    "laser",
                  "drill",     "hammer", "wheel",      "electric",      "taco",    "crab",    "crystal",
                  "crocodile", "turtle", "firedragon", "thunderdragon", "mermaid", "phoenix", "reddragon"};
  return player;
});

}  // namespace
