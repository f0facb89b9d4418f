#include "games/table/ludmire/table/bets.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"

namespace ludmire {
namespace {

using plexaslib::GameErrorCode;

const Cmd_JoinedLobbyCompleted kTable{.mRatio = 2, .mMinCredit = 10, .mMaxCredit = 1000};
const Cmd_GameInfoAck kInfo{.mMinBet = 50, .mMaxBet = 70, .mMaxDoubleBet = 400, .mMaxDoubleWin = 600};

TEST(LudmireBets, GoRoundTheLevelsThatCanBePaid) {
  EXPECT_EQ(betLevels(kInfo), (std::vector<int32_t>{50, 60, 70}));
  EXPECT_TRUE(betLevels({.mMinBet = 60, .mMaxBet = 50}).empty());
  const Means means{kTable, kInfo, 125};  // 60 credits, not 70
  const int highest = means.highestLevel(betLevels(kInfo));
  EXPECT_EQ(highest, 1);
  EXPECT_EQ(levelFor(2, highest), 0);
  EXPECT_EQ(levelFor(-1, highest), 1);
  EXPECT_EQ(levelFor(1, highest), 1);
  EXPECT_EQ((Means{kTable, kInfo, 99}.highestLevel(betLevels(kInfo))), kNoBet);
  EXPECT_EQ(levelFor(0, kNoBet), kNoBet);
}

TEST(LudmireBets, AreRefusedForTheFirstReasonThatHolds) {
  const struct {
    int64_t money;
    int32_t bet, code;
  } kCases[] = {{99, 50, GameErrorCode::ERRORID_COIN_NOT_ENOUGH}, {100, 50, 0},
                {2001, 50, GameErrorCode::EXPIRE_MAX_CREDIT},     {500, 80, GameErrorCode::BET_ERROR_MAX_BET},
                {500, 40, GameErrorCode::BET_ERROR_MIN_BET},      {0, 0, GameErrorCode::BET_ERROR_MIN_BET}};
  for (const auto& [money, bet, code] : kCases) EXPECT_EQ((Means{kTable, kInfo, money}.ofBet(bet).code), code) << bet;
  EXPECT_EQ((Means{kTable, kInfo, 500}.ofBet(80).limit), 140);
}

TEST(LudmireBets, TheLargestStakeLimitsThemAll) {
  const struct {
    int64_t money;
    int32_t win;
    std::array<bool, 3> offered;                // half, all, double
  } kCases[] = {{0, 100, {true, true, false}},  // nothing to add to the win
                {200, 100, {true, true, true}},
                {200, 1, {false, false, false}},     // held: too few credits
                {400, 1, {false, true, true}},       // half a credit can't be staked
                {800, 150, {false, false, false}}};  // too much could be won
  for (const auto& [money, win, offered] : kCases)
    for (const SEL sel : {SEL_HALF, SEL_NORMAL, SEL_DOUBLE}) {
      const Cmd_JoinedLobbyCompleted table{.mRatio = 2, .mMinCredit = 150, .mMaxCredit = 10000};
      EXPECT_EQ((Means{money == 0 ? kTable : table, kInfo, money}.offers(sel, win)), offered[size_t(sel)])
          << win << " " << sel;
    }
}

}  // namespace
}  // namespace ludmire
