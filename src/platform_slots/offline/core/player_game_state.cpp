/*
 * Turns a stored record into the special games, reels and running win of one player, lets one
 * command change them and writes them out again as a record. The front of m_games is the game
 * being played, and the others wait behind it. A main spin goes through update_by_spin_result,
 * which adds the games it won. A step of a special game has to end a finished game first and call
 * update_by_fever_result after that, since the running win is dropped once no game is left.
 */
#include "platform_slots/offline/core/player_game_state.h"

#include <algorithm>

namespace VyrnSlotGame {
namespace {

Json objectAt(const Json& record, std::string_view key) {
  const Json value = record[key];
  return value.kind() == Json::Object ? value : Json::object();
}

// current_bet is a pair: [3, 200] gives bet_id 3 and line_bet 200, in the order that recordOf
// writes.
LS_SpecialGameState specialGameOf(int id, const Json& record) {
  return {.id = id,
          .bet_id = int(record["current_bet"].at(0).whole()),
          .line_bet = int(record["current_bet"].at(1).whole()),
          .current_line = int(record["current_line"].whole()),
          .current_level = int(record["current_level"].whole()),
          .current_script = objectAt(record, "current_script"),
          .is_item_trigger = record["is_item_trigger"].truth(),
          .item_status = objectAt(record, "item_status")};
}

// this_win and total_win are written as 0 and not read back by specialGameOf; the running win of
// the play is in one_play_win_amount.
Json recordOf(const LS_SpecialGameState& game) {
  return Json::object()
      .set("id", game.id)
      .set("this_win", 0)
      .set("total_win", 0)
      .set("current_bet", toJson(LS_List{game.bet_id, game.line_bet}))
      .set("current_line", game.current_line)
      .set("current_level", game.current_level)
      .set("current_script", game.current_script)
      .set("is_item_trigger", game.is_item_trigger)
      .set("item_status", game.item_status);
}

}  // namespace

LS_PlayerGameState::LS_PlayerGameState(const Json& game_state)
    : extra_info(objectAt(game_state, "extra_info")),
      m_special_game_state(objectAt(game_state, "special_game_state")),
      m_is_fever(game_state["is_fever"].truth()),
      m_league_id(game_state["league_id"].text()),
      m_last_fever_reels(objectAt(game_state, "last_fever_reels")),
      m_last_main_reels(objectAt(game_state, "last_main_reels")),
      m_win_special_symbols(objectAt(game_state, "win_special_symbols")),
      m_game_buffer(objectAt(game_state, "game_buffer")),
      m_one_play_win_amount(game_state["one_play_win_amount"].whole()),
      m_bet_lines(int(game_state["bet_lines"].whole())) {
  // The list sets the order of playing, which the records can't tell as they are kept by id: [12,
  // 7] makes 12 the current game.
  for (const int id : listOf(game_state["current_sg_id"]))
    m_games.push_back(specialGameOf(id, m_special_game_state[std::to_string(id)]));
}

Json LS_PlayerGameState::as_json_dict() const {
  // Starts from the records as stored, so those of games that aren't running stay; the running
  // ones replace theirs.
  Json records = m_special_game_state, ids = Json::list();
  for (const LS_SpecialGameState& game : m_games) {
    records.set(std::to_string(game.id), recordOf(game));
    ids.add(game.id);
  }
  return Json::object()
      .set("special_game_state", records)
      .set("current_sg_id", ids)
      .set("is_fever", m_is_fever)
      .set("league_id", m_league_id)
      .set("last_fever_reels", m_last_fever_reels)
      .set("last_main_reels", m_last_main_reels)
      .set("win_special_symbols", m_win_special_symbols)
      .set("extra_info", extra_info)
      .set("one_play_win_amount", m_one_play_win_amount)
      .set("bet_lines", m_bet_lines)
      .set("game_buffer", m_game_buffer);
}

LS_SpecialGameState* LS_PlayerGameState::get_special_game_state(int sg_id) {
  const auto found = std::ranges::find(m_games, sg_id, &LS_SpecialGameState::id);
  return found == m_games.end() ? nullptr : &*found;
}

void LS_PlayerGameState::win_special_game_state(const LS_List& sg_id_list, int bet_id, int line_bet, int current_line,
                                                const LS_MainGameResult& won_by, bool is_queue) {
  LS_SpecialGameState game{.bet_id = bet_id, .line_bet = line_bet, .current_line = current_line};
  // A game won during another one takes over its item data, which on_next_fever reads from the
  // last game when the play ends. It is copied before the loop, as an insert can move the elements
  // that `previous` points to.
  if (const LS_SpecialGameState* previous = current_special_game_data()) {
    game.is_item_trigger = previous->is_item_trigger;
    game.item_status = previous->item_status;
  }
  for (const int id : sg_id_list) {
    if (!get_special_game_state(id)) {
      game.id = id;
      // Without is_queue each new id goes to the front, so {5, 8} leaves 8 to be played before 5;
      // with it, 5 comes first. An id that stands twice finds its game on the second round and
      // adds no other.
      m_games.insert(is_queue ? m_games.end() : m_games.begin(), game);
      m_last_fever_reels.set(std::to_string(id), won_by.spin_reels());
    }
    const auto script = won_by.special_game_current_script.find(id);
    if (script != won_by.special_game_current_script.end())
      merge(get_special_game_state(id)->current_script, script->second);
  }
}

void LS_PlayerGameState::end_special_game(int sg_id) {
  // as_json_dict starts from these records, so without the null it would write the ended game's
  // old one out again.
  if (std::erase_if(m_games, [=](const LS_SpecialGameState& game) { return game.id == sg_id; }))
    m_special_game_state.set(std::to_string(sg_id), {});
}

void LS_PlayerGameState::update_last_fever_reels(int sg_id, const LS_FeverLevelResult& fever_result) {
  if (fever_result.last_reel.count()) m_last_fever_reels.set(std::to_string(sg_id), fever_result.last_reel);
}

// A spin that wins 300 and a special game returns 300 and keeps it; a step that wins 500 then
// returns 800. When no game is left the kept amount is 0, so the next play starts anew, but the
// caller still gets the full total.
int64_t LS_PlayerGameState::update_by_spin_result(const LS_MainGameResult& spin_result, int bet_id, int bet_value,
                                                  int bet_lines) {
  const int64_t total = m_one_play_win_amount + spin_result.this_win;
  m_bet_lines = bet_lines;
  m_one_play_win_amount = spin_result.is_win_special_game() ? total : 0;
  m_is_fever |= spin_result.is_win_special_game();
  win_special_game_state(spin_result.win_special_game_id_list, bet_id, bet_value, bet_lines, spin_result, false);
  // Asked after the new games are in, so the reels are kept for a spin that leads into a game, and
  // the earlier ones stay otherwise.
  if (is_special_game())
    m_last_main_reels = spin_result.spin_reels();
  else
    m_league_id.clear();
  if (spin_result.has_game_buffer) m_game_buffer.set("assigned", true);
  return total;
}

int64_t LS_PlayerGameState::update_by_fever_result(const LS_FeverLevelResult& fever_result) {
  const int64_t total = m_one_play_win_amount + fever_result.win_amount;
  // Relies on end_special_game having removed a finished game; if it were still in the list, its
  // win would run on into the next spin.
  m_one_play_win_amount = is_special_game() ? total : 0;
  if (!is_special_game() && m_game_buffer["assigned"].truth()) m_game_buffer.set("assigned", false);
  return total;
}

}  // namespace VyrnSlotGame
