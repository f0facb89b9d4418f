#pragma once

#include <map>
#include <optional>

#include "platform_slots/offline/core/tables.h"

namespace VyrnSlotGame {

// The bet of the spin that is being checked.
struct LS_MainGamePlayInfo {
  int line_bet = 0, bet_lines = 0;
  int special_game = -1;  // the id of the one that the spin belongs to

  int64_t total_bet() const { return int64_t(line_bet) * bet_lines; }
  bool is_special_game() const { return special_game != -1; }
};

// One block of reels after a spin: its symbols, its features and its wins. Positions are grids of the checked window,
// with 1 where a symbol takes part.
struct LS_MainReelInfo {
  enum BingoType { Lines, Ways };
  struct Bingo {
    int line_id, symbol_id;  // line -1: the special symbols
    LS_Grid pos;
  };

  void set_bingo_line(int line_id, int symbol_id, const LS_List& line_info, int symbol_count, int check_reel_length,
                      bool is_from_left);

  LS_Grid reel_data;
  std::map<int, LS_Grid> special_symbol_pos;     // by the special game that they won
  std::map<int, Json> rot_feature, end_feature;  // shown while the reels turn, and when they have stopped
  LS_List pre_win;                               // 1: this reel turns for longer
  std::vector<Bingo> bingo;
  BingoType bingo_type = Lines;
};

// All that one spin brought. The chance draws its blocks, the check adds the wins, the game system tells and keeps it.
class LS_MainGameResult {
 public:
  explicit LS_MainGameResult(LS_List block_id_list = {0});
  LS_MainReelInfo& get_reel_block_data(int block_id) { return m_reel_block_data.at(block_id); }

  void set_win_special_game(int sg_id, int win_times);
  int get_special_game_times(int sg_id) const;  // 0: it was not won
  bool is_win_special_game() const { return !win_special_game_id_list.empty(); }
  void update_special_game_current_script(int sg_id, const Json& current_script);

  Json export_ex_wheel_block_result() const;  // the reply's "wheel_blocks"
  Json spin_reels() const;                    // {"0": reels}, as the player's state keeps them

  int64_t this_win = 0;
  LS_List win_special_game_id_list;  // in the order they were won; one may stand twice
  std::map<int, Json> special_game_current_script;
  std::optional<int> WinJP;                      // the jackpot that was won
  Json temp_special_game_data = Json::object();  // what a game's calculator and its check tell each other
  Json extra_data = Json::object();              // the reply's "extra_info"
  bool has_game_buffer = false;

 private:
  LS_List m_block_id_list;
  std::map<int, LS_MainReelInfo> m_reel_block_data;
  std::map<int, int> m_win_special_game;
};

}  // namespace VyrnSlotGame
