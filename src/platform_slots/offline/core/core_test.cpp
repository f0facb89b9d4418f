/*
 * Tests the shared slot core from its parts up to a whole play. The first tests feed hand-made
 * windows to the line, ways and fever checks and compare pays and marked cells; later ones cover
 * drawing, the player's record, bets, win types and jackpots. The last two put a small game behind
 * the real calculator with one step replaced, so that the outcome is known in advance. Random
 * generators start from a fixed seed, which keeps the runs repeatable.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "platform_slots/offline/core/line_data.h"
#include "platform_slots/offline/core/slot_game_system.h"

namespace VyrnSlotGame {
namespace {

// W stands in for A, B and C but not for F. SmallGame gives B no pays, so a run of B is worth
// nothing.
constexpr int W = 1, F = 2, A = 10, B = 11, C = 12;

struct SmallGame : LS_GameInfo {
  SmallGame() {
    game_id = "Small";
    reel_amount = reel_length = check_reel_amount = 5;
    check_reel_length = 3;
    slot_type = LS_MainGame_enum::LINE;
    max_lines = 4;
    // Deliberately out of order: these are line bets of 100, 5 and 50, which the bets test expects
    // back sorted by amount.
    total_bet_id = {4, 0, 3};
    special_odds = {{"fever", {0, 0, 8, 10, 12}}, {"fever_again", {0, 0, 1, 2, 3}}};
    setOdds(C, {{W, {4, 30, 60}}, {F, {0, 2, 0}}, {A, {5, 10, 20}}, {C, {1, 1, 1}}});
    // setOdds fills pays from three symbols up, so the pay for two C is written directly. The
    // two-way line case needs it.
    odds[C][1] = 1;
    main_reels = fake_main_reels = {LS_Grid(5, {A, B, C})};
  }
};

// The ground a check works on: a line bet of 10 on one line, in the main game unless a special
// game is named. `spin` refers to the other members, so it must be declared after them, and a
// copied Checked would still point into the first one.
struct Checked {
  explicit Checked(int special_game = -1) : play{10, 1, special_game} {}
  LS_MainGameResult result;
  LS_MainGamePlayInfo play;
  Json extra;
  LS_MainGameCheck::Spin spin{result, result.get_reel_block_data(0), play, extra};
};

// Puts the symbols on the row that the single played line is expected to follow, with 0 above and
// below. The same shape serves as a grid of marked cells: {0, 0, 0, 1, 1} marks the middle of the
// last two reels.
LS_Grid middleRow(const LS_List& symbols) {
  LS_Grid window;
  for (const int symbol : symbols) window.push_back({0, symbol, 0});
  return window;
}

}  // namespace

TEST(OfflineLines, TheTableIsWhole) {
  size_t patterns = 0;
  for (const auto& [name, reels, rows] : std::vector<std::tuple<const char*, int, int>>{{"Common", 5, 3},
                                                                                        {"Common", 5, 4},
                                                                                        {"Common", 5, 8},
                                                                                        {"Common", 6, 4},
                                                                                        {"Common", 6, 3},
                                                                                        {"Murkhallow", 5, 12},
                                                                                        {"Pindlecot/0", 3, 3},
                                                                                        {"Pindlecot/1", 3, 3},
                                                                                        {"Selwarrow", 6, 4},
                                                                                        {"Mirrowen", 5, 3}}) {
    const LS_Grid& lines = LS_LineDataEX::lines(name, reels, rows);
    // The set counts a pattern once however often a table repeats it. The parentheses matter: with
    // braces it would be a set of the two iterators.
    patterns += std::set(lines.begin(), lines.end()).size();
    // The length is compared first, so max is not run on an empty line.
    for (const LS_List& line : lines) EXPECT_TRUE(std::ssize(line) == reels && std::ranges::max(line) < rows) << name;
  }
  EXPECT_EQ(patterns, 539u);
  EXPECT_EQ(LS_LineDataEX::lines("Common", 5, 8)[86], (LS_List{0, 1, 2, 3, 4}));
  EXPECT_THROW(LS_LineDataEX::lines("Common", 5, 5), eng::Error);
}

// One direction pays one symbol, the one worth more. W, W, W, W, A could be five A at 20 or four W
// at 30, so it pays 30 x 10 = 300 as W. F takes no wild and breaks a run. Two ways, a full line of
// A still pays once, while A, A, A, C, C pays 5 x 10 from the left and 1 x 10 from the right.
TEST(OfflineLines, PayTheBestRun) {
  const struct {
    LS_List line;
    bool isTwoWay;
    int win;
    LS_List paidAs;
  } cases[] = {{{W, W, A, A, B}, false, 100, {A}}, {{W, W, W, W, A}, false, 300, {W}},
               {{W, W, W, W, W}, false, 600, {W}}, {{W, W, W, B, B}, false, 40, {W}},
               {{F, A, A, A, A}, false, 0, {}},    {{A, W, F, A, A}, false, 0, {}},
               {{A, A, A, A, A}, true, 200, {A}},  {{A, A, A, C, C}, true, 60, {A, C}}};
  const SmallGame game;
  for (const auto& c : cases) {
    Checked checked;
    LS_MainGameCheckLine(game).main_win_check(checked.spin, middleRow(c.line), c.isTwoWay);
    LS_List paidAs;
    for (const auto& bingo : checked.spin.block.bingo) paidAs.push_back(bingo.symbol_id);
    EXPECT_EQ(checked.result.this_win, c.win) << toJson(c.line).write();
    EXPECT_EQ(paidAs, c.paidAs) << toJson(c.line).write();
    if (paidAs.size() == 2) EXPECT_EQ(checked.spin.block.bingo[1].pos, middleRow({0, 0, 0, 1, 1}));
  }
}

TEST(OfflineWays, MultiplyAcrossNeighbouringReels) {
  const SmallGame game;
  Checked checked;
  LS_MainGameCheckWays(game).main_win_check(checked.spin, {{F, A, A}, {B, W, B}, {A, A, W}, {B, B, C}, {C, A, C}},
                                            true);
  // From the left, A has 2, 1 and 3 cells on three reels, wilds included: 6 ways at 5. From the
  // right, C has 2, 1, 1 and 1 cells on four reels: 2 ways at 1. The line bet of 10 multiplies the
  // sum, giving 320.
  EXPECT_EQ(checked.result.this_win, 10 * (5 * 6 + 1 * 2));
  EXPECT_EQ(checked.result.export_ex_wheel_block_result().at(0)["bingo"].at(0).write(),
            R"({"line_id":1,"symbol_id":10,"pos":[[-1,1,1],[-1,1,-1],[1,1,1],[-1,-1,-1],[-1,-1,-1]]})");
}

// Without isPassLine, fever symbols count wherever they lie; with it, they must run unbroken from
// the first reel. A reel is marked in pre_win once two symbols stand before it and it can still
// add one, so F, F, F, A, A marks the third and fourth reels but not the fifth. An empty pre_win
// means that no reel slows down. Four symbols within a fever take their 2 further games from
// "fever_again" and pay 2 x 10.
TEST(OfflineFeverSymbols, WinGamesAndSlowReelsDown) {
  const struct {
    LS_List row;
    bool isPassLine;
    int special_game, times, win;
    LS_List pre_win;
  } cases[] = {{{F, A, F, A, A}, false, -1, 0, 0, {0, 0, 0, 1, 1}},
               {{F, A, F, A, A}, true, -1, 0, 0, {}},
               {{F, F, A, F, A}, true, -1, 0, 0, {0, 0, 1, 0, 0}},
               {{F, F, F, A, A}, true, -1, 8, 0, {0, 0, 1, 1, 0}},
               {{F, F, A, F, F}, false, 0, 2, 20, {0, 0, 1, 1, 1}}};
  const SmallGame game;
  const LS_MainGameCheckLine check(game);
  for (const auto& c : cases) {
    SCOPED_TRACE(toJson(c.row).write());
    Checked checked(c.special_game);
    check.special_symbol_check(checked.spin, middleRow(c.row), 7, c.isPassLine);
    check.pre_win_check(checked.spin.block, middleRow(c.row), c.isPassLine);
    EXPECT_EQ(checked.result.get_special_game_times(7), c.times);
    // The script's total is expected to be set by a win from the main game, and to stay 0 when
    // more games are won during a special one.
    EXPECT_EQ(checked.result.special_game_current_script[7]["total_times"].whole(), c.special_game < 0 ? c.times : 0);
    EXPECT_EQ(checked.result.this_win, c.win);
    EXPECT_EQ(checked.spin.block.pre_win, c.pre_win);
  }
}

TEST(OfflineChance, WrapsRoundStripsAndSkipsWhatHasNoWeight) {
  eng::Random random(1);
  const LS_MainGameChance chance(random);
  std::set<LS_List> windows;
  std::set<int> symbols;
  LS_MainReelInfo block;
  for (int i = 0; i < 50; ++i) {
    // The window of four is longer than the strip of three, so the first symbol comes round again;
    // three stops give three possible windows.
    chance.get_spin_result(block, LS_Grid{{7, 8, 9}}, 4, i % 2 ? 0 : 77);
    windows.insert(block.reel_data.at(0));
    // Symbol 4 has weight 0 and must not turn up, though it stands between two that can.
    chance.get_spin_result(block, std::vector<LS_MainGameChance::WeightTable>{{{3, 5}, {4, 0}, {6, 2}}}, 1, 0);
    symbols.insert(block.reel_data.at(0).at(0));
  }
  EXPECT_EQ(windows, (std::set<LS_List>{{7, 8, 9, 7}, {8, 9, 7, 8}, {9, 7, 8, 9}}));
  EXPECT_EQ(symbols, (std::set{3, 6}));
}

TEST(OfflineState, AddsUpAPlayOfSeveralSpecialGamesThroughItsRecord) {
  LS_PlayerGameState state(Json::object());
  LS_MainGameResult spin;
  spin.this_win = 200;
  spin.set_win_special_game(3, 1);
  spin.set_win_special_game(5, 1);
  EXPECT_EQ(state.update_by_spin_result(spin, 2, 25, 50), 200);
  // Set on the running game before game 9 is won, which is then expected to have the trigger as
  // well.
  state.get_special_game_state(5)->is_item_trigger = true;
  state.win_special_game_state({9}, 2, 25, 50, spin, true);
  EXPECT_EQ(state.as_json_dict()["current_sg_id"].write(), "[5,3,9]");
  EXPECT_TRUE(state.get_special_game_state(9)->is_item_trigger);

  for (const auto [id, total] : {std::pair{5, 300}, {3, 400}, {9, 500}}) {
    // The state goes through its written form before each game ends, so the order of games and the
    // running total must survive in the record: 200 from the spin, then 300, 400 and 500.
    state = LS_PlayerGameState(Json::parse(state.as_json_dict().write()));
    EXPECT_EQ(state.current_sg_id(), id);
    state.end_special_game(id);
    EXPECT_EQ(state.update_by_fever_result({.win_amount = 100}), total);
  }
  // Once the last game has reported its total, the sum starts again from 0. Finished games keep
  // their key with null.
  EXPECT_EQ(state.one_play_win_amount(), 0);
  EXPECT_EQ(state.as_json_dict()["special_game_state"].write(), R"({"5":null,"3":null,"9":null})");
}

TEST(OfflineBets, AreOfferedInOrderAndLockedByLevel) {
  SmallGame game;
  game.bet_list[4].unlock_level = 20;
  const LS_MainGameInfo info(game);
  const LS_MainGameInfoTranslator translator(info);
  EXPECT_TRUE(info.is_bet_id_illegal(4, 0, 19));
  EXPECT_FALSE(info.is_bet_id_illegal(4, 0, 20));
  EXPECT_EQ(translator.get_game_can_bet_info(3, 5, 1, 4, false, 100).write(),
            R"({"bet_id_min":3,"bet_value_min":50,"bet_id_max":4,"bet_value_max":100,"bet_info":[)"
            R"({"bet_id":3,"line_bet":50,"total_bet":200,"unlock_level":0},)"
            R"({"bet_id":4,"line_bet":100,"total_bet":400,"unlock_level":20}]})")
      << "bet 0 is the special one of this cost";
  EXPECT_EQ(translator.get_game_can_bet_info(3, 5, 1, 4, false, 10'000'000'000)["bet_id_min"].whole(), 0);
  EXPECT_EQ(translator.get_game_can_bet_info(4, 5, 1, 4, true, 0)["bet_info"].at(2)["unlock_level"].whole(), 5);
  // Bet 1 is not in the game's own list, yet takes its place by amount: 10 on four lines is 40,
  // between 20 for bet 0 and 200 for bet 3.
  EXPECT_EQ(translator.get_game_can_bet_info(1, 5, 1, 4, true, 0)["bet_info"].at(1)["total_bet"].whole(), 40);
}

// The win is divided by the bet and cut toward zero. So -50 is 0 bets and gets type 1 like 99,
// while -100 is -1 bet and gets 0. A win of nothing and a bet of 0 also give 0.
TEST(OfflineWinType, GoesByWholeBets) {
  for (const auto [win, type] : {std::pair{0, 0},
                                 {99, 1},
                                 {100, 2},
                                 {499, 2},
                                 {500, 3},
                                 {1000, 4},
                                 {2499, 4},
                                 {2500, 5},
                                 {5000, 6},
                                 {1000000, 6},
                                 {-50, 1},
                                 {-100, 0}})
    EXPECT_EQ(LS_SlotGameSystem::get_win_type(100, win), type) << win;
  EXPECT_EQ(LS_SlotGameSystem::get_win_type(0, 5), 0);
}

TEST(OfflineJackpots, GrowPastThirtyTwoBitsArePaidAndStartAgain) {
  LS_Store store;
  store.set("x_JackpotInfo", R"({"0":1})");
  LS_JackpotDAO(store, "x").add_jackpot_pool(4'000'000'000);
  LS_JackpotDAO dao(store, "x");
  // The second DAO reads what the first one stored. The sum is the starting 20,000,000 plus
  // 4,000,000,000, with no trace of the stored 1, and is too large for a signed 32-bit number.
  EXPECT_EQ(dao.pools()[0], 4'020'000'000);

  EXPECT_EQ(LS_IngameJackpotHandler().get_jackpot_award(dao, 0, 10), 4'020'000'000);
  EXPECT_EQ(dao.pools()[0], 20'000'000);
  EXPECT_FALSE(LS_IngameJackpotHandler().get_jackpot_award(dao, 4, 10));
  EXPECT_FALSE(LS_IngameJackpotHandler().get_jackpot_award(dao, 5, 10));
  LS_JackpotDAO fresh(store, "y");
  // The extra parentheses keep the macro from splitting its arguments at the comma inside the
  // braces.
  EXPECT_EQ((LS_IngameJackpotHandler{{{1000, 1000}}}.get_jackpot_award(fresh, 4, 500)), 50'000'500);
  EXPECT_EQ(fresh.pools()[4], 50'000'000);
}

TEST(OfflineSpinFlow, ASpinThatIsDrawnAgainLeavesNothingBehind) {
  struct Counting : LS_MainGameCheckLine {
    using LS_MainGameCheckLine::LS_MainGameCheckLine;
    void game_check(const Spin& spin) const override {
      // `spins` builds on what the state held before the draw, `draw` on the check's own counter.
      // A redraw that began from a used state would push `spins` past 6.
      spin.extra_info.set("spins", spin.extra_info["spins"].whole() + 1).set("draw", ++draws);
      spin.result.this_win = draws == losing ? 0 : draws;
    }
    mutable int draws = 0;
    int losing = 0;
  };
  SmallGame game;
  // With equal rates the limit for keeping a winner is 0, so each first winner is drawn again.
  game.base_game_rate = game.sub_game_rate = 100;
  eng::Random random(1);
  // Draw 1 wins and up to 100 redraws follow, numbered 2 to 101. A loss at 4 or at 101 is
  // therefore returned, with a win of 0. A loss at 102 comes too late, so the first spin stands
  // with its win of 1 and its own extra_info.
  for (const auto [losing, stands] : {std::pair{4, 4}, {101, 101}, {102, 1}}) {
    auto check = std::make_unique<Counting>(game);
    check->losing = losing;
    const LS_DefaultCalculator calculator(game, random, std::make_unique<LS_MainGameChance>(random), std::move(check));
    LS_PlayerGameState state(Json::parse(R"({"extra_info":{"spins":5}})"));
    EXPECT_EQ(calculator.spin_flow(10, 4, state, 0).this_win, stands == 1);
    EXPECT_EQ(state.extra_info.write(), R"({"spins":6,"draw":)" + std::to_string(stands) + "}");
  }
}

TEST(OfflineItems, MultiplyThePlayAtItsEnd) {
  struct WithItem : LS_DefaultCalculator {
    using LS_DefaultCalculator::LS_DefaultCalculator;
    void fever_game(LS_FeverLevelResult& result, const Json&, LS_PlayerGameState& state, int) const override {
      LS_SpecialGameState& game = *state.get_special_game_state(result.sg_id);
      // The item flag doubles as a step counter: the first step finds it false and goes on, the
      // second finds it true and ends the game with 1000.
      result.is_gameover = std::exchange(game.is_item_trigger, true);
      game.item_status = Json::parse(R"({"item_multiple":3,"amount":5})");
      result.win_amount = result.is_gameover ? 1000 : 0;
      result.fever_map.emplace(LS_FeverMap::Process);
    }
  };
  auto game = std::make_unique<SmallGame>();
  eng::Random random(1);
  auto calculator = std::make_unique<WithItem>(*game, random, std::make_unique<LS_MainGameChance>(random),
                                               std::make_unique<LS_MainGameCheckLine>(*game));
  LS_Store store;
  LS_OfflineSlot slot({std::move(game), std::move(calculator), {}}, store);
  const Json request = Json::parse(R"({"game_id":"Small","bet_id":3,"bet_lines_or_ways":4,"dev_mode":1,"sg_id":1})");
  // The spin's win depends on the draw, so it is read from the reply; the 1000 is what the second
  // step will add.
  const int64_t won = slot.game.on_spin(request)["data"]["this_win_amount"].whole() + 1000;
  EXPECT_FALSE(slot.game.on_next_fever(request)["data"]["social_data"].has("single_win"));
  const Json last = slot.game.on_next_fever(request)["data"];
  EXPECT_EQ(last["total_win_amount"].whole(), won);
  EXPECT_EQ(last["item_bonus_total_win"].whole(), 3 * won);
  EXPECT_EQ(last["social_data"]["single_win"].whole(), 3 * won);
  EXPECT_EQ(last["win_type"].whole(), 2) << "one bet of five spins";
}

}  // namespace VyrnSlotGame
