#include <algorithm>
#include <memory>
#include <optional>

#include "backend/platform_slots/platform_host.h"
#include "platform_slots/offline/bubbles/bubbles.h"
#include "platform_slots/offline/bubbles/calculator.h"

namespace backend::sennavar {
namespace {

using namespace VyrnSlotGame;
using backend::Json;

constexpr int noWinKey = 103;  // the testers' panel sends it with every free spin

// The offline server's tables are for trying scenes: they pay back a quarter, and a free game comes once in five
// thousand spins. Here bubbles fly more often, and the first three reels have three fever symbols each.
std::unique_ptr<LS_BubbleGame> tablesForPlayers() {
  auto game = std::make_unique<LS_qebSennavar_game>();
  game->main_fly_bubble_gate.fill({1, 12});
  const LS_Grid morePlaces{{95, 135}, {95, 125}, {10, 80}};
  for (LS_Grid& strips : game->main_reels) {
    for (size_t reel = 0; reel < morePlaces.size(); ++reel) {
      for (const int place : morePlaces[reel]) strips[reel][place] = LS_MainGameCheck::fever_symbol_id;
    }
  }
  return game;
}

// One player's game, with the bubbles of each bet and a free game that is not over.
struct Machine {
  eng::Random random{0};
  LS_Store store;
  LS_OfflineSlot slot{bubbleModule(tablesForPlayers(), random), store};
  int lastLineBet = 0;
};

// The offline server plays. It counts bets by id and knows no money; the lobby counts them by value, and wants the
// balance, each line's win, and a free game's bubbles when it comes back.
class Host : public PlatformHost {
 public:
  explicit Host(Seat& seat) : PlatformHost(seat), m_machine(seat.kept<Machine>()), m_game(m_machine.slot.game) {
    m_machine.random = eng::Random(roll(seat.chance(), INT32_MAX));
  }

  bool rests() const override { return !m_game.state().is_special_game(); }

  std::optional<Frame> nextRequest() override {
    if (!rests()) return requestOf(NextFever, {{"sg_id", LS_BubbleGame::fever_id}});
    return requestOf(SpinReels, {{"bet_value", bets().front().line_bet}, {"bet_lines_or_ways", lines()}});
  }

 private:
  const std::vector<LS_TotalBet>& bets() const { return m_game.bets().get_total_bet_list(); }
  int lines() const { return m_game.bets().get_bet_lines(); }
  const LS_DefaultCalculator& calculator() const { return *m_machine.slot.module.calculator; }

  const LS_TotalBet* betWorth(int64_t lineBet) const {
    const auto found = std::ranges::find(bets(), lineBet, &LS_TotalBet::line_bet);
    return found == bets().end() ? nullptr : &*found;
  }

  static Json dataOf(const eng::Json& reply) {
    if (!reply.has("data")) throw Refused({int(reply["result"]["id"].whole()), reply["result"]["msg"].text()});
    return Json::parse(reply["data"].write());
  }

  Json startGame(const Json& request) override {
    const LS_TotalBet* bet = betWorth(request.value("bet_id", 0));
    if (!bet) bet = betWorth(m_machine.lastLineBet);
    if (!bet) bet = &bets().front();
    Json data = dataOf(m_game.on_start_game(eng::Json::parse(request.dump()).set("bet_id", bet->bet_id)));

    for (const char* key : {"bet_id_min", "bet_value_min", "bet_id_max", "bet_value_max", "bet_info"}) data.erase(key);
    for (const LS_TotalBet& offered : bets()) data["bet_list"].push_back(offered.line_bet);
    data["social_data"]["user_info"]["coin"] = m_seat.purse().credit();
    tellBetByValue(data["game_state"]);
    if (data["game_state"]["sg_state"] == LS_FeverMap::Recovery) data["game_state"]["current_script"] = freeGameSoFar();
    return data;
  }

  Json spin(const Json& request) override {
    const LS_TotalBet* bet = betWorth(request.value("bet_value", int64_t(0)));
    if (!bet) throw Refused(Status::STATUS_CODE_ERR_LEVEL_AND_BET_NOT_ENOUGH);
    if (rests()) mustAfford(bet->total_bet);
    const bool isDealt = rests() && !m_seat.wish.empty() && request.value("dev_mode", 0) == 0;
    if (isDealt) {
      steer([&](LS_PlayerGameState& state) {
        return isWished(calculator().spin_flow(bet->line_bet, lines(), state, 0), bet->total_bet);
      });
    }
    Json data = dataOf(m_game.on_spin(eng::Json::parse(request.dump()).set("bet_id", bet->bet_id)));
    if (isDealt && m_seat.wish != "again") m_seat.wish.clear();

    book(bet->total_bet, data["this_win_amount"]);
    m_machine.lastLineBet = bet->line_bet;
    tellBetByValue(data["game_state"]);
    translate(data["wheel_blocks"][0]);
    return data;
  }

