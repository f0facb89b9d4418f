#pragma once

#include "platform_slots/offline/core/fever_level_result.h"
#include "platform_slots/offline/core/main_game_result.h"

namespace VyrnSlotGame {

// A special game that was won and is not over.
struct LS_SpecialGameState {
  int id = 0;
  int bet_id = -1, line_bet = 0, current_line = 0;  // of the spin that won it
  int current_level = 1;                            // the game's calculator moves it on
  Json current_script = Json::object();             // the game's own
  bool is_item_trigger = false;
  Json item_status = Json::object();
};

// Where a player stands in one game. It is made from the stored record for one command and is a copy of it: what a
// command changes counts only once as_json_dict() has been stored.
class LS_PlayerGameState {
 public:
  explicit LS_PlayerGameState(const Json& game_state);
  Json as_json_dict() const;

  bool is_special_game() const { return !m_games.empty(); }
  int current_sg_id() const { return m_games.empty() ? -1 : m_games[0].id; }
  int current_special_game_level() const { return m_games.empty() ? 0 : m_games[0].current_level; }
  int recovery_bet_id() const { return m_games.empty() ? 0 : m_games[0].bet_id; }
  int recovery_bet_lines() const { return m_games.empty() ? 0 : m_games[0].current_line; }
  int64_t one_play_win_amount() const { return m_one_play_win_amount; }
  const Json& last_main_reels() const { return m_last_main_reels; }
  Json get_special_game_last_reels(int sg_id) const { return m_last_fever_reels[std::to_string(sg_id)]; }

  // None where there is no such game. They hold until one is won or ended.
  const LS_SpecialGameState* current_special_game_data() const { return m_games.empty() ? nullptr : &m_games[0]; }
  const LS_SpecialGameState* next_special_game_data() const { return m_games.size() < 2 ? nullptr : &m_games[1]; }
  LS_SpecialGameState* get_special_game_state(int sg_id);

  // Games that are new come before the others, or with is_queue after them; the others get the new script's keys.
  void win_special_game_state(const LS_List& sg_id_list, int bet_id, int line_bet, int current_line,
                              const LS_MainGameResult& won_by, bool is_queue);
  void end_special_game(int sg_id);
  void update_last_fever_reels(int sg_id, const LS_FeverLevelResult&);
  // Both return the win of the whole play so far: the main spin and all special games that came of it.
  int64_t update_by_spin_result(const LS_MainGameResult&, int bet_id, int bet_value, int bet_lines);
  int64_t update_by_fever_result(const LS_FeverLevelResult&);

  Json extra_info;  // the game's own, kept from spin to spin

 private:
  std::vector<LS_SpecialGameState> m_games;  // in the order of playing
  Json m_special_game_state;                 // the records as stored; those of ended games are null
  bool m_is_fever;
  std::string m_league_id;
  Json m_last_fever_reels, m_last_main_reels, m_win_special_symbols, m_game_buffer;
  int64_t m_one_play_win_amount;
  int m_bet_lines;
};

}  // namespace VyrnSlotGame
