#pragma once

#include "platform_slots/offline/core/game_info.h"
#include "platform_slots/offline/core/main_game_result.h"

namespace VyrnSlotGame {

// Finds what a drawn block has won. It keeps nothing: all goes into the spin's result. A game with features overrides
// game_check and puts these steps in its own order.
class LS_MainGameCheck {
 public:
  static constexpr int wild_symbol_id = 1, fever_symbol_id = 2, fever_limit_count = 3;

  struct Spin {  // what is being checked
    LS_MainGameResult& result;
    LS_MainReelInfo& block;
    const LS_MainGamePlayInfo& play_info;
    Json& extra_info;  // the game's own, kept from spin to spin
    int dev_mode = 0;
  };

  explicit LS_MainGameCheck(const LS_GameInfo& game) : m_game(game) {}
  virtual ~LS_MainGameCheck() = default;
  virtual void game_check(const Spin&) const;
  virtual void main_win_check(const Spin&, const LS_Grid& check_reel, bool is_two_way) const = 0;

  LS_Grid get_check_reel(const LS_MainReelInfo&) const;  // the window that is paid
  // With is_pass_line the fever symbols must stand on every reel from the first.
  void special_symbol_check(const Spin&, const LS_Grid& check_reel, int special_game_id, bool is_pass_line) const;
  void pre_win_check(LS_MainReelInfo&, const LS_Grid& check_reel, bool is_pass_line) const;

 protected:
  void set_win_special_symbol_info(const Spin&, int special_game_id, const LS_Grid& symbol_pos, int win_times,
                                   Json current_script) const;

  const LS_GameInfo& m_game;
};

// Pays the bet lines of the common set for the game's window.
class LS_MainGameCheckLine : public LS_MainGameCheck {
 public:
  using LS_MainGameCheck::LS_MainGameCheck;
  void main_win_check(const Spin&, const LS_Grid& check_reel, bool is_two_way) const override;

 private:
  int64_t check_line_win(const Spin&, const LS_Grid& check_reel, int line_id, const LS_List& line_data,
                         bool is_from_left) const;
};

// Pays each symbol of the first reel for every way that it has across neighbouring reels.
class LS_MainGameCheckWays : public LS_MainGameCheck {
 public:
  using LS_MainGameCheck::LS_MainGameCheck;
  void main_win_check(const Spin&, const LS_Grid& check_reel, bool is_two_way) const override;

 protected:
  // wild_multiple: how often the wild in each cell counts; 0 where there is none. Returns the reels of the longest win.
  int check_ways(const Spin&, const LS_Grid& check_reel, const LS_Grid& wild_multiple, bool is_two_way) const;

 private:
  int check_way_win(const Spin&, const LS_Grid& check_reel, const LS_Grid& wild_multiple, int line_id,
                    int check_symbol_id, bool is_from_left) const;
};

}  // namespace VyrnSlotGame
