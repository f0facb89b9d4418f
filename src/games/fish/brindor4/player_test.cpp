/*
 * Registers, as the program starts, an automatic player for this game. It takes the common fish
 * player, gives it the deals to go through and two more taps for the egg hunt's windows, and makes
 * its test of being at rest stricter.
 */
#include "engine/scene/scene.h"
#include "games/fish/brindor4/events/egg_panel.h"
#include "games/fish/player/fish_player.h"

namespace {

bool showsJackpot() {
  for (const char* part : {"Notices/Notice_Grand", "Notices/Notice_Major", "Notices/Notice_Minor", "Reward_JP_Grand",
                           "Reward_JP_Major", "Reward_JP_Minor"})
    if (eng::scene::find(std::string("Jackpots/") + part)) return true;
  return false;
}

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayerWithOpenDoor("PX_Cadrowin");
  player.deals = {"lose",    "win",       "big",        "level",         "boss",       "bomb",
                  "laser",   "drill",     "hammer",     "wheel",         "electric",   "taco",
                  "crab",    "crystal",   "crocodile",  "turtle",        "firedragon", "thunderdragon",
                  "mermaid", "phoenix",   "reddragon",  "jackpot",       "xmas",       "god",
                  "tuktuk",  "tuktukwin", "dragonboat", "dragonboatwin", "egg",        "puzzle"};
  player.taps.push_back("Egg Hunt/Collection/Page/Window/Reward");
  player.taps.push_back("Egg Hunt/Reward/Page/DarkScreen");
  // Wraps the common test, which is captured before the assignment replaces it. A shared pointer
  // holds the time, so copies of the function go on with the same one; from -9 the wait of 4 is
  // already over at time 0.
  player.rests = [rests = player.rests, lastEgg = std::make_shared<double>(-9)](eng::Driver& d) {
    constexpr double kClaims = 4;  // a full puzzle, after its last piece has come
    const auto eggs = eng::scene::one<Brindor4::EggEvent::EggEventPanel>();
    if (eggs->hasEggs() || eggs->isShowWin()) *lastEgg = Clock::real();
    return rests(d) && !showsJackpot() && Clock::real() > *lastEgg + kClaims;
  };
  return player;
});

}  // namespace
