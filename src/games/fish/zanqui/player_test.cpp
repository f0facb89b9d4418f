/*
 * Registers an automatic player for this game, made from the common fish player with its own
 * deals, taps and idea of being at rest.
 */
#include "games/fish/player/fish_player.h"

namespace {

// The registration happens while this constant is initialized, so nothing has to call it.
const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayer("PX_BD2Zanqui");
  player.deals = {"lose",  "win",        "big",         "hero",        "electric",    "drill", "poison", "zanqui",
                  "flame", "item_laser", "item_frozen", "item_summon", "item_zanqui", "level", "boss",   "bomb"};
  player.taps.insert(player.taps.begin(), {"Canvas/ItemTutorial", "Canvas/PoisonPanel", "PlayerSlot/Slot"});
  player.answer = [](eng::Driver& d) {
    if (d.sees("PlayerMenu/LaserTips") && d.canTap("PlayerMenu/More")) d.tap("PlayerMenu/More");
  };
  // The common test is captured before it is replaced, so the new one can build on it.
  player.rests = [common = player.rests](eng::Driver& d) {
    return common(d) && !d.sees("PlayerSlot/Slot") && !d.sees("Canvas/ItemTutorial");
  };
  return player;
});

}  // namespace
