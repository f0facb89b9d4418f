#include "backend/games/mobrel/draw.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace backend::mobrel {
namespace {

constexpr SYMBOL O = SYMBOL_OWL, M = SYMBOL_MONKEY, S = SYMBOL_SHEEP, W = SYMBOL_WOLF, T = SYMBOL_TIGER,
                 K = SYMBOL_MOBREL, J = SYMBOL_JOKER;

TEST(MobrelDraw, PaysLinesAndTheReelsThatMatchTheLamps) {
  constexpr int kOwlLamp = 3, kTigerLamp = 12, kHeroLamp = 0, kWolfLamp = 9;
  const struct {
    std::vector<int> lamps;
    std::array<SYMBOL, kReels> reels;
    int32_t totalBet, odds;
  } kCases[] = {{{kTigerLamp}, {O, M, S, W}, 25, 0},
                {{kTigerLamp}, {O, M, O, O}, 25, 2},
                {{kTigerLamp}, {K, K, K, K}, 25, 40},
                {{kOwlLamp}, {O, M, O, S}, 25, 2 * 3},
                {{kOwlLamp, kWolfLamp, 6}, {O, M, W, S}, 25, 2 * 3 + 6},
                {{kTigerLamp}, {T, M, T, S}, 49, 0},
                {{kTigerLamp}, {T, M, T, S}, 50, 2 * 3},  // the first corner's second animal
                {{kHeroLamp}, {K, M, O, S}, 250, 5 + 6},  // two corners have it
                {{kOwlLamp}, {J, M, W, S}, 25, 3},        // an owl
                {{kTigerLamp}, {J, J, K, K}, 25, 40}};
  for (const auto& [lamps, reels, totalBet, odds] : kCases) EXPECT_EQ(winsOf({lamps, reels}, totalBet).odds, odds);
}

TEST(MobrelDraw, TheOtherFruitSendsOutItsLampsOnce) {
  Chance chance(5);
  std::set<size_t> lengths;
  for (int i = 0; i < 200; ++i) {
    const auto runs = drawFreeLamps(chance, kLampX4);
    std::set<int> lit{kLampX4};
    for (const auto& lamps : runs) lit.insert(lamps.begin(), lamps.end());
    const bool metOther = std::ranges::count(runs[0], kLampX6) > 0;
    EXPECT_EQ(runs.size(), metOther ? 2 : 1);
    EXPECT_EQ(lit.size(), metOther ? 11 : 5);
    lengths.insert(runs.size());
  }
  EXPECT_EQ(lengths.size(), 2);
  EXPECT_TRUE(drawFreeLamps(chance, 0).empty());
}

}  // namespace
}  // namespace backend::mobrel
