/*
 * Registers a test player for this table during static initialisation, with two button paths and
 * ten named deals.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Wobblin", "Bets/Sheet/Heroes Red/Field 1", "ChipBar/Row/Confirm");
  player.deals = {"lose", "win", "wukon", "type", "colour", "sting", "cannon", "jp", "lucky", "lostfight"};
  return player;
});

}  // namespace
