#include "framework/game/purse/purse.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"

namespace {

// A server with 1000, and a game that says what happens there.
struct PurseTest : testing::Test {
  int64_t server = 1000;
  Purse purse;
  PurseTest() {
    Purse::local = [this] { return server; };
  }
  ~PurseTest() override { Purse::local = {}; }
  static void wait(double secs) { eng::Loop::frame(secs); }
};

TEST_F(PurseTest, ChipsThatLieAreTakenOffWhateverTheServerSays) {
  purse.stake(300);
  EXPECT_EQ(purse.shown(), 700);
  server = 1500;  // from elsewhere
  EXPECT_EQ(purse.shown(), 1200);
  server = 400;
  EXPECT_EQ(purse.shown(), 100);
  purse.stake(-300);
  EXPECT_EQ(purse.shown(), 400);
}

TEST_F(PurseTest, IsNeverBelowNothing) {
  purse.stake(300);
  server = 100;
  EXPECT_EQ(purse.shown(), 0);
  EXPECT_EQ(purse.left(), 0);
  purse.stake(-250);
  EXPECT_EQ(purse.shown(), 50);
}

TEST_F(PurseTest, MoneyFromElsewhereMayHaveToBeReadOf) {
  server = 1500;
  purse.withhold(500);
  EXPECT_EQ(purse.shown(), 1000);
  purse.begin();
  server = 1400;
  purse.end();
  EXPECT_EQ(purse.shown(), 900);
  EXPECT_EQ(purse.left(), 1400);
  purse.withhold(-500);
  EXPECT_EQ(purse.shown(), 1400);
}

TEST_F(PurseTest, AStakeIsChargedOnce) {
  for (const bool isOvertaken : {false, true}) {
    server = 1000;
    purse.stake(300);
    if (!isOvertaken) purse.begin();
    server = 700;
    EXPECT_EQ(purse.shown(), 700);
    purse.begin();
    EXPECT_EQ(purse.shown(), 700);
    purse.end();
    EXPECT_EQ(purse.shown(), 700);
  }
}

// The line was silent as bets were closed: the server has charged the last report, and says so afterwards.
TEST_F(PurseTest, TheBetThatTheServerHoldsIsTakenOffOnce) {
  for (const int64_t laid : {0, 100, 300, 500}) {  // since that report
    server = 1000;
    purse.stake(laid);
    purse.begin();
    server = 700;
    purse.hold(300);
    EXPECT_EQ(purse.shown(), 700) << laid;
    server = 1300;
    EXPECT_EQ(purse.shown(), 700) << laid;
    purse.count(600);
    purse.end();
    EXPECT_EQ(purse.shown(), 1300) << laid;
  }
  purse.begin();
  purse.hold(300);  // the answer comes before the charge
  EXPECT_EQ(purse.shown(), 1000);
  server = 1000;
  EXPECT_EQ(purse.shown(), 1000);
}

TEST_F(PurseTest, AWinShowsWhenItIsCounted) {
  purse.begin();
  server = 900;  // the bet, which the game has not staked
  EXPECT_EQ(purse.shown(), 900);
  server = 1400;
  EXPECT_EQ(purse.shown(), 900);
  EXPECT_EQ(purse.left(), 1400);
  purse.count(200);
  EXPECT_EQ(purse.shown(), 1100);
  purse.end();
  EXPECT_EQ(purse.shown(), 1400);
}

TEST_F(PurseTest, ANoticeMayBeLateAndTellOfBetAndWinAtOnce) {
  purse.stake(100);
  purse.begin();
  purse.count(500);
  purse.end();
  EXPECT_EQ(purse.shown(), 1400);
  server = 1400;
  EXPECT_EQ(purse.shown(), 1400);
  server = 50;  // elsewhere
  EXPECT_EQ(purse.shown(), 50);
}

TEST_F(PurseTest, ALongRoundCountsWhatOneNoticeToldOfBetAndWin) {
  const std::pair<int64_t, bool> cases[] = {{0, false},   {30, false}, {130, false},
                                            {500, false}, {30, true},  {100, true}};
  for (const auto& [won, isSaid] : cases) {
    server = 1000;
    purse.stake(100);
    purse.begin();
    server += won - 100;
    if (isSaid) purse.charged();
    EXPECT_EQ(purse.shown(), 900) << won;
    purse.countAll();
    EXPECT_EQ(purse.shown(), 900 + won) << won;
    server += 300;
    EXPECT_EQ(purse.shown(), 900 + won) << won;
    purse.end();
  }
}

TEST_F(PurseTest, TheEndTellsWhatWasPaidAndNotCounted) {
  for (const int64_t counted : {0, 500}) {
    for (const bool isAtOnce : {false, true}) {
      server = 1000;
      purse.stake(100);
      purse.begin();
      if (!isAtOnce) server = 900, purse.shown();
      server = 1400;
      purse.count(counted);
      EXPECT_EQ(purse.end(), 500 - counted) << isAtOnce;
    }
  }
}

TEST_F(PurseTest, WhatWasSaidWronglyEndsWithTheRound) {
  purse.stake(100);
  purse.begin();
  purse.count(500);
  purse.end();
  wait(3);
  EXPECT_EQ(purse.shown(), 1000);
  purse.stake(100);  // and is refused
  purse.begin();
  purse.end();
  EXPECT_EQ(purse.shown(), 1000);
}

}  // namespace
