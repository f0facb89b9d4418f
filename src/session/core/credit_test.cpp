#include "session/core/credit.h"

#include <gtest/gtest.h>

#include <deque>

#include "engine/core/clock.h"

namespace {

// The platform's line brings questions and answers when the test says so.
struct CreditTest : testing::Test {
  Va2::User::Credit credit;
  std::deque<Va2::User::Credit::Moment> questions;
  int64_t shown = 0;

  void SetUp() override {
    credit.ask = [this](auto moment) { questions.push_back(moment); };
    credit.corrected = [this](int64_t money) { shown = money; };
    credit.told(1000);
  }
  void run(double secs) {
    for (const double end = eng::Clock::real() + secs; eng::Clock::real() < end; credit.update()) eng::Loop::frame(0.1);
  }
  void answer(int64_t balance) {
    ASSERT_FALSE(questions.empty());
    const auto asked = questions.front();
    questions.pop_front();
    credit.answered(asked, balance);
  }
};

TEST_F(CreditTest, AsksUntilItIsCertain) {
  run(5);
  EXPECT_TRUE(questions.empty()) << "nobody doubts it";
  credit.doubt();
  run(3);
  ASSERT_EQ(questions.size(), 2u) << "the first answer is late or lost";
  answer(1100);
  EXPECT_EQ(credit.now(), 1100);
  EXPECT_EQ(shown, 1100);
  answer(1100);
  run(10);
  EXPECT_TRUE(questions.empty());
}

TEST_F(CreditTest, AnAnswerThatWasOvertakenChangesNothing) {
  credit.doubt();
  run(0.1);
  credit.told(51'000);  // a deposit, while the answer is on its way
  answer(1100);
  EXPECT_EQ(credit.now(), 51'000);
  run(3);
  answer(51'100);
  EXPECT_EQ(credit.now(), 51'100);
  EXPECT_TRUE(questions.empty());
}

TEST_F(CreditTest, AnAnswerFromBeforeTheDoubtDoesNotEndIt) {
  const auto asked = credit.moment();
  credit.doubt();
  credit.answered(asked, 1000);
  run(0.1);
  answer(1100);
  EXPECT_EQ(credit.now(), 1100);
}

TEST_F(CreditTest, ABalanceThatComesWithAnotherAnswerCountsUnlessItWasOvertaken) {
  const auto spin = credit.moment();
  credit.answered(spin, 900);
  EXPECT_EQ(credit.now(), 900);
  credit.answered(spin, 800);  // asked before the last word
  EXPECT_EQ(credit.now(), 900);
  run(0.1);
  answer(900);
  run(5);
  EXPECT_TRUE(questions.empty());
}

}  // namespace
