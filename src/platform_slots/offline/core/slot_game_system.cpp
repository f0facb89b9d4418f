/*
 * Answers the three commands of a game from the record in m_gameDAO. The two that play share a
 * path: test the request, build an LS_PlayerGameState, let the calculator play on it, add a
 * jackpot's award, store the state and put the reply together. The state is a local copy, so a
 * return before set_game_status drops what was changed in it. A spin that wins a special game
 * blocks further spins until next_fever has ended the last one, and start_game picks up a running
 * game where it stands.
 */
#include "platform_slots/offline/core/slot_game_system.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "platform_slots/offline/core/game_status_code.h"

namespace VyrnSlotGame {
namespace {

using Status = LS_GameStatusCode;

void trace(std::string line, const Json& of = {}) {
  eng::log::write(eng::log::Debug, of.kind() == Json::None ? line : line += of.write());
}

// What is no number, or none of 32 bits, is one that no game knows.
int numberIn(const Json& cmd_data, std::string_view key) {
  try {
    const int64_t number = cmd_data[key].whole();
    // The cast cuts to 32 bits, and the comparison finds out when that changed the number:
    // 4294967297 would become 1, a bet id that may exist, so INT32_MIN is returned.
    return number == int(number) ? int(number) : INT32_MIN;
  } catch (const eng::Error&) {
    return INT32_MIN;
  }
}

std::string storedName(const LS_GameModule& module) { return "VyrnSlotLocalServer_" + module.game_info->game_id; }

}  // namespace

// The handlers hold `this`, and the calculator and jackpots are held by reference, so those two
// must outlive this object, and it has to stay where it was made.
LS_SlotGameSystem::LS_SlotGameSystem(std::string cmdID, LS_Store& store, const std::string& name,
                                     const LS_GameInfo& game, const LS_DefaultCalculator& calculator,
                                     LS_JackpotSystem& jackpots)
    : Vyrn_BaseLocalServerSystem(std::move(cmdID)),
      m_gameDAO(store, name, game.game_id),
      m_player(store, name),
      m_info(game),
      m_calculator(calculator),
      m_jackpots(jackpots) {
  registerCmd("start_game", {this, &LS_SlotGameSystem::on_start_game});
  registerCmd("spin", {this, &LS_SlotGameSystem::on_spin});
  registerCmd("next_fever", {this, &LS_SlotGameSystem::on_next_fever});
}

Json LS_SlotGameSystem::on_start_game(const Json& cmd_data) {
  trace("start_game");
  if (!isServed(cmd_data)) return Status::STATUS_CODE_ERR_DATA_FIELD.reply();
  const LS_PlayerGameState state = this->state();
  const bool isRunning = state.is_special_game();
  // A running game goes on with the bet and lines of the spin that won it, whatever bet the
  // request names.
  const int bet_id = isRunning ? state.recovery_bet_id() : numberIn(cmd_data, "bet_id");
  const int lines = isRunning ? state.recovery_bet_lines() : maxLinesOrWays();
  const int level = state.current_special_game_level();

  Json game_state = Json::object();
  game_state.set("current_script", isRunning ? m_calculator.get_free_recovery(state) : Json::object());
  // 0 means no game and 1 a game on its first level, and both are told as they are; a higher
  // level, such as 3, is told as Recovery.
  game_state.set("current_sg_id", state.current_sg_id()).set("sg_state", level <= 1 ? level : LS_FeverMap::Recovery);
  game_state.set("current_bet_id", bet_id).set(linesKey(), lines);

  Json user_info = Json::object().set("coin", m_player.coin).set("game_level", m_player.game_level);
  user_info.set("exp", m_player.exp).set("vip_level", m_player.vip_level);

  Json data = Json::object().set("wheel_blocks", m_calculator.get_init_reel_info(state));
  data.set("auto_spin_info", Json::object()).set("game_state", game_state);
  data.set("total_win_amount", state.one_play_win_amount());
  data.set("social_data", Json::object().set("league_hint_enable", false).set("user_info", user_info));

  const LS_MainGameInfoTranslator translator(m_info);
  merge(data, translator.get_game_play_info());
  // The play info may have brought an extra_info that a plain set would replace, so the
  // calculator's is merged into it and wins where names meet.
  Json extra_info = data.has("extra_info") ? data["extra_info"] : Json::object();
  data.set("extra_info", merge(extra_info, m_calculator.get_extra_info(state)));
  merge(data, translator.get_game_can_bet_info(bet_id, m_player.game_level, m_player.vip_level, lines, isRunning,
                                               m_player.coin));
  // The state hasn't changed, but LS_GameDAO doesn't store its record when it is made; this puts
  // it into the store.
  m_gameDAO.set_game_status(state.as_json_dict());
  trace("ret", data);
  return Status::STATUS_CODE_OK.reply(data);
}

Json LS_SlotGameSystem::on_spin(const Json& cmd_data) {
  trace("on_spin", cmd_data);
  const int bet_id = numberIn(cmd_data, "bet_id"), lines = numberIn(cmd_data, "bet_lines_or_ways");
  // The client can't choose fewer lines or ways: a number other than the game's maximum is
  // refused.
  if (!isServed(cmd_data) || lines != maxLinesOrWays()) return Status::STATUS_CODE_ERR_DATA_FIELD.reply();
  const LS_TotalBet* bet = m_info.find(bet_id);
  if (!bet || m_info.is_bet_id_illegal(bet_id, m_player.vip_level, m_player.game_level))
    return Status::STATUS_CODE_ERR_LEVEL_AND_BET_NOT_ENOUGH.reply();
  LS_PlayerGameState state = this->state();
  if (state.is_special_game()) return Status::STATUS_CODE_ERR_MAINGAME_STATE_EXCEPTION.reply();

  LS_MainGameResult result = m_calculator.spin_flow(bet->line_bet, lines, state, numberIn(cmd_data, "dev_mode"));
  m_jackpots.pools.add_jackpot_pool(bet->total_bet);
  // No coins are taken here, the balance is just compared: with 10000 coins and a total bet of
  // 20000, a jackpot that was drawn isn't paid.
  if (result.WinJP && m_player.coin >= bet->total_bet) {
    if (const auto jackpot = payJackpot(*result.WinJP, bet->line_bet)) {
      // Added before update_by_spin_result, so that the total, the stored amount and the win type
      // include the award.
      result.this_win += jackpot->award;
      m_calculator.update_spin_result(result, *jackpot);
    }
  }
  const int64_t total = state.update_by_spin_result(result, bet_id, bet->line_bet, lines);
  m_gameDAO.set_game_status(state.as_json_dict());

  Json game_state = Json::object().set("sg_state", state.current_special_game_level());
  game_state.set("current_bet_id", bet_id).set("current_script", Json::object());
  if (state.is_special_game()) game_state.set("current_sg_id", state.current_sg_id());
  game_state.set(linesKey(), lines);

  Json data = Json::object().set("wheel_blocks", result.export_ex_wheel_block_result()).set("game_state", game_state);
  data.set("total_win_amount", total).set("this_win_amount", result.this_win);
  data.set("win_type", get_win_type(bet->total_bet, result.this_win));
  if (result.extra_data.count()) data.set("extra_info", result.extra_data);
  // A play that goes on into a special game reports 0 here; on_next_fever reports the whole sum
  // when the last game is over.
  data.set("social_data", Json::object().set("single_win", result.is_win_special_game() ? 0 : total));
  trace("[on_spin]ret", data);
  trace(std::string(126, '='));
  return Status::STATUS_CODE_OK.reply(data);
}

Json LS_SlotGameSystem::on_next_fever(const Json& cmd_data) {
  trace("on_next_fever", cmd_data);
  // A game_id that is there but null counts as an expired token; one that is absent goes on to the
  // test below.
  if (cmd_data.has("game_id") && cmd_data["game_id"].kind() == Json::None)
    return Status::STATUS_CODE_ERR_TOKEN_EXPIRED.reply();
  if (!isServed(cmd_data)) return Status::STATUS_CODE_ERR_DATA_FIELD.reply();
  trace("[on_next_fever]user_state_doc", m_gameDAO.get_game_status());
  LS_PlayerGameState state = this->state();
  Json client_action = cmd_data["data"].kind() == Json::Object ? cmd_data["data"] : Json::object();
  // Set after the client's own data, so it replaces a client_sg_id in there.
  client_action.set("client_sg_id", numberIn(cmd_data, "sg_id"));
  LS_FeverLevelResult level = m_calculator.next_fever(client_action, state, numberIn(cmd_data, "dev_mode"));
  if (level.has_error()) return Status::STATUS_CODE_ERR_FEVERGAME_STATE_EXCEPTION.reply();

  // A copy, since end_special_game erases the element, and its bet and item data are needed after
  // that.
  const LS_SpecialGameState game = *state.current_special_game_data();
  if (game.current_script.has("WinJP")) {
    if (const auto jackpot = payJackpot(int(game.current_script["WinJP"].whole()), game.line_bet)) {
      level.win_amount += jackpot->award;
      m_calculator.update_fever_result(level, *jackpot);
    }
  }
  state.update_last_fever_reels(game.id, level);
  // The order counts: update_by_fever_result and the reply below look at whether a game is left,
  // so a finished one has to go first.
  if (level.is_gameover) state.end_special_game(game.id);
  const int64_t total = state.update_by_fever_result(level);
  m_gameDAO.set_game_status(state.as_json_dict());

  Json data = Json::object().set("sg_id", level.sg_id), social = Json::object().set("league_hint_enable", false);
  merge(data, level.fever_map->exported());
  if (!state.is_special_game()) {
    // With a multiple of 3 and a total of 800, single_win and item_bonus_total_win are 2400, while
    // total_win_amount stays 800.
    const int64_t single_win = game.is_item_trigger ? game.item_status["item_multiple"].whole() * total : total;
    if (game.is_item_trigger)
      data.set("item_bonus_total_win", single_win).set("init_total_bet_list", toJson(m_info.get_total_bet_list()));
    social.set("single_win", single_win);
  }
  // The amount scales the bet that the win is measured by: at 2, a total bet of 1000 and a win of
  // 10000 make 5 bets, which is type 3 rather than 4.
  const int64_t amount = game.item_status.has("amount") ? game.item_status["amount"].whole() : 1;
  data.set("total_win_amount", total).set("this_win_amount", level.win_amount);
  data.set("win_type", get_win_type(amount * m_info.get_game_total_bet(game.bet_id), level.win_amount));
  data.set("social_data", social);
  trace("[on_next_fever]ret", data);
  return Status::STATUS_CODE_OK.reply(data);
}

// Without an award there is no value, and both callers then leave the win as it was.
std::optional<LS_JackpotWin> LS_SlotGameSystem::payJackpot(int jp_level_no, int line_bet) {
  const auto award = m_jackpots.get_qeb_ingame_jackpot_award(jp_level_no, line_bet);
  return award ? std::optional(LS_JackpotWin{jp_level_no, *award}) : std::nullopt;
}

int LS_SlotGameSystem::get_win_type(int64_t bet, int64_t win) {
  constexpr int64_t kBetsFrom[] = {0, 1, 5, 10, 25, 50};  // normal, light, small, big, mega, super
  // This also keeps a bet of 0 out of the division.
  if (bet == 0 || win == 0) return 0;
  // The place of the first limit above the win in whole bets is the type: 999 on a bet of 1000 is
  // 0 bets and type 1, 12 bets are type 4, and 50 go past the end to 6.
  return int(std::ranges::upper_bound(kBetsFrom, win / bet) - kBetsFrom);
}

// Members are made in the order of their declaration, which matters here: jackpot and game are
// built from `module`, and game keeps a reference to jackpot. `played` has been moved from, so the
// names come from `module`.
LS_OfflineSlot::LS_OfflineSlot(LS_GameModule played, LS_Store& store)
    : module(std::move(played)),
      jackpot("jackpot", store, storedName(module), module.jackpot_handler),
      game("game", store, storedName(module), *module.game_info, *module.calculator, jackpot) {}

}  // namespace VyrnSlotGame
