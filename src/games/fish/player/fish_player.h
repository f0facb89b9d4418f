#pragma once

#include "games/test/game_player.h"

// Takes the first table, fires one shot at the middle, and rests once nothing of what that brought is on show.
GamePlayer fishPlayer(std::string name);

// The same where the way out is always open, so that it does not tell when a bonus or a king still pays.
GamePlayer fishPlayerWithOpenDoor(std::string name);

std::string ownCredit();                      // the path of the number at the player's own seat
void openMenu(eng::Driver&);                  // the strip at the side
void holdFire(eng::Driver&, double seconds);  // at the middle of the field
