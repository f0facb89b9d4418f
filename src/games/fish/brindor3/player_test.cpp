#include <memory>

#include "games/fish/brindor3/forts/fort.h"
#include "games/fish/player/fish_player.h"

namespace {

// The way out is always open here, so it does not tell when a bonus or a king still pays.
bool isPaying() {
  for (const Ref<fish::Fort>& fort : scene::all<fish::Fort>())
    if (fort->isLocalPlayer() && fort->LockStatus()) return true;
  for (const Ref<fish::FishIdentifier>& fish : scene::all<fish::FishIdentifier>())
    if (fish->object().active() && fish->rank == fish::Rank::Boss && !fish->colliders->activeSelf()) return true;
  return scene::find("Effect Pool/freefire") || scene::find("UI Award Pool/ui_FireStorm");
}

const bool kIsPlayed = addPlayer([] {
  constexpr double kQuiet = 6;  // longer than torpedoes wait with their win
  GamePlayer player = fishPlayer("PX_Brindor3");
  player.deals = {"lose",    "win",       "big",      "level",      "boss",         "bomb", "laser",
                  "drill",   "wheel",     "electric", "torpedo",    "flame",        "taco", "crab",
                  "crystal", "crocodile", "turtle",   "firedragon", "thunderdragon"};
  player.rests = [quiet = player.rests, lastPaid = std::make_shared<double>(-kQuiet)](eng::Driver& d) {
    if (isPaying()) *lastPaid = Clock::real();
    return quiet(d) && Clock::real() > *lastPaid + kQuiet;
  };
  return player;
});

}  // namespace
