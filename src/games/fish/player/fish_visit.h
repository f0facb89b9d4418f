#pragma once

#include "games/fish/player/fish_player.h"
#include "games/test/game_visit.h"

// A visit to a shooter, for its own tests.
struct FishVisit : GameVisit {
  explicit FishVisit(const std::string& folder) : GameVisit({folder}) {}

  void sitDown(const std::string& name);  // of an entry that has a player's script
  void look(const std::string& name);     // a picture, with PICTURES=1
  std::string message(double limit = 5);  // waits for one
  void confirm(const std::string& text);

  // With automatic fire, through all that comes. Nothing may stay out of its pool or pile up meanwhile, and the
  // credit must be the server's afterwards.
  void fireForTenMinutes();

  // The catch is told when its fish has left the sea. The weapon that it brings must begin and pay all the same.
  void hearLateOf(const std::string& weapon);

 private:
  void answer();

  GamePlayer m_script;
  int m_looks = 0;
};
