#include "framework/game/round/bet_book.h"

#include <gtest/gtest.h>

namespace {

using namespace betting;
using Bets = BetBook::Bets;

struct Book : testing::Test {
  BetBook book{3};
  int64_t credit = 0;
  Book() {
    book.limits = {100, 1'000'000, 200, 8000, {50, 50, 10}, {5000, 5000, 1000}};
    book.staked.add([this](int64_t more) { credit -= more; });
  }
};

TEST_F(Book, ATableMayAskForTheMoneyFirstAndInsistOnAMaximum) {
  book.rules = {.placeNeedsMaxTotal = true, .asksMoneyFirst = true};
  EXPECT_EQ(book.place(0, 9000, 1000).refusal, Refusal::NotEnoughMoney);
  book.limits.m_iMaxTotalBet = 0;
  EXPECT_EQ(book.place(0, 100, 1000).refusal, Refusal::OverMaxTotal);
}

TEST_F(Book, APressKeepsToTheLimits) {
  struct Case {
    int64_t has, amount, money, added;
    Refusal refusal = Refusal::None;
    bool isRaised = false, isCut = false;
  };
  for (const Case& c : std::vector<Case>{{0, 100, 9000, 100},
                                         {0, 10, 9000, 50, Refusal::None, true},
                                         {4900, 500, 9000, 100, Refusal::None, false, true},
                                         {5000, 500, 9000, 0, Refusal::None, false, true},
                                         {300, -300, 9000, -300},
                                         {900, 200, 1000, 0, Refusal::NotEnoughMoney},
                                         {0, 9000, 90000, 0, Refusal::OverMaxTotal},
                                         {0, 50, 99, 0, Refusal::MoneyBelowGate},
                                         {0, 50, 1'000'000, 0, Refusal::MoneyAboveGate}}) {
    SCOPED_TRACE(testing::Message() << c.has << " + " << c.amount);
    book.set({c.has});
    credit = 0;
    const BetBook::Placed placed = book.place(0, c.amount, c.money);
    EXPECT_EQ(placed.refusal, c.refusal);
    EXPECT_EQ(book.bet(0), c.has + c.added);
    EXPECT_EQ(credit, -c.added);
    EXPECT_EQ(placed.isRaised, c.isRaised);
    EXPECT_EQ(placed.isCut, c.isCut);
  }
}

TEST_F(Book, TablesDiffer) {
  book.rules = {
      .ignoresPressAtMax = true, .countsWholeChip = false, .rebetMindsMaxTotal = true, .doubleNeedsMaxTotal = true};
  EXPECT_EQ(book.place(0, 9000, 90000).added, 5000);
  EXPECT_EQ(book.place(0, 100, 90000).refusal, Refusal::NoChange);
  EXPECT_EQ(book.placeEach({1, 2, 1, 0}, 100, 90000), Refusal::None);
  EXPECT_EQ(book.bets(), (Bets{5000, 200, 100}));
  book.remember();
  book.limits.m_iMaxTotalBet = 0;
  EXPECT_EQ(book.doubleAll(90000), Refusal::OverMaxTotal);
  book.nextRound();
  book.limits.m_iMaxTotalBet = 5000;
  EXPECT_EQ(book.rebet(90000), Refusal::OverMaxTotal);
}

TEST_F(Book, TheMaxChipAddsWholeSteps) {
  book.set({1000});
  EXPECT_EQ(book.mostFor(0, 300, 90000), 3900);
  EXPECT_EQ(book.mostFor(0, 300, 2000), 900);
  EXPECT_EQ(book.mostFor(0, 300, 1200), 0);
  book.set({1000, 5000});
  EXPECT_EQ(book.mostFor(0, 300, 90000), 1800) << "what the other area leaves of the total";
}

TEST_F(Book, EachStepIsUndoneAndTheCreditFollows) {
  EXPECT_EQ(book.status(9000), BarStatus::UNREBET);
  book.place(2, 100, 9000);
  EXPECT_EQ(book.status(9000), BarStatus::CLEAR_CANT_CONFIRM);
  book.place(0, 3000, 9000);
  EXPECT_EQ(book.doubleAll(5000), Refusal::NotEnoughMoney);
  EXPECT_EQ(book.doubleAll(9000), Refusal::None);
  EXPECT_EQ(book.bets(), (Bets{5000, 0, 200}));
  book.clear();
  EXPECT_EQ(book.status(9000), BarStatus::UNREBET_CAN_UNDO);
  for (const Bets& before : {Bets{5000, 0, 200}, Bets{3000, 0, 100}, Bets{0, 0, 100}, Bets{0, 0, 0}, Bets{0, 0, 0}}) {
    book.undo();
    EXPECT_EQ(book.bets(), before);
    EXPECT_EQ(credit, -book.total());
  }
}

TEST_F(Book, RebetRepeatsTheLastRoundThatHadBets) {
  book.place(1, 1500, 9000);
  book.remember();
  book.nextRound();
  book.remember();
  EXPECT_EQ(book.status(1000), BarStatus::UNREBET);
  EXPECT_EQ(book.rebet(1000), Refusal::NotEnoughMoney);
  EXPECT_EQ(book.status(1500), BarStatus::REBET);
  EXPECT_EQ(book.rebet(1500), Refusal::None);
  EXPECT_EQ(book.bets(), (Bets{0, 1500, 0}));
  book.nextRound();
  book.forgetLast();
  EXPECT_EQ(book.status(1500), BarStatus::UNREBET);
}

}  // namespace
