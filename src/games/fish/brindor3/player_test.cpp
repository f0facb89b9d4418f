#include "games/fish/player/fish_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayerWithOpenDoor("PX_Brindor3");
  player.deals = {"lose",  "win",     "big",       "level",    "boss",       "bomb",         "laser",
                  "drill", "wheel",   "treasure",  "electric", "torpedo",    "flame",        "taco",
                  "crab",  "crystal", "crocodile", "turtle",   "firedragon", "thunderdragon"};
  player.taps.emplace_back("JackpotEvent/Page/Root/Close");  // opened by a full treasure
  return player;
});

}  // namespace
