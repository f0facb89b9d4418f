/*
 * Prices the bets of a game and describes them to the client. The constructor builds the list of
 * bets once, sorted by total cost, and the lookups and the translator work from it. The translator
 * copies that list for a player and adapts the copy: normally by the player's coins, in a special
 * game by the bet that is already running. The order by cost must survive this, because the first
 * and last entries are sent as the lowest and highest bet.
 */
#include "platform_slots/offline/core/main_game_info.h"

#include <algorithm>

namespace VyrnSlotGame {

Json toJson(const std::vector<LS_TotalBet>& bets) {
  Json list = Json::list();
  for (const LS_TotalBet& bet : bets) {
    Json record = Json::object().set("bet_id", bet.bet_id).set("line_bet", bet.line_bet);
    record.set("total_bet", bet.total_bet).set("unlock_level", bet.unlock_level);
    // The two optional fields are written only when set, so the client sees no key rather than a
    // zero.
    if (bet.unlock_vip_level) record.set("unlock_vip_level", *bet.unlock_vip_level);
    if (bet.special_bet) record.set("special_bet", *bet.special_bet);
    list.add(record);
  }
  return list;
}

LS_MainGameInfo::LS_MainGameInfo(const LS_GameInfo& game) : m_game(game) {
  // The fields are filled in order, and bet_id_to_bet_value checks the id with at(). A bad id
  // therefore throws before the unchecked bet_list[id] is reached.
  for (const int id : game.total_bet_id)
    m_total_bet_list.push_back({.bet_id = id,
                                .line_bet = bet_id_to_bet_value(id),
                                .total_bet = get_game_total_bet(id),
                                .unlock_level = game.bet_list[id].unlock_level});
  // Bets of equal cost keep the order in which the game lists them.
  std::ranges::stable_sort(m_total_bet_list, {}, &LS_TotalBet::total_bet);
}

// A bet value of 100 in a line game with 50 lines costs 100 * 50 = 5000. All lines are always
// charged.
int LS_MainGameInfo::get_bet_lines() const {
  if (is_ways_game()) return m_game.max_ways;
  return m_game.type == "generic" ? m_game.max_costs : m_game.max_lines;
}

// The pointer goes into this object's own list, which does not change after construction, so it is
// valid as long as the object stays in place.
const LS_TotalBet* LS_MainGameInfo::find(int bet_id) const {
  const auto found = std::ranges::find(m_total_bet_list, bet_id, &LS_TotalBet::bet_id);
  return found == m_total_bet_list.end() ? nullptr : &*found;
}

// False also for a bet that is not on offer, so a caller that must rule this out has to ask find
// as well. Without a VIP limit the level is compared with itself, which never locks.
bool LS_MainGameInfo::is_bet_id_illegal(int bet_id, int vip_level, int game_level) const {
  const LS_TotalBet* bet = find(bet_id);
  return bet && (game_level < bet->unlock_level || vip_level < bet->unlock_vip_level.value_or(vip_level));
}

Json LS_MainGameInfoTranslator::get_game_play_info() const {
  const LS_GameInfo& game = m_info.game();
  Json play = Json::object().set("odds", numbered(game.odds)), special_odds;
  for (const auto& [name, times] : game.special_odds) special_odds.set(name, toJson(times));
  // Stays out when the game lists no special odds.
  if (special_odds.count()) play.set("special_odds", special_odds);
  if (game.extra_info.kind() != Json::None) play.set("extra_info", game.extra_info);

  if (game.type == "generic") return play.set("max_costs", game.max_costs);
  if (m_info.is_ways_game()) return play.set("max_costs", game.max_ways).set("fixed_costs", 1);
  return play.set("max_lines", game.max_lines).set("fixed_lines", 1);
}

Json LS_MainGameInfoTranslator::get_game_can_bet_info(int bet_id, int user_level, int user_vip, int bet_costs,
                                                      bool is_scatter_game, int64_t user_coins) const {
  // In a special game neither the coins nor bet_costs play a part.
  const auto bets = is_scatter_game ? betsWith(bet_id, user_level, user_vip) : check_bet_list(user_coins, bet_costs);
  // front() and back() below need at least one bet.
  if (bets.empty()) throw eng::Error(m_info.game().game_id + " has no bet to offer");
  return Json::object()
      .set("bet_id_min", bets.front().bet_id)
      .set("bet_value_min", bets.front().line_bet)
      .set("bet_id_max", bets.back().bet_id)
      .set("bet_value_max", bets.back().line_bet)
      .set("bet_info", toJson(bets));
}

std::vector<LS_TotalBet> LS_MainGameInfoTranslator::check_bet_list(int64_t user_coins, int bet_costs) const {
  static const std::map<int, int> special_bet{{4, 0},   {9, 94},  {25, 93}, {40, 91},
                                              {50, 90}, {60, 54}, {88, 31}, {100, 89}};  // its id, by the bet's cost
  const auto special = special_bet.find(bet_costs);
  std::vector<LS_TotalBet> bets;
  for (LS_TotalBet bet : m_info.get_total_bet_list()) {
    // One bet is tied to the game's cost. At a cost of 50 it is id 90, which is left out below
    // 10,000,000,000 coins and is marked with that limit from there on. A cost outside the table
    // leaves the list as it is.
    if (special != special_bet.end() && bet.bet_id == special->second) {
      if (user_coins < special_bet_coin_limit) continue;
      bet.special_bet = special_bet_coin_limit;
    }
    bets.push_back(bet);
  }
  return bets;
}

std::vector<LS_TotalBet> LS_MainGameInfoTranslator::betsWith(int bet_id, int user_level, int user_vip) const {
  // Carries the player's own levels as its limits, so it reads as unlocked for this player.
  const LS_TotalBet running{.bet_id = bet_id,
                            .line_bet = m_info.bet_id_to_bet_value(bet_id),
                            .total_bet = m_info.get_game_total_bet(bet_id),
                            .unlock_level = user_level,
                            .unlock_vip_level = user_vip};
  std::vector<LS_TotalBet> bets = m_info.get_total_bet_list();
  const auto listed = std::ranges::find(bets, bet_id, &LS_TotalBet::bet_id);
  // A bet that is not listed goes in behind those of equal or lower cost, which keeps the order. A
  // listed one is replaced only if the player's level is too low for it.
  if (listed == bets.end())
    bets.insert(std::ranges::upper_bound(bets, running.total_bet, {}, &LS_TotalBet::total_bet), running);
  else if (user_level < listed->unlock_level)
    *listed = running;
  return bets;
}

}  // namespace VyrnSlotGame
