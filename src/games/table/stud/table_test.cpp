#include "engine/scene/scene.h"
#include "framework/game/purse/won_away.h"
#include "games/table/stud/play_state.h"
#include "games/test/game_test.h"

namespace stud {
namespace {

struct StudTable : GameTest {
  GameApp& app() { return *scene::one<GameApp>(); }
  std::string sent(const std::string& key) { return server.journal(key).back().text; }
  void sit(const std::string& deal) {
    if (!deal.empty()) server.deal(deal);
    d.tap("Themes/Level 1");
  }
};

TEST_F(StudTable, WhoHasFoldedDoesNotWaitLongForTheOthers) {
  sit("big");
  waitToTap("Actions/Fold");
  d.tap("Actions/Fold");
  const auto isAtTheLevels = [this] {
    if (d.canTap("Exit/Leave")) d.tap("Exit/Leave");
    return d.canTap("Themes/Level 1");
  };
  EXPECT_TRUE(d.until(isAtTheLevels, 35));
}

TEST_F(StudTable, ThePlayerChoosesHowMuchToRaise) {
  sit("win");
  waitToTap("Actions/Fold");
  d.run(0.4);
  visit.picture("ask");
  const std::string button = d.canTap("Actions/Raise") ? "Raise" : "Bet";
  EXPECT_EQ(d.read("Actions/" + button + "/Value"), "10");
  d.drag("Raise/Bar/Slider/Handle", {60, 0});
  d.run(0.3);
  const int64_t chosen = digitsOf(d.read("Actions/" + button + "/Value"));
  EXPECT_GT(chosen, 10);
  EXPECT_EQ(chosen % 10, 0);
  visit.picture("raise");
  const int32_t call = scene::one<BtnBarCtl>()->callBet;
  d.tap("Actions/" + button);
  d.run(0.5);
  const auto amount = uint8_t(chosen + call);
  EXPECT_EQ(sent("game<11"), text::format("{0}{1:X2}000000", {button == "Bet" ? "02" : "03", amount}));
}

TEST_F(StudTable, OnlyWhoHoldsTheHiddenCardSeesIt) {
  sit("4players");
  ASSERT_TRUE(d.until([&] { return d.canTap("Peek/Card"); }, 60));
  waitToTap("Actions/Fold");
  EXPECT_FALSE(d.sees("Tips/Back"));
  d.press("Peek/Card");
  d.run(0.6);
  visit.picture("peek");
  EXPECT_TRUE(scene::one<PeekCardCtl>()->bePeekingCard());
  d.release();
  d.run(0.6);
  EXPECT_FALSE(scene::one<PeekCardCtl>()->bePeekingCard());
  for (int seat = 0; seat < app().people(); ++seat)
    EXPECT_EQ(isCard(app().seats[size_t(seat)].cards[0]), seat == app().ownSeat());
}

TEST_F(StudTable, TheNewCardMayStayHidden) {
  sit("win");
  for (int left = 240; left > 0 && !scene::one<ChooseCardCtl>()->countdownTime; --left) {
    for (const char* button : {"Actions/Check", "Actions/Call", "Actions/Show Hand"})
      if (d.canTap(button)) {
        d.tap(button);
        break;
      }
    d.run(0.5);
  }
  ASSERT_GT(scene::one<ChooseCardCtl>()->countdownTime, 0);
  const auto before = app().own().cards;
  d.run(0.5);
  visit.picture("choose");
  d.tap("Chooser/Select/Card 5");
  d.run(1.5);
  EXPECT_EQ(sent("game<43"), "00");
  EXPECT_EQ(app().own().cards[0], before[4]);
  EXPECT_EQ(app().own().cards[4], before[0]);
  visit.picture("chosen");
}

TEST_F(StudTable, WhoStandsUpInTimeHasPaidNothing) {
  const int64_t before = credit();
  sit("");
  waitToTap("Waiting/Stand Up");
  d.tap("Waiting/Stand Up");
  waitToTap("Themes/Level 1");
  d.run(0.5);
  EXPECT_EQ(credit(), before);
  EXPECT_EQ(server.count("game<10"), 0);
}

TEST_F(StudTable, WhoGetsNoSeatChoosesAgainWhateverElseTheTableSays) {
  const int64_t before = credit();
  server.fault("game>2", "drop");
  sit("");
  ASSERT_TRUE(d.until([&] { return d.canTap("Themes/Level 1") && d.sees("Themes/Message/Message 2"); }, 60));
  d.run(1);
  EXPECT_GE(credit(), before - 5) << "the ante of the hand that was dealt without him";
}

TEST_F(StudTable, TwoHandsWithoutAnAnswerLeadAwayFromTheTable) {
  sit("4players");
  d.until([&] { return !d.canTap("Themes/Level 1"); });
  int hands = 0;
  for (int left = 500; left > 0 && !d.canTap("Themes/Level 1"); --left) {
    d.run(0.5);
    hands = server.count("game<10");
  }
  EXPECT_TRUE(d.canTap("Themes/Level 1"));
  EXPECT_EQ(hands, 2);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(StudTable, WhoHasLostHisLineReadsHowItWentOnceTheHandIsOver) {
  sit("4players");
  ASSERT_TRUE(d.until([this] { return server.count("game>10") > 0; }, 60));  // the antes are paid
  server.tell("script drop");
  ASSERT_TRUE(d.until([] { return bool(scene::one<WonAway>()); }, 90));
  EXPECT_EQ(server.books().open, 0);
}

TEST_F(StudTable, AHandGoesOnWithoutTheCardsThatWereLost) {
  for (const char* lost : {"game>10", "game>20", "game>40", "game>43"}) {
    server.fault(lost, "drop");
    visit.play("win");
  }
}

TEST_F(StudTable, AnAmountStandsInAStackForEachDigitUntilItsNumberIsThere) {
  sit("4players");
  waitToTap("Actions/Fold");
  ChipSetCtl& chips = *scene::all<ChipSetCtl>().back();
  const int32_t ratio = app().lobby.m_iRatio;
  const eng::Run few = chips.ApplyValue(1);
  d.run(0.2);
  EXPECT_TRUE(few.running()) << "the number still counts";
  d.run(0.1);
  EXPECT_FALSE(few.running());
  chips.ApplyValue(123456 / ratio);
  d.run(2);
  visit.picture("six_digits");
}

TEST_F(StudTable, TheRulesCanBeRead) {
  d.tap("TopBar/InfoBtn");
  d.run(0.8);
  visit.picture("rules");
  d.drag("Info/Pages/Sheet/View", {0, 420});
  d.run(1);
  visit.picture("rules_2");
}

}  // namespace
}  // namespace stud
