#include <benchmark/benchmark.h>

#include "platform_slots/offline/bubbles/game.h"
#include "platform_slots/offline/tessily/game.h"

// Whole commands, with their replies and the stored state. "return" is what comes back of 100 in all special games but
// without the jackpot game, whose pools are fed beside the bet.
namespace VyrnSlotGame {
namespace {

void offlineSpins(benchmark::State& state, LS_GameModule (*moduleOf)(eng::Random&), int bet_id) {
  eng::Random random(1);
  LS_Store store;
  LS_OfflineSlot slot(moduleOf(random), store);
  Json request = Json::object().set("game_id", slot.module.game_info->game_id);
  request.set("bet_id", bet_id).set("bet_lines_or_ways", slot.game.bets().get_bet_lines());
  int64_t won = 0;
  for (auto _ : state) {
    const Json spin = slot.game.on_spin(request)["data"];
    won += spin["this_win_amount"].whole();
    if (!spin["game_state"].has("current_sg_id")) continue;
    for (int game, pick = 0; (game = slot.game.state().current_sg_id()) >= 0; pick = (pick + 1) % 18) {
      const Json action = Json::object().set("1", pick).set("4", 0);
      const Json step = slot.game.on_next_fever(Json(request).set("sg_id", game).set("data", action))["data"];
      if (game != LS_qebTessilys_game::JackpotGameID) won += step["this_win_amount"].whole();
    }
  }
  const auto spins = double(state.iterations());
  state.counters["spins"] = {spins, benchmark::Counter::kIsRate};
  state.counters["return"] = 100 * double(won) / (spins * double(slot.game.bets().get_game_total_bet(bet_id)));
}

constexpr int kOfflineSpins = 200'000;  // from one seed, so that the return is the same figure in every run
BENCHMARK_CAPTURE(offlineSpins, tessily_10, tessilyModule, 1)->Iterations(kOfflineSpins);
BENCHMARK_CAPTURE(offlineSpins, tessily_1000, tessilyModule, 6)->Iterations(kOfflineSpins);
BENCHMARK_CAPTURE(offlineSpins, sennavar_5, sennavarModule, 0)->Iterations(kOfflineSpins);
BENCHMARK_CAPTURE(offlineSpins, sennavar_1000, sennavarModule, 6)->Iterations(kOfflineSpins);
BENCHMARK_CAPTURE(offlineSpins, ulvagen_5, ulvagenModule, 0)->Iterations(kOfflineSpins);
BENCHMARK_CAPTURE(offlineSpins, ulvagen_1000, ulvagenModule, 6)->Iterations(kOfflineSpins);

}  // namespace
}  // namespace VyrnSlotGame
