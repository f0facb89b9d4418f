/*
 * Plays the machine as a player would, by tapping buttons and reading labels, and compares that
 * with the state of GameApp and the requests in the server's journal. The helpers lead from stage
 * to stage: deal brings the first five cards, winWith also draws and stops where the win can be
 * collected, and rest takes what is left until a bet can be chosen again. What the server should
 * deal is named before the tap that asks for it.
 */
#include "app/version.h"
#include "engine/scene/scene.h"
#include "games/table/ludmire/table/game_app.h"
#include "games/test/game_test.h"

namespace ludmire {
namespace {

struct LudmireMachine : GameTest {
  int64_t win() { return digitsOf(d.read("Bar/Win/Label")); }
  std::string lastRequest(const std::string& key) { return server.journal(key).back().text; }
  void deal(const std::string& what) {
    server.deal(what);
    d.tap("Bar/Deal");
    // The button has to be seen shut first; otherwise the wait below could end at once on the
    // button as it was before the tap.
    ASSERT_TRUE(d.until([&] { return !d.canTap("Bar/Deal"); }, 5)) << "it is shut while the cards come";
    waitToTap("Bar/Deal");
  }
  void winWith(const std::string& what) {
    deal(what);
    d.tap("Bar/Deal");
    waitToTap("Bar/Collect");
    d.step(3);
  }
  void rest() {  // taking what was won
    // Tries for up to 120 half seconds. It taps Collect whenever that is possible, as one tap need
    // not be enough to bring the table to rest.
    for (int left = 120; left > 0 && !d.canTap("Bar/Add"); --left) {
      if (d.canTap("Bar/Collect")) d.tap("Bar/Collect");
      d.run(0.5);
    }
    ASSERT_TRUE(d.canTap("Bar/Add"));
    d.run(0.5);
    EXPECT_EQ(credit(), server.money());
  }
};

TEST_F(LudmireMachine, KeepsTheCardsThatThePlayerHolds) {
  d.tap("Bar/Add");
  d.step(2);
  EXPECT_EQ(d.read("Bar/TotalBet/Label"), "100");
  deal("pair");
  EXPECT_EQ(lastRequest("game<10"), "14000000");
  GameApp& app = *scene::one<GameApp>();
  const Bytes dealt = app.cards;
  // The card may already be held after the deal, so the test expects the tap to turn this round,
  // not to end in a hold.
  const bool wasHeld = app.holds[0] == 1;
  d.tap("Holds/Basic/Hold 1");
  d.run(0.5);
  EXPECT_EQ(app.holds[0] == 1, !wasHeld);
  EXPECT_EQ(d.sees("Holds/Basic/Hold 1/Mark"), !wasHeld);
  const Bytes holds = app.holds;
  d.tap("Bar/Deal");
  d.run(1);
  // One byte follows for each place: holding the first and the third card gives 05000100010000.
  std::string sent = "0500";
  for (const uint8_t hold : holds) sent += hold ? "01" : "00";
  EXPECT_EQ(lastRequest("game<11"), sent);
  for (size_t place = 0; place < kCards; ++place)
    if (holds[place]) EXPECT_EQ(app.cards[place], dealt[place]);
  rest();
}

// The win is 10 in bets and 50 in money. Half, 5, is staked and the other half is paid at once as
// 25. The right guess makes the stake 10 again, so the label reads 50. The second time goes the
// same way: 25 more is paid, and the last 50 is collected, 100 in all.
TEST_F(LudmireMachine, HalfOfAWinIsPaidAtOnce) {
  winWith("win");
  GameApp& app = *scene::one<GameApp>();
  ASSERT_EQ(app.win, 10);
  const int64_t before = credit();
  d.tap("Bar/Half");
  d.step(3);
  EXPECT_EQ(credit(), before + 25);
  waitToTap("Double/Small");
  visit.picture("guess");
  server.deal("doublesmall");
  d.tap("Double/Small");
  waitToTap("Bar/Half");
  EXPECT_EQ(lastRequest("game<20"),
            "05000000"
            "00"
            "00");
  EXPECT_EQ(win(), 50);
  d.tap("Bar/Half");  // the very same request once more
  waitToTap("Double/Small");
  server.deal("doublesmall");
  d.tap("Double/Small");
  // The second request looks just like the first one in the journal, so the count in the answer
  // shows that it was played.
  EXPECT_TRUE(d.until([&] { return app.doubleAck->mWinCount == 2; }));
  rest();
  EXPECT_EQ(credit(), before + 100);
}

TEST_F(LudmireMachine, WhatIsNoCardIsMissingAmongTheLastOnes) {
  visit.leave();
  // Set between leaving and entering, so that it is in force from the start of the new visit.
  server.fault("game>21", "patch", "2:00");
  visit.enter(gamePlayers().at(0));
  winWith("win");
  d.tap("Bar/Half");
  waitToTap("Double/Small");
  rest();
}

TEST_F(LudmireMachine, AStakeThatIsNotPlayedComesBack) {
  winWith("straight");
  const int64_t before = credit(), won = win();
  d.tap("Bar/Double");
  d.step(3);
  // Doubling stakes twice the win, and the player adds the second part from the credit. With a win
  // of 100 the credit falls by 100; taking the stake of 200 back then leaves it 100 above where it
  // was.
  EXPECT_EQ(credit(), before - won);
  rest();
  EXPECT_EQ(credit(), before + won);
  EXPECT_EQ(server.count("game<20"), 0);
}

TEST_F(LudmireMachine, TheTipChangesWithTheCountdown) {
  winWith("win");
  // Each turn lasts three seconds and reads the tip one second into it, that is at 1, 4 and 7
  // seconds.
  for (const char* words : {"COLLECT OR HALF", "W-UP OR DOUBLE", "COLLECT OR HALF"}) {
    d.run(1);
    EXPECT_EQ(d.read("Tips/Line/Text"), words) << d.read("Tips/Line/Number");
    d.run(2);
  }
}

TEST_F(LudmireMachine, WithoutATimeLimitTheTipGoesBetweenItsWords) {
  scene::one<GameApp>()->table.mSettleTime = 0;
  winWith("win");
  for (const char* words : {"COLLECT OR HALF", "W-UP OR DOUBLE", "COLLECT OR HALF"}) {
    // With no countdown to go by, the test follows the text itself as it appears and goes away
    // between the words.
    ASSERT_TRUE(d.until([&] { return d.sees("Tips/Line/Text"); }, 3));
    EXPECT_EQ(d.read("Tips/Line/Text"), words);
    ASSERT_TRUE(d.until([&] { return !d.sees("Tips/Line/Text"); }, 3));
  }
}

TEST_F(LudmireMachine, TheDealButtonNamesTheStakeThatWasLost) {
  winWith("win");
  d.tap("Bar/W-Up");
  waitToTap("Double/Small");
  // The cards come out big while the player taps small, so the stake is lost.
  server.deal("doublebig");
  d.tap("Double/Small");
  ASSERT_TRUE(d.until([&] { return d.sees("Bar/Deal"); }, 20));
  EXPECT_EQ(d.read("Bar/Deal/Stake"), "W-UP");
  EXPECT_FALSE(d.sees("Bar/Deal/Word"));
  visit.picture("lost");
  rest();
  EXPECT_TRUE(d.sees("Bar/Deal/Word"));
}

TEST_F(LudmireMachine, ARefusedDealEndsAutoPlayAndLeavesTheTableFree) {
  // The server's own answer is dropped, so the refusal handed in below is the only one that the
  // game gets.
  server.fault("game>10", "drop");
  // Held for 1.2 seconds, longer than the 0.9 that the deal button needs by default, so this opens
  // the choice of rounds instead of dealing.
  d.press("Bar/Deal"), d.run(1.2), d.release();
  waitToTap("Auto/Games 1"), d.tap("Auto/Games 1");
  ASSERT_TRUE(d.until([&] { return server.count("game<10") == 1; }));
  GameLink::Command refusal = commandOf(LUDMIRE_G2U_ERROR_ACK, Cmd_ErrorAck{1});
  refusal.ResetContentPosition();
  scene::one<GameLink>()->receive(refusal);
  // Long enough for another round to begin, which must not happen while the message is open.
  d.run(10);
  EXPECT_NE(message(), "");
  EXPECT_EQ(server.count("game<10"), 1) << "he has not read it yet";
  d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
  d.run(0.5);
  EXPECT_TRUE(d.canTap("Bar/Add"));
  EXPECT_FALSE(d.sees("Cards"));
}

TEST_F(LudmireMachine, PlaysRoundsByItself) {
  const int rounds = server.count("game<10");
  d.press("Bar/Deal");
  d.run(1.2);
  d.release();
  waitToTap("Auto/Games 1");
  visit.picture("auto");
  d.tap("Auto/Games 1");
  d.step(3);
  // The first of the ten rounds is already taken off the counter.
  EXPECT_EQ(d.read("Bar/Stop/Games"), "9");
  ASSERT_TRUE(d.until([&] { return d.canTap("Bar/Add"); }, 300));
  EXPECT_EQ(server.count("game<10"), rounds + 10);
  rest();
}

TEST_F(LudmireMachine, HasThreeDresses) {
  for (const char* dress : {"sea", "sweets"}) {
    // From the basic dress this leads to the sea and then to the third one.
    ++scene::one<GameApp>()->theme;
    d.run(2);
    visit.picture(dress + std::string("_rest"));
    deal("win");
    visit.picture(dress + std::string("_hand"));
    d.tap("Bar/Deal");
    waitToTap("Bar/W-Up");
    d.tap("Bar/W-Up");
    waitToTap("Double/Big");
    visit.picture(dress + std::string("_double"));
    // No outcome is set for this guess, so rest has to cope with a win as well as with a loss.
    d.tap("Double/Big");
    rest();
  }
}

struct LudmireTesters : LudmireMachine {
  void SetUp() override {
    // The flag is static and outlives the test: it is set before the game is entered, and TearDown
    // has to set it back or the tests that follow would run with it.
    plexaslib::VersionEx::IS_RELEASE_VERSION = false;
    LudmireMachine::SetUp();
  }
  void TearDown() override { plexaslib::VersionEx::IS_RELEASE_VERSION = true; }
};

TEST_F(LudmireTesters, ReadInTheLogWhatTheyChanged) {
  // Static because the listener is not taken off at the end and must not write to a string that is
  // gone.
  static std::string logged;
  log::written.add([](log::Level, std::string_view line) { logged.append(line) += '\n'; });
  const Ref<CheatKeys> keys = scene::one<CheatKeys>();
  keys->chosen(-3);
  keys->chosen(CHEAT_JP_AAA);
  d.run(1);
  EXPECT_NE(logged.find("[GAME] Switch Theme: 1\n"), std::string::npos);
  EXPECT_NE(logged.find("[GAME] cheat ack: {mCheatKey:12}\n"), std::string::npos) << logged;
}

TEST_F(LudmireMachine, TellsItsRules) {
  waitToTap("TopBar/InfoBtn");
  d.tap("TopBar/InfoBtn");
  d.run(1);
  visit.picture("rules");
  // The first page is pictured above; three drags lead to pages 2, 3 and 4.
  for (int page = 2; page < 5; ++page) {
    d.drag("Info/Pages/Sheet/View", {0, 420}, 0.6);
    d.run(1);
    visit.picture("rules_" + text::number(page));
  }
}

}  // namespace
}  // namespace ludmire
