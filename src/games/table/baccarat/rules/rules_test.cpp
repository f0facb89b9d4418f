#include <gtest/gtest.h>

#include "games/table/baccarat/rules/game_data.h"
#include "games/table/baccarat/rules/local_server.h"

namespace {

using namespace baccarat;
using Cards = Baccarat_LocalServer::Cards;

table::DrawingInfo hand(std::vector<int> values) {
  table::DrawingInfo side;
  for (const int value : values) deal(side, {int(side.count()), value - 1});
  return side;
}

TEST(BaccaratRules, TwoThirdCardsComeTogetherOnlyWhenTheBankerIsSureToDraw) {
  EXPECT_EQ(twoCardPoint(hand({13, 9, 5})), 9);
  EXPECT_EQ(CheckCard(Cards{hand({1, 1, 4}), hand({2, 3, 4})}), ADDTYPE::TwoSame);
  EXPECT_EQ(CheckCard(Cards{hand({1, 2, 4}), hand({2, 3, 4})}), ADDTYPE::TwoDiffer);
  EXPECT_EQ(CheckCard(Cards{hand({1, 1, 4}), hand({3, 3, 4})}), ADDTYPE::TwoDiffer);
  EXPECT_EQ(CheckCard(Cards{hand({1, 1, 4}), hand({3, 3})}), ADDTYPE::Banker);
  EXPECT_EQ(CheckCard(Cards{hand({4, 4}), hand({3, 3})}), ADDTYPE::Non);
  EXPECT_EQ(uint8_t(historyByte(Cards{hand({10, 10, 1}), hand({3, 3, 5})})), 0x87);
}

TEST(BaccaratRules, TheBankersTableau) {
  const std::array rows{"1111111111", "1111111111", "1111111111", "1111111101",
                        "0011111100", "0000111100", "0000001100", "0000000000"};
  for (int point = 0; point < 8; ++point)
    for (int third = 0; third < 10; ++third) EXPECT_EQ(bankerDraws(point, third), rows[size_t(point)][third] == '1');
}

TEST(BaccaratRules, AWinIsMeasuredWithoutItsStake) {
  const std::pair<int, WinLevel> all[] = {{30100, WinLevel::Super}, {30099, WinLevel::Mega}, {5100, WinLevel::Big},
                                          {1100, WinLevel::You},    {1099, WinLevel::Small}, {0, WinLevel::None}};
  for (const auto& [won, level] : all) EXPECT_EQ(winLevelOf(100, won), level) << won;
  EXPECT_EQ(winLevelOf(0, 50000), WinLevel::Small);
}

TEST(BaccaratRules, PayoutChips) {
  using Chips = std::vector<PayoutChip>;
  const std::vector<int32_t> odds{95, 100, 800, 1100, 1100, 500, 2500, 54, 150, 100};
  const PayoutChip plain{200, false}, top{200, true};
  EXPECT_EQ(payoutChips(BetNum_Tie, 200, odds, true), (Chips{plain, plain, plain, plain, top, plain, plain, top}));
  EXPECT_EQ(payoutChips(BetNum_Player, 200, odds, true), Chips{});
  EXPECT_EQ(payoutChips(BetNum_Banker, 200, odds, false), (Chips{{190, true}}));
  EXPECT_EQ(payoutChips(BetNum_Small, 200, odds, false), (Chips{plain, {100, true}}));
}

TEST(BaccaratLocalServer, DrawsAndPaysByItsOwnRule) {
  const auto dealt = [](std::vector<int> values) {  // the player's two come first
    size_t next = 0;
    return Baccarat_LocalServer::_SetResult([&] { return values.at(next++); });
  };
  EXPECT_EQ(CheckCard(dealt({9, 9, 1, 2, 1})), ADDTYPE::Banker);
  EXPECT_EQ(CheckCard(dealt({2, 2, 1, 2, 4})), ADDTYPE::Player);
  EXPECT_EQ(Baccarat_LocalServer::_SetWinNum({hand({4, 4}), hand({4, 4})}, std::vector<int32_t>(9, 100)),
            (std::vector<int32_t>{0, 0, 800, 1100, 1100, 500, 0, 0, 0}));
  EXPECT_EQ(Baccarat_LocalServer::_SetWinNum({hand({4, 4}), hand({4, 3})}, std::vector<int32_t>(9, 100)),
            (std::vector<int32_t>{95, 0, 0, 1100, 0, 0, 0, 0, 0}));
}

}  // namespace
