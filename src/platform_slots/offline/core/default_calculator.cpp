/*
 * Runs a spin or a special game's step on the player's state. spin_flow calls spin, which draws a
 * window and has it checked; some winners are then drawn again until one loses. Because checks
 * write into extra_info, each redraw starts from the copy taken before the first spin.
 */
#include "platform_slots/offline/core/default_calculator.h"

namespace VyrnSlotGame {

LS_DefaultCalculator::LS_DefaultCalculator(const LS_GameInfo& game, eng::Random& random,
                                           std::unique_ptr<LS_MainGameChance> chance,
                                           std::unique_ptr<LS_MainGameCheck> check)
    : m_random(random), m_game(game), m_chance(std::move(chance)), m_check(std::move(check)) {}

LS_MainGameResult LS_DefaultCalculator::spin_flow(int bet_value, int bet_lines, LS_PlayerGameState& state,
                                                  int dev_mode) const {
  constexpr int kMostRespins = 100;
  const LS_MainGamePlayInfo play_info{bet_value, bet_lines};
  const Json before = state.extra_info;
  LS_MainGameResult first = spin(play_info, state, dev_mode);
  // In a dev mode, winning a special game without money does not count here, so such a spin is not
  // drawn again.
  const bool isWinner = (dev_mode == 0 && first.is_win_special_game()) || first.this_win > 0 || first.WinJP;
  // With rates of 9800 and 280, draws up to 9520 keep the winner, so about one in 35 goes on.
  if (!isWinner || m_random.range(1, m_game.base_game_rate) <= m_game.base_game_rate - m_game.sub_game_rate)
    return first;

  const Json afterFirst = state.extra_info;
  for (int i = 0; i < kMostRespins; ++i) {
    state.extra_info = before;
    LS_MainGameResult next = spin(play_info, state, dev_mode);
    if (!next.is_win_special_game() && next.this_win == 0) return next;
  }
  // No redraw lost, so the first spin stands and needs the extra_info that belongs to it.
  state.extra_info = afterFirst;
  return first;
}

LS_FeverLevelResult LS_DefaultCalculator::next_fever(const Json& client_action, LS_PlayerGameState& state,
                                                     int dev_mode) const {
  LS_FeverLevelResult result{.sg_id = state.current_sg_id()};
  // Otherwise no step is played and fever_map stays empty, which has_error reports as a refusal.
  if (state.is_special_game() && client_action["client_sg_id"].whole() == result.sg_id)
    fever_game(result, client_action, state, dev_mode);
  return result;
}

LS_MainGameResult LS_DefaultCalculator::spin(const LS_MainGamePlayInfo& play_info, LS_PlayerGameState& state,
                                             int dev_mode) const {
  return drawAndCheck(m_game.main_reels.at(0), play_info, Json::object(), state.extra_info, dev_mode);
}

LS_MainGameResult LS_DefaultCalculator::drawAndCheck(const LS_Grid& strips, const LS_MainGamePlayInfo& play_info,
                                                     Json facts, Json& extra_info, int dev_mode) const {
  LS_MainGameResult result;
  // The facts must be in place before game_check runs, since the check may read them.
  result.temp_special_game_data = std::move(facts);
  LS_MainReelInfo& block = result.get_reel_block_data(0);
  m_chance->get_spin_result(block, strips, m_game.reel_length, dev_mode);
  m_check->game_check({result, block, play_info, extra_info, dev_mode});
  return result;
}

Json LS_DefaultCalculator::freshBoard() const {
  return numbered(m_chance->get_init_reel(m_game.fake_main_reels, m_game.reel_length));
}

Json LS_DefaultCalculator::initialReels(const LS_PlayerGameState& state, const LS_Grid& fake_wheels) const {
  Json block = Json::object(), board = freshBoard();
  // The stored reels replace the fresh board only if block "0" was saved; the winning symbols are
  // added at level 1 alone.
  if (const LS_SpecialGameState* game = state.current_special_game_data()) {
    if (const Json last = state.get_special_game_last_reels(game->id); last.has("0")) board = last["0"];
    if (game->current_level == 1 && game->current_script.has("win_special_symbols"))
      block.set("win_special_symbols", game->current_script["win_special_symbols"]);
  }
  return Json::list().add(block.set("id", 0).set("init_wheels", board).set("fake_wheels", numbered(fake_wheels)));
}

}  // namespace VyrnSlotGame