  Json nextFever(const Json& request) override {
    const bool spins = m_game.state().current_special_game_level() > 1;
    const bool winsNothing = request.value("dev_mode", 0) == noWinKey, winsAgain = m_seat.wish == "again";
    eng::Json asked = eng::Json::parse(request.dump());
    if (spins && (winsNothing || winsAgain)) {
      asked.set("dev_mode", 0);
      steer([&](LS_PlayerGameState& state) {
        const LS_FeverLevelResult step = calculator().next_fever({}, state, 0);
        const bool isAgain = step.fever_map->get(LS_BubbleCalculator::SpinsAgain).truth();
        return winsAgain ? isAgain : !isAgain && step.win_amount == 0;
      });
    }
    Json data = dataOf(m_game.on_next_fever(asked));
    if (!spins) return data;
    if (winsAgain) m_seat.wish.clear();
    book(0, data["this_win_amount"]);
    translate(data["sg_map"][std::to_string(LS_BubbleCalculator::Wheels)]);
    return data;
  }

  Json jackpots() override { return dataOf(m_machine.slot.jackpot.on_get_jp_info()); }

  // Tries on copies of the state, and leaves the chance as it was before the try that fitted. With many bubbles on the
  // reels some results can't be had: then the next one is as it comes. Nothing is as easy to have as a loss.
  template <class Fits>
  void steer(Fits fits) {
    const LS_PlayerGameState now = m_game.state();
    for (int tries = m_seat.wish == "lose" ? 1'000 : 100'000; tries > 0; --tries) {
      const eng::Random before = m_machine.random;
      LS_PlayerGameState state = now;
      if (!fits(state)) continue;
      m_machine.random = before;
      return;
    }
  }

  bool isWished(LS_MainGameResult result, int64_t bet) const {
    const std::string& wish = m_seat.wish;
    if (result.is_win_special_game()) return wish == "free" || wish == "again";
    const LS_MainReelInfo& block = result.get_reel_block_data(0);
    if (wish == "bubbles")
      return block.end_feature.contains(LS_BubbleGame::Explosions) &&
             block.rot_feature.contains(LS_BubbleGame::NewBubbles) && result.this_win < 10 * bet;
    if (wish == "big") return result.this_win >= 10 * bet && result.this_win < 25 * bet;
    if (wish == "win") return block.rot_feature.empty() && result.this_win >= bet && result.this_win < 10 * bet;
    return wish == "lose" && block.rot_feature.empty() && result.this_win == 0;
  }

  void tellBetByValue(Json& gameState) const {
    gameState["current_bet"] = m_game.bets().bet_id_to_bet_value(gameState["current_bet_id"]);
    gameState.erase("current_bet_id");
  }

  void translate(Json& block) const {
    tellLineWins(block);
    // The offline server counts the rows of burst hearts in the window; the client counts all rows from the hidden one.
    if (!block.contains(Json::json_pointer("/feature_wheels/end_feature_map"))) return;
    for (Json& heart : block["feature_wheels"]["end_feature_map"][0]["value"]["symbol_explosion"])
      heart[1] = heart[1].get<int>() + 1;
  }

  void tellLineWins(Json& block) const {
    if (!block.contains("bingo")) return;
    for (Json& line : block["bingo"]) {
      const auto symbols = std::ranges::count_if(line["pos"].get<LS_Grid>(),
                                                 [](const LS_List& reel) { return std::ranges::count(reel, 1) > 0; });
      line["win"] = m_game.bets().game().pay(line["symbol_id"], int(symbols)) * m_machine.lastLineBet;
    }
  }

  Json freeGameSoFar() const {
    using enum LS_BubbleCalculator::MapKey;
    const LS_SpecialGameState game = *m_game.state().current_special_game_data();
    const LS_Bubbles bubbles = LS_Bubbles::of(game.current_script["feature_info"][std::to_string(game.line_bet)]);
    LS_FeverMap map(LS_FeverMap::Recovery);
    map.append(SpinsLeft, game.current_script["current_times"]).append(SpinsInAll, game.current_script["total_times"]);
    map.append(SmallBubbles, toJson(bubbles.small)).append(BigBubbles, toJson(bubbles.big));
    return Json::parse(map.exported().write());
  }

  Machine& m_machine;
  LS_SlotGameSystem& m_game;
};

const bool isHosted = addGame({.name = "Sennavar",
                               .kind = "Slot",
                               .themes = {{"Vyrn_Sennavar"}},
                               .deals = {"bubbles", "again", "free"},
                               .countsRepeats = true,
                               .isOfPlatform = true,
                               .host = hostOf<Host>,
                               .title = "Sennavar"});

}  // namespace
}  // namespace backend::sennavar
