/*
 * Fills the tables that the game draws from and ties them to a calculator. tessilyModule makes the
 * game, then the calculator that refers to it, and hands out both with the jackpot handler. The
 * constructor sets the board's size, the payouts, the strips and the weights for wild reels, gold
 * reels and jackpots, many of them by bet level or line bet. In the weighted tables, results and
 * weights pair by position.
 */
#include "platform_slots/offline/tessily/game.h"

#include "platform_slots/offline/tessily/calculator.h"

namespace VyrnSlotGame {
namespace {

constexpr std::string_view kTessilyStrips =
#include "platform_slots/offline/tessily/strips.inc"
    ;

// By level: no reel, then each reel, pair and triple of those that take part, then all.
const LS_Grid kWildReels[] = {{{0},
                               {1},
                               {2},
                               {3},
                               {4},
                               {1, 2},
                               {1, 3},
                               {1, 4},
                               {2, 3},
                               {2, 4},
                               {3, 4},
                               {1, 2, 3},
                               {1, 2, 4},
                               {1, 3, 4},
                               {2, 3, 4},
                               {1, 2, 3, 4}},
                              {{0}, {2}, {3}, {4}, {2, 3}, {2, 4}, {3, 4}, {2, 3, 4}},
                              {{0}, {3}, {4}, {3, 4}},
                              {{0}, {4}}};

}  // namespace

// The calculator keeps a reference to the game, which lies on the heap and so stays in place when
// its pointer moves. The handler has to be built first, since game is null after the move.
LS_GameModule tessilyModule(eng::Random& random) {
  auto game = std::make_unique<LS_qebTessilys_game>();
  auto calculator = std::make_unique<LS_qebTessilys_Calculator>(*game, random);
  const LS_IngameJackpotHandler handler{game->gold_jp_info};
  return {std::move(game), std::move(calculator), handler};
}

LS_qebTessilys_game::LS_qebTessilys_game() {
  game_id = "qebTessilys";
  game_name = "Tessilys";
  reel_amount = reel_length = check_reel_amount = 5;
  check_reel_length = 3;
  slot_type = LS_MainGame_enum::WAYS;
  max_ways = 50;
  total_bet_id = {1, 2, 48, 49, 3, 4, 40, 35, 15, 5, 6, 7, 20, 9, 10, 16, 25, 21, 12, 13};
  extra_info.set("gold_sym", toJson(gold_sym)).set("max_bet", 0).set("min_bet", 880).set("base_rate", 100);

  base_game_rate = 9800;
  special_odds = {{"free_spin", {0, 0, 0, 0, 0}},
                  {"fever", {0, 0, 1, 1, 1}},
                  {"fever_again", {0, 0, 5, 10, 15}},
                  {"bonus", {0, 0, 0, 0, 0}}};
  // The first payout is for three reels: symbol 12 pays 30, which makes 300 at a line bet of 10.
  setOdds(20, {{2, {5, 10, 50}},
               {10, {50, 100, 500}},
               {11, {40, 80, 400}},
               {12, {30, 60, 300}},
               {13, {20, 50, 250}},
               {14, {15, 40, 200}},
               {15, {10, 30, 150}},
               {16, {10, 30, 150}},
               {17, {10, 20, 150}},
               {18, {5, 20, 100}},
               {19, {5, 15, 100}},
               {20, {5, 15, 100}}});
  main_reels = readStrips(kTessilyStrips, "main_reels");
  fever_reels = readStrips(kTessilyStrips, "fever_reels");
  fake_main_reels = readStrips(kTessilyStrips, "fake_main_reels");
  fake_fever_reels = readStrips(kTessilyStrips, "fake_fever_reels");

  // The weights must follow the order of kWildReels. Those with a wild reel add up to 1095 or 1096
  // at each level against 50000 for none, so about 2.1 spins in 100 turn a reel wild whatever the
  // bet.
  whole_col_wild = {{{kWildReels[0], {50000, 200, 200, 200, 200, 40, 45, 45, 45, 40, 40, 10, 10, 10, 10, 1}},
                     {kWildReels[1], {50000, 320, 320, 320, 45, 40, 40, 10}},
                     {kWildReels[2], {50000, 525, 525, 45}},
                     {kWildReels[3], {50000, 1096}}}};
  // Here the share is about 2.7 in 100, nearly all of it single reels.
  fever_whole_col_wild = {
      {{kWildReels[0], {28565083, 200000, 200000, 200000, 200000, 500, 500, 500, 500, 500, 500, 5, 5, 5, 5, 1}},
       {kWildReels[1], {28565083, 265000, 265000, 265000, 500, 500, 500, 5}},
       {kWildReels[2], {28565083, 400000, 400000, 500}},
       {kWildReels[3], {28565083, 800000}}}};

  const LS_List goldReels{0, 1, 2, 3, 4, 5};
  // jp_check reads weights 4 and 5 by position, so the counts must stay in this order. At each
  // level these two together come about once in 103 draws.
  gold_wheel = {{{goldReels, {900000, 900000, 200000, 40000, 10000, 10000}},
                 {goldReels, {1030000, 870000, 270000, 40000, 10800, 10800}},
                 {goldReels, {1170000, 830000, 330000, 40000, 11600, 11600}},
                 {goldReels, {1300000, 800000, 400000, 40000, 12450, 12451}}}};
  fever_gold_wheel.fill({goldReels, {100000, 100000, 50000, 25000, 1423, 1422}});
  for (int level = 0; level < kLevels; ++level) {
    LS_Weighted<int>& prizes = award_win_three[level];
    // Only the weights are shortened below, which puts the results beyond them out of reach: 11
    // weights at level 0, then 9, 7 and 5, so level 3 pays 6 total bets at most.
    prizes = {{2, 3, 4, 5, 6, 8, 10, 15, 20, 25, 30},
              {137857, 106044, 81572, 62748, 48268, 37129, 28561, 21970, 16900, 13000, 10000}};
    prizes.weight.resize(prizes.weight.size() - 2 * level);  // each level lacks two more of the highest
  }

  // In these rows jp_check can grant only the fourth jackpot, with four gold reels, as the gate
  // for five is 0. They go in first because it searches the list by ascending line bet.
  for (const int line_bet : {10, 25, 40, 50})
    jackpot_gate.push_back(
        {line_bet, {0.001f, 0.001f, 0.0011f, 0.026f}, {0, 0, 0, 1}, 0, {line_bet, line_bet, line_bet, line_bet}});
  // A rate beside a 0 flag has no effect: at 200 the second jackpot has 0.0112, yet jp_check skips
  // it. The chance is reckoned with bet_exchange, not with the line bet.
  jackpot_gate.insert(jackpot_gate.end(),
                      {{100, {0.0012f, 0, 0.0143f, 0.02f}, {0, 0, 1, 1}, 0, {100, 100, 100, 100}},
                       {200, {0.0012f, 0.0112f, 0.0028f, 0.0146f}, {0, 0, 1, 1}, 950137, {200, 200, 200, 200}},
                       {300, {0.008f, 0.0024f, 0.0065f, 0.0125f}, {0, 1, 1, 1}, 707512, {300, 270, 300, 300}},
                       {500, {0.008f, 0.0024f, 0.0065f, 0.0123f}, {0, 1, 1, 1}, 430895, {500, 460, 500, 500}},
                       {1000, {0.0046f, 0.009f, 0.011f, 0.005f}, {1, 1, 1, 1}, 581030, {425, 800, 1000, 650}},
                       {2000, {0.007f, 0.01f, 0.01f, 0.002f}, {1, 1, 1, 1}, 498733, {1100, 1500, 2000, 1300}},
                       {3000, {0.0069f, 0.01f, 0.01f, 0.002f}, {1, 1, 1, 1}, 309478, {1890, 2000, 3000, 2300}},
                       {5000, {0.008f, 0.01f, 0.008f, 0.002f}, {1, 1, 1, 1}, 288955, {3650, 5000, 3000, 2400}},
                       {10000, {0.008f, 0.01f, 0.008f, 0.001f}, {1, 1, 1, 1}, 179256, {7150, 10000, 6000, 5800}},
                       {12000, {0.01f, 0.007f, 0.008f, 0.0014f}, {1, 1, 1, 1}, 131478, {8700, 12000, 7500, 7300}},
                       {25000, {0.01f, 0.006f, 0.007f, 0.0014f}, {1, 1, 1, 1}, 75156, {18800, 25000, 14000, 13000}},
                       {50000, {0.01f, 0.006f, 0.006f, 0.001f}, {1, 1, 1, 1}, 65876, {43000, 50000, 19000, 13500}},
                       {100000, {0.01f, 0.005f, 0.005f, 0.001f}, {1, 1, 1, 1}, 52916, {100000, 90000, 19500, 14000}}});
}

}  // namespace VyrnSlotGame
