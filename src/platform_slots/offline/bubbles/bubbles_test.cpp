#include <gtest/gtest.h>

#include "platform_slots/offline/bubbles/calculator.h"
#include "platform_slots/offline/bubbles/check.h"

namespace VyrnSlotGame {
namespace {

// A spin at line bet 100, on a board of 11s to 15s that wins nothing, without new bubbles unless the mode brings them.
template <class Game = LS_qebSennavar_game>
struct BubbleSpin {
  explicit BubbleSpin(const char* before, const std::vector<std::array<int, 3>>& symbols = {}, int dev_mode = 99)
      : store(Json::object().set("100", Json::parse(before))) {
    for (int reel = 0; reel < 5; ++reel) block.reel_data.emplace_back(10, 11 + reel);
    for (const auto [reel, row, symbol] : symbols) block.reel_data[reel][row] = symbol;
    LS_BubbleCheck(game, random).game_check({result, block, {100, 100}, store, dev_mode});
  }
  std::string bubbles() const { return store["100"].write(); }
  std::string explosions() { return block.end_feature[LS_BubbleGame::Explosions].write(); }

  Game game;
  eng::Random random{1};
  Json store;
  LS_MainGameResult result;
  LS_MainReelInfo& block = result.get_reel_block_data(0);
};

LS_List placesOf(const LS_List& strip, int symbol, int inARow = 1) {
  LS_List places;
  for (size_t i = 0; i < strip.size(); ++i) {
    int run = 0;
    while (run < inARow && strip[(i + run) % strip.size()] == symbol) ++run;
    if (run == inARow) places.push_back(int(i));
  }
  return places;
}

}  // namespace

TEST(BubbleStrips, HaveTheirStacksAndFeverSymbolsInPlace) {
  const LS_qebSennavar_game game;
  const LS_List stacks{0, 15, 26, 38, 53};
  const LS_Grid inMain{{55}, {35}, {50}, {20, 72}, {18, 38}}, inFever{{55}, {35}, {50}, {20}, {18, 86}};
  for (const bool isFever : {false, true}) {
    for (int level = 0; level < LS_BubbleGame::kLevels; ++level) {
      for (int reel = 0; reel < 5; ++reel) {
        SCOPED_TRACE(testing::Message() << isFever << " " << level << " " << reel);
        const LS_List& strip = (isFever ? game.fever_reels : game.main_reels).at(level).at(reel);
        EXPECT_EQ(std::ssize(strip),
                  (isFever ? LS_List{110, 100, 100, 100, 100} : LS_List{150, 140, 120, 120, 100})[reel]);
        EXPECT_EQ(placesOf(strip, 2), (isFever ? inFever : inMain)[reel]);
        LS_List expected = reel >= level ? LS_List{stacks[reel]} : LS_List{};
        if (isFever && level == 0 && reel == 0) expected.push_back(76);
        EXPECT_EQ(placesOf(strip, 10, 8), expected);
        EXPECT_EQ(placesOf(strip, 10, 2).size(), 7 * expected.size());
      }
    }
  }
  LS_List counts;
  for (int symbol = 10; symbol <= 18; ++symbol) counts.push_back(int(placesOf(game.main_reels[5][1], symbol).size()));
  EXPECT_EQ(counts, (LS_List{18, 18, 18, 19, 10, 17, 21, 9, 9}));
  EXPECT_EQ(placesOf(game.main_reels[5][1], 11, 8), LS_List{73});
  EXPECT_EQ(placesOf(game.main_reels[5][2], 12, 8), LS_List{100});
}

TEST(Bubbles, RiseAndLeaveAtTheTop) {
  EXPECT_EQ(BubbleSpin(R"({"small":[[0,1],[],[1,2],[2,9]],"big":[[3,0],[3,1]]})").bubbles(),
            R"({"small":[[1,1],[2,8]],"big":[[3,0]]})");
}

TEST(Bubbles, MakeWildsAndHideTheFeverSymbolsThatTheyCover) {
  BubbleSpin spin(R"({"small":[[1,5],[2,5]],"big":[]})", {{0, 7, 2}, {1, 4, 2}, {2, 7, 2}});
  EXPECT_EQ(spin.result.this_win, 3 * 15 * 100) << "the lines 33333, 43334 and 23332";
  EXPECT_FALSE(spin.result.is_win_special_game());
  EXPECT_GE(spin.block.reel_data[1][4], 11);
  EXPECT_TRUE(spin.block.end_feature.empty() && spin.block.rot_feature.empty());
}

TEST(Bubbles, BurstOverTheHighestSymbol) {
  EXPECT_EQ(
      BubbleSpin(R"({"small":[[4,9]],"big":[[1,5]]})", {{4, 8, 10}, {2, 5, 10}}).explosions(),
      R"({"small_explosion_bubble":[[4,8]],"small_bubble_split":[{"pos":[[5,9],[5,8],[4,9],[4,8]]}],)"
      R"("big_explosion_bubble":[[1,4]],"big_bubble_split":[{"pos":)"
      R"([[0,4],[1,3],[1,4],[3,4],[2,3],[2,4],[3,5],[2,6],[2,5],[0,5],[1,6],[1,5]]}],"symbol_explosion":[[2,4]]})");
  BubbleSpin<LS_qebUlvagen_game> wider(R"({"small":[[0,2]],"big":[]})", {{0, 1, 10}});
  EXPECT_NE(wider.explosions().find("[[1,2],[1,1],[1,0],[0,2],[0,1],[0,0],[-1,2],[-1,1],[-1,0]]"), std::string::npos);
  EXPECT_GT(wider.result.this_win, 0);
  EXPECT_EQ(wider.bubbles(), R"({"small":[[0,1]],"big":[]})");
}

TEST(Bubbles, EnterWhereThereIsRoom) {
  const struct {
    int dev_mode;
    const char *before, *after;
  } cases[] = {{11, "{}", R"({"small":[[0,9]],"big":[]})"},
               {13, "{}", R"({"small":[],"big":[[0,9]]})"},
               {14, R"({"big":[[2,9]]})", R"({"small":[],"big":[[2,8]]})"},
               {14, R"({"big":[[1,9],[3,8]]})", R"({"small":[],"big":[[1,8],[3,7],[3,9]]})"},
               {15, R"({"big":[[1,9]]})", R"({"small":[[0,9],[3,9],[4,9]],"big":[[1,8]]})"},
               {28, "{}", R"({"small":[],"big":[]})"}};
  for (const auto& c : cases) EXPECT_EQ(BubbleSpin(c.before, {}, c.dev_mode).bubbles(), c.after) << c.dev_mode;
  EXPECT_EQ(BubbleSpin<LS_qebUlvagen_game>("{}", {}, 13).bubbles(), R"({"small":[],"big":[]})");

  BubbleSpin<LS_qebUlvagen_game> full(R"({"small":[[2,5]]})", {}, 24);
  EXPECT_EQ(full.store["100"]["big"].count(), 2);
  EXPECT_EQ(full.store["100"]["small"].count(), 32);
  EXPECT_EQ(full.result.this_win, 100 * 300 * 100);
  EXPECT_TRUE(full.block.rot_feature.contains(LS_BubbleGame::Tsunami));
}

TEST(BubbleFever, IsProtectedOnItsFourthToSeventhSpin) {
  const LS_qebSennavar_game game;
  eng::Random random(1);
  const LS_BubbleCalculator calculator(game, random);
  EXPECT_FALSE(calculator.check_fever_protect(1000, 1000, 4, 500));
  EXPECT_TRUE(calculator.check_fever_protect(1500, 1000, 4, 500));
  EXPECT_FALSE(calculator.check_fever_protect(10500, 20000, 4, 500));
  EXPECT_TRUE(calculator.check_fever_protect(10499, 20000, 7, 500));
  EXPECT_TRUE(calculator.check_fever_protect(0, 0, 8, 500));
}

}  // namespace VyrnSlotGame
