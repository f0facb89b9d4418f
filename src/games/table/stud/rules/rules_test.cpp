/*
 * Checks the betting limits, the conversion of amounts into show-hands, the raise steps and the
 * seating, with small numbers that can be followed by hand.
 */
#include <gtest/gtest.h>

#include "games/table/stud/rules/stakes.h"

namespace stud {
namespace {

TEST(StudStakes, TheSecondRichestSaysWhatAShowHandIsWorth) {
  Stakes stakes;
  stakes.begin({500, 300, 100});
  EXPECT_EQ(stakes.limit, 300);
  EXPECT_TRUE(stakes.seats[2].isFake);
  stakes.act(2, PLAYER_ACT_ZEZURARU, 100);
  EXPECT_FALSE(stakes.isShowHanded) << "the other two still bet";
  // The fold leaves 300 and 100, so the limit drops to 100. Seat 2 is then no longer fake and has
  // paid all its money, which ends the betting.
  stakes.act(0, PLAYER_ACT_FOLD, 0);
  EXPECT_EQ(stakes.limit, 100);
  EXPECT_TRUE(stakes.isShowHanded) << "who is left against a player without money has nothing to bet for";
  EXPECT_EQ(stakes.foldWinner(), -1);
  stakes.act(1, PLAYER_ACT_FOLD, 0);
  EXPECT_EQ(stakes.foldWinner(), 2);

  // Without a second seat that has money, the limit falls back to the richest.
  stakes.begin({500, 0});
  EXPECT_EQ(stakes.limit, 500);
}

TEST(StudStakes, AnAmountThatTakesAllIsAShowHand) {
  Stakes stakes;
  stakes.begin({500, 300});
  stakes.act(0, PLAYER_ACT_BET, 100);
  // Seat 0 has min(300, 500) - 100 = 200 left to play for: 199 stays a raise, and 350 is cut to a
  // show-hand of 200.
  EXPECT_EQ(stakes.answer(0, PLAYER_ACT_RAISE, 199).m_cPlayerAct, PLAYER_ACT_RAISE);
  const ZEZURARU_ROLL_ACK all = stakes.answer(0, PLAYER_ACT_RAISE, 350);
  EXPECT_EQ(all.m_cPlayerAct, PLAYER_ACT_ZEZURARU);
  EXPECT_EQ(all.m_iBet, 200);
  EXPECT_EQ(stakes.answer(0, PLAYER_ACT_FOLD, 0).m_cPlayerAct, PLAYER_ACT_FOLD);
}

TEST(StudStakes, RaisesGoByTheLevelAndByWhatIsLeft) {
  Stakes stakes;
  stakes.begin({5000, 5000});
  LobbyInfo level{.m_iLowLimit = 100, .m_iMaxLimit = 1000, .m_iBetUnit = 100};
  RaiseRange range = raiseRange(level, stakes, 0, 200);
  EXPECT_EQ(range.steps(), 10);
  EXPECT_EQ(range.amountAt(0), 100);
  // Half of the way from 100 to 1000 is 550, which is rounded down to a whole unit.
  EXPECT_EQ(range.amountAt(0.5f), 500);
  EXPECT_EQ(range.amountAt(1), 1000);
  level.m_iLowLimit = 150;
  EXPECT_EQ(raiseRange(level, stakes, 0, 0).amountAt(0), 100);

  stakes.seats[0].payed = 4350;
  range = raiseRange(level, stakes, 0, 200);
  // 650 is left, and the call takes 200 of it.
  EXPECT_EQ(range.amountAt(1), 450);
  level.m_iBetUnit = 0;
  stakes.seats[0].payed = 4950;
  range = raiseRange(level, stakes, 0, 0);
  EXPECT_EQ(range.steps(), 0);
  EXPECT_EQ(range.amountAt(0), 50);
}

TEST(StudSeats, ThePlayerIsInFrontAndTheOthersFollow) {
  EXPECT_EQ(placesFor(4, 2, 7), (Places{2, 3, 0, 1}));
  // Seed 5 picks the third of three layouts, 5 % 3 = 2.
  EXPECT_EQ(placesFor(2, 1, 5), (Places{1, -1, -1, 0}));
  EXPECT_EQ(placesFor(3, 0, 0), (Places{0, 1, -1, 2}));
  for (const auto& [number, seed] : {std::pair{"1234", 0}, {"987", 4}, {"0", 0}, {"-12", 0}, {"x", 0}})
    EXPECT_EQ(seedOf(number), seed) << number;
  EXPECT_EQ(settleOrder(3, 2), (std::vector{2, 0, 1}));
  EXPECT_EQ(settleOrder(3, kNobody), (std::vector{0, 1, 2}));
}

}  // namespace
}  // namespace stud
