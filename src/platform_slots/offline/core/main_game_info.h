#pragma once

#include <optional>

#include "platform_slots/offline/core/game_info.h"

namespace VyrnSlotGame {

struct LS_TotalBet {
  int bet_id = 0, line_bet = 0;
  int64_t total_bet = 0;
  int unlock_level = 0;
  std::optional<int> unlock_vip_level;
  std::optional<int64_t> special_bet;  // the coins from which it is offered
};
Json toJson(const std::vector<LS_TotalBet>&);

// What a game's bets cost and who may place them.
class LS_MainGameInfo {
 public:
  explicit LS_MainGameInfo(const LS_GameInfo&);
  const LS_GameInfo& game() const { return m_game; }
  bool is_ways_game() const { return m_game.slot_type == LS_MainGame_enum::WAYS; }
  int get_bet_lines() const;  // what a line bet is multiplied by
  int bet_id_to_bet_value(int bet_id) const { return m_game.bet_list.at(bet_id).bet_value; }
  int64_t get_game_total_bet(int bet_id) const { return int64_t(bet_id_to_bet_value(bet_id)) * get_bet_lines(); }
  const std::vector<LS_TotalBet>& get_total_bet_list() const { return m_total_bet_list; }  // from the cheapest
  const LS_TotalBet* find(int bet_id) const;                                               // none: not on offer
  bool is_bet_id_illegal(int bet_id, int vip_level, int game_level) const;                 // on offer, but locked

 private:
  const LS_GameInfo& m_game;
  std::vector<LS_TotalBet> m_total_bet_list;
};

// Writes what "start_game" tells of the game and of the bets that this player may choose.
class LS_MainGameInfoTranslator {
 public:
  static constexpr int64_t special_bet_coin_limit = 10'000'000'000;

  explicit LS_MainGameInfoTranslator(const LS_MainGameInfo& info) : m_info(info) {}
  Json get_game_play_info() const;
  // In a special game its bet is on offer and unlocked, whatever it is.
  Json get_game_can_bet_info(int bet_id, int user_level, int user_vip, int bet_costs, bool is_scatter_game,
                             int64_t user_coins) const;

 private:
  std::vector<LS_TotalBet> check_bet_list(int64_t user_coins, int bet_costs) const;
  std::vector<LS_TotalBet> betsWith(int bet_id, int user_level, int user_vip) const;

  const LS_MainGameInfo& m_info;
};

}  // namespace VyrnSlotGame
