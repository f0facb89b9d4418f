/*
 * Registers an automatic player for this slot, with the deals it goes through and a tap for each
 * place of the four hunt scenes, numbered from 1.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Salvenor");
  player.deals = {"lose", "win", "big", "bomb", "bonus", "duel", "jackpot"};
  const std::pair<const char*, int> places[] = {
      {"Maps/Map ", 5}, {"Forts/Fort ", 5}, {"Landings/Nest ", 4}, {"Duel/Weapon ", 3}};
  for (const auto& [place, count] : places)
    for (int i = 1; i <= count; ++i) player.taps.push_back("Hunt/" + (place + std::to_string(i)));
  return player;
});

}  // namespace
