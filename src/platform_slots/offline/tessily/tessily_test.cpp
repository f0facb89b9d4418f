/*
 * Tests the strips' lengths and symbol counts, and then the check on boards made by hand. Each
 * check test narrows its own tables to the outcomes it needs, often with a weight list shorter
 * than its results, and runs game_check with a seeded random source. It then reads the win, the
 * block's reels and features or the special game that was won.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "platform_slots/offline/tessily/check.h"

namespace VyrnSlotGame {

TEST(TessilyStrips, HaveTheirLengthsWildsAndFeverSymbols) {
  const LS_qebTessilys_game game;
  const auto counted = [](const std::vector<LS_Grid>& sets, int symbol) {  // 0: all
    LS_Grid counts;
    for (const LS_Grid& set : sets) {
      counts.emplace_back();
      for (const LS_List& strip : set)
        counts.back().push_back(int(symbol ? std::ranges::count(strip, symbol) : std::ssize(strip)));
    }
    return toJson(counts).write();
  };
  EXPECT_EQ(counted(game.main_reels, 0), "[[26,30,55,28,36],[26,30,55,28,37],[26,30,55,29,37],[26,30,55,30,39]]");
  EXPECT_EQ(counted(game.fever_reels, 0), "[[26,31,56,28,37],[26,31,56,28,37],[26,31,56,29,37],[26,31,56,29,37]]");
  EXPECT_EQ(counted(game.fever_reels, 1), "[[0,3,3,2,3],[0,3,3,2,3],[0,3,3,3,3],[0,3,3,3,3]]");
  EXPECT_EQ(counted(game.main_reels, 2), toJson(LS_Grid(4, {1, 2, 5, 2, 1})).write());
  EXPECT_EQ(counted(game.fake_fever_reels, 6), "[[0,0,0,0,0],[0,1,1,1,1],[0,0,0,0,0]]");
}

TEST(TessilyCheck, AReelsWildsCountAsItsTopRowSays) {
  LS_qebTessilys_game game;
  // Selection 1 offers 2 and 4, and these weights leave just the 4.
  game.wild_weight[3][1] = {0, 1};
  game.fever_whole_col_wild[3].weight = {1, 0};
  game.fever_gold_wheel[3].weight = {1};
  eng::Random random(1);
  for (const auto [row, times] : {std::pair{1, 4}, {2, 1}}) {
    LS_MainGameResult result;
    result.temp_special_game_data.set("selection", 1);
    LS_MainReelInfo& block = result.get_reel_block_data(0);
    block.reel_data = {{11, 11, 12, 13, 11}, LS_List(5, 14), {15, 15, 15, 12, 15}, LS_List(5, 16), LS_List(5, 17)};
    // Row 1 is the top counted row and brings the factor; row 2 leaves it at 1. The wild joins the
    // 12s of reels 0 and 2: 30 x 4 x 10 = 1200, or 300.
    block.reel_data[1][row] = 1;
    Json extra;
    LS_qebTessilys_Check(game, random).game_check({result, block, {10, 50, 0}, extra});
    EXPECT_EQ(result.this_win, 30 * times * 10);
    EXPECT_EQ(block.reel_data[1][row], 6) << "blue";
  }
}

TEST(TessilyCheck, AWildReelThatWinsNothingIsNotAnnounced) {
  LS_qebTessilys_game game;
  game.remove_feature = {1, 1};
  game.gold_wheel[3].weight = {1};
  eng::Random random(1);
  LS_MainGameResult result;
  LS_MainReelInfo& block = result.get_reel_block_data(0);
  block.reel_data = {LS_List(5, 11), LS_List(5, 20), LS_List(5, 20), LS_List(5, 20), LS_List(5, 20)};
  Json extra;
  // Mode 11 forces a wild reel, and at a line bet of 10 that can only be reel 4, which is too far
  // along to win here.
  LS_qebTessilys_Check(game, random).game_check({result, block, {10, 50}, extra, 11});
  EXPECT_TRUE(block.rot_feature.empty());
  EXPECT_EQ(block.reel_data[4], LS_List(5, 1));
  EXPECT_EQ(std::set(block.reel_data[1].begin(), block.reel_data[1].end()).size(), 5u);
}

TEST(TessilyCheck, FourGoldReelsComeWithAJackpotThatTheBetCanWin) {
  LS_qebTessilys_game game;
  for (auto& table : game.gold_wheel) table.weight = {0, 0, 0, 0, 1, 1};
  // This raises the chance so that 400 spins are enough: at 30 the fourth kind has 1250 x 0.026 x
  // 0.2 x 20000 / 500000 = 0.26 a spin.
  game.avg_hit_frequency = 20000;
  eng::Random random(1);
  for (const auto& [line_bet, possible] : {std::pair{30, std::set{3}}, {150, {2, 3}}, {300, {1, 2, 3}}}) {
    std::set<int> kinds;
    for (int i = 0; i < 400; ++i) {
      LS_MainGameResult result;
      LS_MainReelInfo& block = result.get_reel_block_data(0);
      block.reel_data = LS_Grid(5, LS_List(5, 20));
      Json extra;
      LS_qebTessilys_Check(game, random).game_check({result, block, {line_bet, 50}, extra});
      // A failed try leaves no gold reels and so no record.
      EXPECT_EQ(block.end_feature.contains(game.GoldRecord), result.is_win_special_game());
      for (const int kind : listOf(result.special_game_current_script[1]["result_jp_list"])) kinds.insert(kind);
    }
    EXPECT_EQ(kinds, possible) << line_bet;
  }
}

}  // namespace VyrnSlotGame
