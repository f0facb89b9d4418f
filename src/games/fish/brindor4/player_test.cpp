#include "engine/scene/scene.h"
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
  player.deals = {"lose",      "win",    "big",        "level",         "boss",      "bomb",       "laser",
                  "drill",     "hammer", "wheel",      "electric",      "taco",      "crab",       "crystal",
                  "crocodile", "turtle", "firedragon", "thunderdragon", "mermaid",   "phoenix",    "reddragon",
                  "jackpot",   "xmas",   "god",        "tuktuk",        "tuktukwin", "dragonboat", "dragonboatwin"};
  player.rests = [quiet = player.rests](eng::Driver& d) { return quiet(d) && !showsJackpot(); };
  return player;
});

}  // namespace
