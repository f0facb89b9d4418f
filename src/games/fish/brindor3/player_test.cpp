/*
 * Adds a scripted player for this game to the test driver, one who fires, closes the jackpot page
 * if it is open, and fires again.
 */
#include "engine/test/driver.h"
#include "games/fish/player/fish_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayerWithOpenDoor("PX_Brindor3");
  player.deals = {"lose",  "win",     "big",       "level",    "boss",       "bomb",         "laser",
                  "drill", "wheel",   "treasure",  "electric", "torpedo",    "flame",        "taco",
                  "crab",  "crystal", "crocodile", "turtle",   "firedragon", "thunderdragon"};
  const std::string close = "JackpotEvent/Page/Root/Close";  // opened by a full treasure, also while he fires
  player.taps.push_back(close);
  // The old begin is copied into the lambda before the new one replaces it, so it can still be
  // called.
  player.begin = [close, fire = player.begin](eng::Driver& d) {
    fire(d);
    if (!d.canTap(close)) return;
    d.tap(close);
    // Gives the page half a second to go before he fires again.
    d.run(0.5);
    fire(d);
  };
  return player;
});

}  // namespace
