#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_QuorrelSP", "Fields/Field 01", "ChipBar/Row/Confirm");
  player.isTimed = false;
  player.deals = {"lose", "normal", "color", "animal", "bonus", "free12", "allwin", "free", "extra", "level5", "big"};
  // Chips on the board have left the credit on show, and lock the way home.
  player.rests = [](eng::Driver& d) { return d.canTap("Fields/Field 01") && d.canTap("TopBar/HomeBtn"); };
  player.taps = {"ChipBar/Row/Take", "ChipBar/Row/Confirm"};
  return player;
});

}  // namespace
