#include "platform_slots/offline/bubbles/calculator.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "platform_slots/offline/bubbles/chance.h"
#include "platform_slots/offline/bubbles/check.h"

namespace VyrnSlotGame {

LS_BubbleCalculator::LS_BubbleCalculator(const LS_BubbleGame& game, eng::Random& random)
    : LS_DefaultCalculator(game, random, std::make_unique<LS_BubbleChance>(random),
                           std::make_unique<LS_BubbleCheck>(game, random)),
      m_tables(game) {}

Json LS_BubbleCalculator::get_init_reel_info(const LS_PlayerGameState& state) const {
  return initialReels(state, (state.is_special_game() ? m_tables.fake_fever_reels : m_tables.fake_main_reels)[0]);
}

Json LS_BubbleCalculator::get_extra_info(const LS_PlayerGameState& state) const {
  Json save = Json::object();
  for (int i = 0; i < state.extra_info.count(); ++i) save.set(state.extra_info.key(i), state.extra_info.at(i)["small"]);
  return Json::object().set("save", save);
}

LS_MainGameResult LS_BubbleCalculator::spin(const LS_MainGamePlayInfo& play_info, LS_PlayerGameState& state,
                                            int dev_mode) const {
  return drawAndCheck(m_tables.main_reels.at(m_tables.bet_level(play_info.line_bet)), play_info, {}, state.extra_info,
                      dev_mode);
}

void LS_BubbleCalculator::fever_game(LS_FeverLevelResult& result, const Json&, LS_PlayerGameState& state,
                                     int dev_mode) const {
  LS_SpecialGameState& game = *state.get_special_game_state(result.sg_id);
  if (game.current_level == 1) return setUpFever(result, game);

  LS_MainGameResult spin = drawFeverSpin(game, dev_mode);
  const int again = spin.get_special_game_times(game.id);
  eng::log::write(eng::log::Debug, "FeverID" + std::to_string(game.id));
  eng::log::write(eng::log::Debug,
                  "result.win_special_game_id_list" + std::to_string(spin.win_special_game_id_list.size()));
  if (again) eng::log::write(eng::log::Debug, "re_trigger_times" + std::to_string(again));

  Json& script = game.current_script;
  const int64_t left = script["current_times"].whole() + again - 1, inAll = script["total_times"].whole() + again;
  script.set("current_times", left)
      .set("total_times", inAll)
      .set("fever_win", script["fever_win"].whole() + spin.this_win);
  result.win_amount = spin.this_win;
  result.is_gameover = left == 0;
  result.last_reel = spin.spin_reels();

  LS_FeverMap& map = result.fever_map.emplace(result.is_gameover ? LS_FeverMap::End : LS_FeverMap::Process);
  if (result.is_gameover) {
    hideEnteringBubbles(spin.get_reel_block_data(0));
    map.append(MainBoard, state.last_main_reels().has("0") ? state.last_main_reels()["0"] : freshBoard());
  }
  map.append(SpinsLeft, left).append(SpinsInAll, inAll).append(Wheels, spin.export_ex_wheel_block_result().at(0));
  if (again) map.append(SpinsAgain, again);
}

void LS_BubbleCalculator::setUpFever(LS_FeverLevelResult& result, LS_SpecialGameState& game) const {
  Json& script = game.current_script;
  result.fever_map.emplace(LS_FeverMap::Init)
      .append(SpinsLeft, script["current_times"])
      .append(SpinsInAll, script["total_times"])
      .append(Wheels, numbered(m_tables.fake_fever_reels[0]));

  script.set("feature_info",
             Json::object().set(std::to_string(game.line_bet), Json::parse(R"({"big":[[]],"small":[[]]})")));
  script.set("fly_flag", 0).set("fever_win", 0);
  script.set("super_fever", get_result_by_gate(m_random, m_tables.super_fever_gate[m_tables.bet_level(game.line_bet)]));

  int symbols = 0;
  for (const LS_List& reel : gridOf(script["win_special_symbols"])) symbols += int(std::ranges::count(reel, 1));
  const auto& spans = m_tables.random_spin_times_condition;
  Json targets = Json::list();
  for (const auto [first, last] : spans.contains(symbols) ? spans.at(symbols) : spans.begin()->second)
    targets.add(drawBetween(m_random, first, last));
  script.set("fever_change_gate_target_spin", targets);
  game.current_level = 2;
}

// A draw that the protection refuses leaves no bubbles behind; the last one stands in any case.
LS_MainGameResult LS_BubbleCalculator::drawFeverSpin(LS_SpecialGameState& game, int dev_mode) const {
  constexpr int kDraws = 3;
  Json& script = game.current_script;
  const LS_MainGamePlayInfo play_info{game.line_bet, game.current_line, game.id};
  const int spin_times = int(script["total_times"].whole() - script["current_times"].whole() + 1);
  const bool isSuper = script["super_fever"].truth();
  const bool isTarget = std::ranges::count(listOf(script["fever_change_gate_target_spin"]), spin_times) > 0;
  const Json facts =
      Json::object().set("spin_times", spin_times).set("super_fever", isSuper).set("fever_change_gate", isTarget);

  for (int draw = 1;; ++draw) {
    Json bubbles = script["feature_info"];
    LS_MainGameResult spin =
        drawAndCheck(m_tables.fever_reels.at(m_tables.bet_level(game.line_bet)), play_info, facts, bubbles, dev_mode);
    if (draw == kDraws || isSuper ||
        check_fever_protect(spin.this_win, script["fever_win"].whole(), spin_times, play_info.total_bet())) {
      script.set("feature_info", bubbles);
      return spin;
    }
  }
}

bool LS_BubbleCalculator::check_fever_protect(int64_t this_win, int64_t fever_win, int spin_times,
                                              int64_t total_bet) const {
  const auto rule = m_tables.fever_protect_condition.find(spin_times);
  if (rule == m_tables.fever_protect_condition.end()) return true;
  const auto inBets = [=](int64_t win) { return total_bet ? win / total_bet : 0; };
  const auto& [small_condition, big_condition] = rule->second;
  return inBets(fever_win + this_win) >= small_condition &&
         !(inBets(fever_win) > big_condition[0] && inBets(this_win) > big_condition[1]);
}

// After the last spin they would never be seen.
void LS_BubbleCalculator::hideEnteringBubbles(LS_MainReelInfo& block) const {
  const auto added = block.rot_feature.find(LS_BubbleGame::NewBubbles);
  if (added == block.rot_feature.end()) return;
  for (const char* sort : {"small_new_bubble", "big_new_bubble"}) {
    LS_Grid cells = gridOf(added->second[sort]);
    std::erase_if(cells, [this](const LS_List& cell) { return cell[1] >= m_tables.reel_length - 1; });
    added->second.set(sort, toJson(cells));
  }
}

}  // namespace VyrnSlotGame
