#include "engine/scene/scene.h"
#include "games/table/fendlow/main_game.h"
#include "games/test/game_test.h"

namespace {

using namespace Fendlow;

struct Duel : GameTest {
  void fight(const std::string& deal) {
    server.deal(deal);
    d.tap("Choose/Stake 3"), d.tap("Choose/Length 1"), d.tap("Choose/Start");
    ASSERT_TRUE(d.until([&] { return d.canTap("Punches/Confirm"); }, 30));
    d.run(0.3);
  }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
};

TEST_F(Duel, AMatchIsWonPaidAndFoughtOnceMore) {
  fight("win");
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  EXPECT_EQ(credit(), 499500);
  d.tap("Punches/Punch 2");
  d.tap("Punches/EmojiBtn");
  d.picture("fendlow_emojis.png");
  d.tap("Punches/Emojis/Emoji 1");
  d.tap("Punches/Confirm");
  d.tap("Punches/Punch 1");  // too late
  d.run(0.4);
  d.picture("fendlow_chosen.png");
  EXPECT_TRUE(d.sees("Duel/Own/Bubble"));
  EXPECT_EQ(server.journal("game<210").at(0).text, "01");
  EXPECT_EQ(server.journal("game<110").at(0).text, "010000000200000002");  // serial number, counter, paper

  ASSERT_TRUE(d.until([&] { return d.sees("Duel/Own/Tag"); }, 30));
  d.run(0.9);
  d.picture("fendlow_tag.png");
  ASSERT_TRUE(d.until([&] { return d.sees("Award"); }, 30));
  d.run(1);
  d.picture("fendlow_award.png");
  EXPECT_EQ(d.read("Award/Amount"), "950");
  ASSERT_TRUE(d.until([&] { return d.canTap("Continue/Yes"); }, 30));
  d.run(1);
  EXPECT_EQ(credit(), 500450);
  d.tap("Continue/Yes"), d.run(0.2);
  EXPECT_FALSE(d.canTap("Continue/No"));
  d.picture("fendlow_continue.png");
  EXPECT_TRUE(server.journal("game<20").at(1).text.ends_with("010000000300000001000000"));
}

TEST_F(Duel, WhoLetsTheTimeRunOutShowsTheFistThatWasSetForTheRound) {
  d.tap("Choose/PresetsBtn");
  for (int taps = 0; taps < 3; ++taps) d.tap("Presets/Page/Slot 1/Ground");
  d.picture("fendlow_presets.png");
  d.tap("Presets/Page/Save");
  d.tap("Choose/PlayerBtn");
  d.tap("Player/Page/Rate 2");
  d.tap("Player/Page/Head");
  d.picture("fendlow_player.png");
  d.tap("Player/Page/Heads/Head 5"), d.tap("Player/Page/Close");
  d.run(0.2);
  EXPECT_EQ(server.journal("game<230").at(1).text, "08000001050300000000");

  fight("lose");
  ASSERT_TRUE(d.until([&] { return !server.journal("game<110").empty(); }, 30));
  EXPECT_TRUE(server.journal("game<110").at(0).text.ends_with("03"));
  ASSERT_TRUE(d.until([&] { return d.sees("Lose"); }, 30));
  d.run(0.7);
  d.picture("fendlow_lose.png");
  EXPECT_TRUE(d.sees("Duel/Own/Win Rate"));
}

TEST_F(Duel, ASearchCanBeGivenUpAndARefusalIsExplained) {
  d.tap("Choose/Stake 1"), d.tap("Choose/Length 1"), d.tap("Choose/Start");
  d.run(1.5);
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
  server.fault("game>111", "patch", "0:ffffffff");
  ASSERT_TRUE(d.until([&] { return d.canTap("Punches/Confirm"); }, 30));
  d.tap("Punches/Confirm");
  d.run(1);
  EXPECT_EQ(d.read("MessageBox/Window/Text"), "Player State Error.");
}

TEST_F(Duel, ASecondMatchThatEndsBehindASilentLineLeadsBackToTheStakes) {
  visit.play("lose");
  server.deal("lose");
  d.tap("Choose/Stake 3"), d.tap("Choose/Length 1"), d.tap("Choose/Start");
  d.run(2);
  server.tell("silence 50");
  d.run(51);
  EXPECT_TRUE(d.until([&] { return d.canTap("Choose/Start"); }, 60));
  EXPECT_EQ(credit(), server.money());
}

TEST_F(Duel, ADuelThatTheServerHasLostEnds) {
  fight("lose");
  server.fault("game>101", "drop", "", -1);
  visit.seeOpenedAnew(65);
}

TEST_F(Duel, TheFistsHaveBeenThrownWhenTheWinComes) {
  fight("win");
  d.tap("Punches/Punch 2"), d.tap("Punches/Confirm"), d.run(0.5);
  server.tell("silence 20");
  ASSERT_TRUE(d.until([&] { return d.sees("Award"); }, 40));
  d.run(1.2);
  EXPECT_EQ(scene::one<GameCtrl>()->self->fist->current()->animation, "IdlePaper");
}

TEST_F(Duel, AFistThatComesAfterTheMatchDoesNotEndTheVisit) {
  visit.play("lose");
  server.push("game", 111, "ffffffff");
  d.run(1);
  EXPECT_TRUE(d.canTap("Choose/Start"));
}

TEST_F(Duel, WhoCannotPayAnotherMatchChoosesAgain) {
  fight("lose");
  d.tap("Punches/Confirm");
  ASSERT_TRUE(d.until([&] { return d.canTap("Continue/Yes"); }, 60));
  server.tell("money 10");
  d.tap("Continue/Yes");
  ASSERT_TRUE(d.until([&] { return d.sees("MessageBox/Window/Text"); }, 10));
  EXPECT_EQ(d.read("MessageBox/Window/Text"), "Player Money Not Enough To Bet");
  d.tap("MessageBox/Window/Btn_Confirm");
  server.tell("money 5000");
  ASSERT_TRUE(d.until([&] { return d.canTap("Choose/Start"); }, 20));
  visit.play("lose");
}

TEST_F(Duel, AnAnswerThatComesTooLateForAnotherMatchDoesNotEndTheVisit) {
  fight("lose");
  d.tap("Punches/Confirm");
  ASSERT_TRUE(d.until([&] { return d.canTap("Continue/Yes"); }, 60));
  server.fault("game>21", "patch", "0:ffffffff");
  d.tap("Continue/Yes");  // the rival may want more, too
  EXPECT_TRUE(d.until([&] { return d.canTap("Choose/Start") || d.canTap("Punches/Confirm"); }, 60));
}

TEST_F(Duel, RequestsThatCrossTheirAnswersOnASlowLineAreAnsweredAll) {
  server.tell("delay 5");
  visit.play("lose");
  server.tell("clear");
  d.run(15);
  EXPECT_TRUE(d.canTap("Choose/Start")) << "nothing is waited for";
}

TEST_F(Duel, TheRulesHideTheTopBar) {
  d.tap("TopBar/InfoBtn");
  d.run(0.2);
  d.picture("fendlow_rules.png");
  EXPECT_FALSE(d.sees("TopBar/Credit"));
  d.tap("Info/Close");
  EXPECT_TRUE(d.sees("TopBar/Credit"));
}

}  // namespace
