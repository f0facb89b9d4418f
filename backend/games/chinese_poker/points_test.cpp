#include "points.h"

#include <gtest/gtest.h>

#include <numeric>
#include <random>

#include "games/table/chinese_poker/rules/suggestions.h"

namespace backend::chinese_poker {
namespace {

constexpr int card(int suit, int number) { return suit * table::kCardNumbers + number; }  // from the ace, 0

// Straights without a pair anywhere, each a step below the one before it, and all of them in order.
Rows plain(int step) {
  const auto run = [](int from, int suit) {
    Cards row;
    for (int i = 0; i < 5; ++i) row.push_back(card((suit + i) % 4, from + i));
    return row;
  };
  return {run(6 - step, 0), run(3 - step, 1), {card(0, 11 - step), card(1, 5 - step), card(2, 3 - step)}};
}

TEST(Points, ShotsCountTwiceAndAHomeRunFourTimes) {
  const auto& low = halls()[P::HALL_TYPE_LOW];
  const auto three = compare({{0, plain(2)}, {1, plain(0)}, {3, plain(1)}}, low);
  const auto& best = three.m_vecAllPlayerWinInfo[1];
  EXPECT_EQ(best.m_cHomeRun, 1);
  EXPECT_EQ(best.m_vecAllWinSeat, (std::vector<int8_t>{1, 0, 0, 1}));
  EXPECT_EQ(best.m_vecHandsWin, (std::vector<int32_t>{2, 2, 2}));
  EXPECT_EQ(best.m_vecHandsWinFinal, (std::vector<int32_t>{8, 8, 8}));
  EXPECT_EQ(best.m_iRealTotalWinPoint, 24);
  const auto& second = three.m_vecAllPlayerWinInfo[3];
  EXPECT_EQ(second.m_cHomeRun, 0);
  EXPECT_EQ(second.m_iRealTotalWinPoint, 6 - 12) << "has shot one, and was shot by the other";
  EXPECT_EQ(three.m_vecHandRank[Back].m_iRank, (std::vector<int8_t>{3, 1, 0, 2}));

  const auto two = compare({{0, plain(1)}, {1, plain(0)}}, low);
  EXPECT_EQ(two.m_vecAllPlayerWinInfo[1].m_cHomeRun, 0) << "one is not everybody";
}

TEST(Points, ADragonIsNotCompared) {
  Cards dragon;
  for (int number = 0; number < table::kCardNumbers; ++number) dragon.push_back(card(number % 4, number));
  const auto drawing = compare({{0, dragonRows(dragon)}, {1, plain(0)}, {2, plain(0)}}, halls()[P::HALL_TYPE_LOW]);
  const auto& infos = drawing.m_vecAllPlayerWinInfo;
  EXPECT_EQ(infos[0].m_iWinType, 1);
  EXPECT_EQ(infos[0].m_iSpecialOdds, 26);
  EXPECT_EQ(infos[1].m_iSpecialOdds, -13);
  EXPECT_EQ(infos[0].m_vecHandsWin, (std::vector<int32_t>{0, 0, 0}));
  EXPECT_EQ(infos[1].m_iRealTotalWinPoint, -13) << "the two others are equal";
}

TEST(Points, GoFromHandToHandAndTheBringInCoversThem) {
  std::mt19937 chance(3);
  Cards pack(table::kPack);
  std::iota(pack.begin(), pack.end(), 0);
  for (int round = 0; round < 60; ++round) {
    std::ranges::shuffle(pack, chance);
    std::map<int, Rows> laid;
    for (int chair = 0; chair < P::kSeats; ++chair)
      laid[chair] =
          suggestionsFor({pack.begin() + chair * kHandSize, pack.begin() + (chair + 1) * kHandSize}, 1)[0].rows;
    const auto& hall = halls()[P::HALL_TYPE_HIGH];
    int32_t sum = 0;
    for (const auto& info : compare(laid, hall).m_vecAllPlayerWinInfo) {
      sum += info.m_iRealTotalWinPoint;
      EXPECT_LE(-info.m_iRealTotalWinPoint * hall.m_iAntes, hall.m_iBringInMoney);
    }
    EXPECT_EQ(sum, 0);
  }
}

}  // namespace
}  // namespace backend::chinese_poker
