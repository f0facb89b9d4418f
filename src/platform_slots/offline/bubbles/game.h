#pragma once

#include "platform_slots/offline/core/slot_game_system.h"

namespace VyrnSlotGame {

// The bubble slots: five reels of eight rows and a hundred lines. Bubbles rise a row with each spin and make wild what
// they cover; over the highest symbol they burst. The higher the bet, the lower its level, and the more reels carry
// a stack of that symbol.
struct LS_BubbleGame : LS_GameInfo {
  static constexpr int fever_id = 0, m1_symbol_id = 10, kLevels = 6;
  enum RotFeature { Tsunami, NewBubbles };
  enum EndFeature { Explosions = 2 };

  struct Mode {                                         // of the main game, or of the fever game
    LS_Gate bottom_small_bubble;                        // for each reel
    LS_Weighted<LS_List> bottom_big_bubble;             // their reels; a list that begins with 0 brings none
    LS_Weighted<int> fly_small_bubble, fly_big_bubble;  // how many
  };
  struct Span {  // both included
    int first, last;
  };
  struct Protection {                  // in total bets
    int small_condition;               // the fever must have paid so much with this spin
    std::array<int, 2> big_condition;  // above the first, a spin may not pay more than the second
  };

  explicit LS_BubbleGame(const char* id);
  int bet_level(int line_bet) const { return get_bet_level(anemone_gate, line_bet); }

  // The two games differ in these alone.
  LS_List square;  // around a bubble, each way: what a small one splashes, and where no second big one may fly
  bool forces_big_on_first_reel = false;  // in the testers' modes

  LS_List anemone_gate{1000, 500, 100, 50, 10};
  LS_Gate tsunami_feature{1, 1};
  Mode main, fever;
  Span fly_small_rows{1, 8}, fly_big_rows{1, 7};
  std::array<LS_Gate, kLevels> main_fly_bubble_gate{{{1, 75}, {1, 73}, {1, 69}, {1, 68}, {1, 62}, {1, 62}}};
  int fever_fly_bubble_condition = 13;  // the last spin of the first gate
  std::array<LS_Gate, 2> fever_fly_bubble_gate{{{2, 40}, {1, 4}}};
  // By the fever symbols that won it: in each span one spin has the change gate.
  std::map<int, std::vector<Span>> random_spin_times_condition{
      {3, {{1, 3}}}, {4, {{1, 3}, {5, 8}}}, {5, {{1, 3}, {5, 8}, {9, 12}}}};
  LS_Gate fever_change_gate{1, 1};
  std::array<LS_Gate, kLevels> super_fever_gate{{{1, 400}, {1, 372}, {1, 330}, {1, 350}, {1, 330}, {1, 330}}};
  LS_Gate super_fever_fly_bubble_gate{2, 3};
  std::map<int, Protection> fever_protect_condition{
      {4, {5, {30, 20}}}, {5, {10, {30, 20}}}, {6, {20, {30, 20}}}, {7, {30, {30, 20}}}};
};

struct LS_qebSennavar_game : LS_BubbleGame {
  LS_qebSennavar_game() : LS_BubbleGame("Sennavar") {
    square = {1, 0};
    forces_big_on_first_reel = true;
  }
};

struct LS_qebUlvagen_game : LS_BubbleGame {
  LS_qebUlvagen_game() : LS_BubbleGame("Ulvagen") { square = {1, 0, -1}; }
};

LS_GameModule sennavarModule(eng::Random&);
LS_GameModule ulvagenModule(eng::Random&);
LS_GameModule bubbleModule(std::unique_ptr<LS_BubbleGame>, eng::Random&);  // on tables of the caller's

}  // namespace VyrnSlotGame
