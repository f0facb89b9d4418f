#include "pays.h"

#include <gtest/gtest.h>

namespace backend::pellarine {

TEST(PellarinePays, AllThrowsPayWhatIsWrittenOnTheTable) {
  enum { Fish = 1, Shrimp, Gourd, Coin, Crab, Cock };
  const std::vector<std::vector<int>> areas{
      {},           {Gourd},        {Crab},         {Fish},        {Cock},          {Shrimp},
      {Coin},       {Gourd, Crab},  {Gourd, Fish},  {Gourd, Cock}, {Gourd, Shrimp}, {Gourd, Coin},
      {Crab, Fish}, {Crab, Cock},   {Crab, Shrimp}, {Crab, Coin},  {Fish, Cock},    {Fish, Shrimp},
      {Fish, Coin}, {Cock, Shrimp}, {Cock, Coin},   {Shrimp, Coin}};
  for (int area = 0; area < PellarineProtocol::kAreas; ++area) {
    const std::vector<int>& symbols = areas[size_t(area)];
    int back = 0;
    for (int i = 0; i < 216; ++i) {
      const std::vector<int> faces{i / 36 + 1, i / 6 % 6 + 1, i % 6 + 1};
      const int won = oddsWon(area, faces, false);
      const bool shows = std::ranges::all_of(symbols, [&](int face) { return std::ranges::count(faces, face) > 0; });
      EXPECT_EQ(won > 0, symbols.empty() ? i % 43 == 0 : shows) << area << ' ' << table::numberOf(faces);
      back += won ? won + 1 : 0;
    }
    const int expected[] = {6 * 27, 75 * 2 + 15 * 3 + 4, 24 * 6 + 6 * 8};
    EXPECT_EQ(back, expected[symbols.size()]) << area;
    EXPECT_GT(oddsWon(area, {1, 1, 2}, true), 0);
  }
}

}  // namespace backend::pellarine
