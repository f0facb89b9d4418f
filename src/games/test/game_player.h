#pragma once

#include <string>
#include <vector>

#include "engine/test/driver.h"

// How a player plays one game, by what is on the screen only. A game's player_test.cpp adds one for each entry that it
// has in the catalogue, and includes no header of the game:
//
//   const bool kIsPlayed = addPlayer([] {
//     GamePlayer player = slotPlayer("PX_Harbour");
//     player.deals = {"lose", "win", "big", "free"};
//     player.taps.push_back("Choice/Mode 2/Card");
//     return player;
//   });
//
// From it come the game's cases of EveryGame, its round in the tour of all games, its row of `make games`, and what the
// random player knows of it.
struct GamePlayer {
  std::string name;                // as the catalogue has it
  std::vector<std::string> deals;  // a round each, in the words of the backend's `deal`; during the last the line drops

  eng::Callback<bool(eng::Driver&)> rests;  // a round may begin, and the credit on show is final
  eng::Callback<void(eng::Driver&)> begin;  // spin; place a chip and confirm; fire at a fish

  // Twice a second until it rests: the first of `taps` that can be tapped is, and then `answer` is asked, if there is
  // one. That is how a room is chosen, and how the player picks, squeezes and takes.
  std::vector<std::string> taps;
  eng::Callback<void(eng::Driver&)> answer;

  std::string credit = "TopBar/Credit/Number", home = "TopBar/HomeBtn";
  eng::Callback<void(eng::Driver&)> leave;  // in place of one tap on `home`, where it takes more
  int centsPerCredit = 1;                   // of the digits at `credit`
  double longestRound = 600;                // seconds
  double longestSilence = 30;               // seconds of a round without music

  bool isTimed = false;     // rounds come by the clock: after entering, the player lets the running one pass
  double worthJoining = 5;  // who enters while bets are open for more seconds than this must be able to play that round
  eng::Callback<void(eng::Driver&)> lay;  // in a timed game, where bets are confirmed: chips, and no more
  std::string clear;                      // in a timed game, where there is one: the key that takes his chips back
  std::string folder;                     // of its assets and its host; that of the script, unless it names another

  // While the game is unfinished: parts of the names of pictures, sounds and clips that may be missing; "" for all.
  std::vector<std::string> standIns;
};

GamePlayer newerSlotPlayer(std::string name);  // with the lobby's top bar, as the object "TopBar"
GamePlayer slotPlayer(std::string name);       // with either bottom bar
// Rests while `area` takes chips; taps it, and `confirm` if there is one. A round is over when bets are taken again.
GamePlayer tablePlayer(std::string name, std::string area, std::string confirm = "");
GamePlayer lampRingPlayer(std::string name);  // with lamp_ring/table; rests when its board has come in

bool addPlayer(GamePlayer (*make)(), const char* file = __builtin_FILE());
std::vector<GamePlayer> gamePlayers();  // of all games in this program, by name

void playOn(eng::Driver&, const GamePlayer&);                        // its taps and its answer, once
bool tapFirst(eng::Driver&, const std::vector<std::string>& paths);  // that can be tapped; false when none can
int64_t digitsOf(std::string text);                                  // "5,000.25" is 500025; -1 without any
