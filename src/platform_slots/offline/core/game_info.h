#pragma once

#include <map>

#include "platform_slots/offline/core/tables.h"

namespace VyrnSlotGame {

struct LS_MainGame_enum {
  static constexpr std::string_view LINE = "line", WAYS = "allways";
};

// A game's definition: who it is, its bets, its reels and what they pay. A game derives from it, fills it in its
// constructor and adds the tables of its own features. Nothing changes it afterwards.
struct LS_GameInfo {
  struct Bet {
    int bet_value = 0, unlock_level = 0;
  };

  LS_GameInfo();
  virtual ~LS_GameInfo() = default;
  int64_t pay(int symbol, int count) const { return odds.at(symbol).at(count - 1); }
  void setOdds(int last_symbol, const std::map<int, LS_List>& for_three_to_five);  // the others pay nothing

  std::vector<Bet> bet_list;  // the line bets of all games; a bet id is a place in it
  float bet_exchange_exp_rate = 1;

  std::string game_id, game_name;
  int reel_amount = 0, reel_length = 0;              // drawn, with the hidden rows
  int check_reel_amount = 0, check_reel_length = 0;  // paid
  LS_List total_bet_id;                              // the bets on offer
  std::string_view slot_type, type = "slot";         // "generic" is a game that is paid by max_costs
  int max_lines = 50, max_ways = 0, max_costs = 0;
  int client_version = 0;
  Json extra_info;                                         // for the client
  std::vector<LS_Grid> fake_main_reels, fake_fever_reels;  // what the client's reels turn through

  // Of base_game_rate winning spins, about sub_game_rate are drawn again until they lose.
  int base_game_rate = 0, sub_game_rate = 0;
  std::vector<std::pair<std::string, LS_List>> special_odds;  // special games won, by the number of symbols less one
  LS_Grid odds;                                               // by symbol, then by its number less one
  std::vector<LS_Grid> main_reels, fever_reels;
};

}  // namespace VyrnSlotGame
