#include "engine/test/driver.h"
#include "games/fish/player/fish_player.h"

namespace {

constexpr const char* kAgree = "Announcement/Agree";

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayerWithOpenDoor("PX_Brindor2");
  player.deals = {"lose", "win",      "big",   "boss",   "wind",  "chain",
                  "bomb", "electric", "drill", "dragon", "flame", "level"};
  player.taps = {kAgree, "PlayerMenu/Shoot/Left"};
  player.answer = [](eng::Driver& d) {
    if (d.sees("FlameMenu/Board")) holdFire(d, 0.4);
  };
  player.rests = [quiet = player.rests](eng::Driver& d) { return !d.canTap(kAgree) && quiet(d); };
  return player;
});

}  // namespace
