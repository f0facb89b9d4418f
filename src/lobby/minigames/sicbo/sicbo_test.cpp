/*
 * Drives the first sic bo window through the whole lobby against a test server, by taps, drags and
 * typed text, and reads back what its labels show. The fixture's helpers wait for betting time and
 * place one confirmed bet, and the tests build on these. Most rounds come from the server itself;
 * the byte test feeds raw commands by hand instead. The last test needs no lobby and gives the bet
 * log's parser its pages directly.
 */
#include "lobby/minigames/mini_test.h"
#include "lobby/minigames/sicbo/bet_log.h"
#include "lobby/minigames/sicbo/game_data.h"

namespace {

struct MiniSicBo : MiniLobby {
  MiniSicBo() : MiniLobby({"mini_sicbo"}) {}
  // The time left is in milliseconds, so more than six seconds of betting remain for the taps that
  // follow.
  void awaitBetting() {
    d.until([] { return scene::find("Dish/BetTime") && MGSicbo_GameData::Instance().m_iLeftTime > 6000; }, 60);
    d.step(3);
  }
  // Needs a side without a confirmed bet, as "Mine" must then read exactly 100. A failed ASSERT
  // here leaves this helper but not the test that called it.
  void bet(const std::string& side) {  // 100
    awaitBetting();
    d.tap("Side " + side);
    d.tap("Console/Chip 3");
    d.tap("Console/Bet");
    ASSERT_TRUE(says("Side " + side + "/Mine", "100"));
  }
};

TEST_F(MiniSicBo, TakesOneSideAndPaysAfterTheLidIsLifted) {
  enter();
  const int64_t before = server.money();
  open("RaduDovev_Icon");
  awaitBetting();
  d.tap("Side Big");
  d.tap("Console/Type");
  d.key("backspace");
  d.type("Side Big/Amount", std::to_string(before) + "\n");
  d.tap("Console/Bet");
  EXPECT_EQ(d.read("MainUI/Banner"), "You do not have enough credits.");
  picture("sicbo_console");
  d.tap("Side Big");
  // A refusal stands two seconds and fades for one, and GameMsgMgr drops words that come sooner.
  // The next refusal, for betting on both sides, needs the strip free again.
  d.run(3.2);
  bet("Big");
  d.tap("Side Big");
  d.tap("Console/Rebet");
  d.tap("Console/Clear");  // the second tap on one place
  EXPECT_EQ(d.read("Side Big/Amount"), "100");
  d.tap("Side Small");
  EXPECT_EQ(d.read("MainUI/Banner"), "You cannot bet on big and small in one round.");
  EXPECT_EQ(credit(), before - 100);

  server.deal("service15 win");
  ASSERT_TRUE(appears("Dish/Lid"));
  d.run(1.5);
  picture("sicbo_lid");
  // A drag of 60 must not give the result away; after a further 120 the winning side may show.
  d.drag("Dish/Lid", {60, 0});
  d.run(0.6);
  EXPECT_FALSE(d.sees("Side Big/Won"));
  d.drag("Dish/Lid", {120, 0});
  EXPECT_TRUE(appears("Side Big/Won", 1));
  ASSERT_TRUE(says("Side Big/Win/Number", "196"));
  d.run(0.4);
  picture("sicbo_win");
  EXPECT_GT(number("Dice/Sum"), 10);
  // The stake of 100 is gone already, and 196 comes back: before - 100 + 196 = before + 96.
  EXPECT_EQ(credit(), before + 96);
  d.tap("MainUI/Rank");
  // The score counts the whole 196 paid out, not the gain of 96.
  EXPECT_EQ(d.read("Own/Score"), "196");
  picture("sicbo_rank");
}

TEST_F(MiniSicBo, OpensFromAButtonThatCanBeDragged) {
  enter();
  ASSERT_TRUE(appears("Sic Bo Button"));
  picture("sicbo_button");
  const Vec3 before = scene::find("Sic Bo Button")->pos();
  d.drag("Sic Bo Button", {-200, -100});
  d.run(0.5);
  EXPECT_LT(scene::find("Sic Bo Button")->pos().x, before.x - 100);
  // The end of a drag must not count as a tap, or moving the button would open the window.
  EXPECT_FALSE(d.canTap("MainUI/Rank")) << "it was no touch";
  d.tap("Sic Bo Button");
  d.run(0.5);
  EXPECT_TRUE(d.canTap("MainUI/Rank"));
}

TEST_F(MiniSicBo, ShowsTalkRoadsAndPastBets) {
  enter();
  open("RaduDovev_Icon");
  d.tap("MainUI/Chat");
  d.type("Chat Page/Words", "<size=90>hello");
  d.tap("Chat Page/Send");
  d.run(0.2);
  // The typed "<" comes back as "‹", so a player's words cannot act as a markup tag, while the
  // colour tag around the name still does.
  EXPECT_NE(column("View/Talk", "Text").find("[demo]</color> ‹size=90>hello|"), std::string::npos);
  picture("sicbo_chat");
  d.tap("Chat Page/Close");
  for (const std::string page : {"Info", "Road", "Trend"}) {
    d.drag("MainUI/RoundNum", {300, 200});
    d.tap("MainUI/" + page);
    picture("sicbo_" + page);
    d.tap(page + " Page/Close");
  }

  const std::string history = "/PlatformWeb/MGRaduDovevBetHistory.ashx";
  // The three faulty answers use up the three tries of one load, so the error shows and the next
  // opening gets a proper page.
  server.fault("http>" + history, "body", "<BetHistory/>", 3);
  d.tap("MainUI/Past 1");
  EXPECT_TRUE(says("MainUI/Banner", "Load Error"));
  d.tap("Log Page/Close");
  d.run(3);
  d.tap("MainUI/Past 1");
  // Records run from the oldest to the newest, so the back one belongs to the latest past round.
  const std::string sum = "= " + std::to_string(MGSicbo_GameData::Instance().m_vec_Record.back().m_iSum);
  EXPECT_TRUE(says("Log Page/Result", sum));
  picture("sicbo_log");
  d.tap("Log Page/Older");
  d.run(1);
  d.tap("Log Page/Newer");
  EXPECT_EQ(d.read("Log Page/Result"), sum);
  // After the three failed tries, the latest round and the older one cost one request each. Going
  // back to the newer one must ask for nothing.
  EXPECT_EQ(server.count("http<" + history), 3 + 2) << "three tries, and then each round once";
}

TEST_F(MiniSicBo, GoesOnOverASlotAndAfterACutLink) {
  enter();
  playGravona();
  d.run(3);
  open("RaduDovev_Icon");
  bet("Small");
  d.run(2);
  picture("sicbo_over_slot");
  EXPECT_EQ(number("TopBar/Credit/Number"), server.money());

  const Ref<Object> window = scene::find("Mini Games/RaduDovev");
  server.tell("close base");
  // The reference turns null once the old window is destroyed, so this waits for a new window and
  // not for the one that was open before the cut.
  ASSERT_TRUE(d.until([&] { return !window && scene::find("Mini Games/RaduDovev"); }, 60));
  // Coming back after the cut must not leave a second list or further icons beside the first.
  EXPECT_EQ(scene::all<MiniGameListManager>().size(), 1u);
  EXPECT_EQ(scene::all<MiniGameIconController>().size(), 2u);
  EXPECT_TRUE(d.until([&] { return server.books().open == 0; }, 60)) << "the bet is played out";
}

TEST_F(MiniSicBo, LeavesNothingToTheNextPlayer) {
  enter();
  open("RaduDovev_Icon");
  bet("Big");
  d.tap("MainUI/Close");
  changePlayer();
  EXPECT_FALSE(d.sees("RaduDovev/MainUI"));
  open("RaduDovev_Icon");
  EXPECT_EQ(d.read("Side Big/Mine"), "0");
  EXPECT_TRUE(MGSicbo_GameData::Instance().m_vec_iMyBet.empty());
}

TEST_F(MiniSicBo, SpeaksTheServicesBytesAndTellsOfItsSilence) {
  enter();
  open("RaduDovev_Icon");
  // Bet time, round, state, time left, totals, players, rate, chips, three past rounds, times, no draw, next round
  hear("service15", 0,
       "14000000 02010000 01000000 dc1e0000 0200 3730 0100 35 02000000 01000000 c4000000 0200 0a000000 dc050000 "
       "03000000 ff000000 0300 343135 00010000 0400 31313131 01010000 0300 343136 06000000 05000000 0000 00000000");
  // The service's own messages are dropped from here on, so the state stays as the bytes above
  // told it. The bet below therefore gets no answer, which the last check of this part relies on.
  server.fault("service15>*", "drop", "", -1);
  open("RaduDovev_Icon");
  const MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  // Round 258 and the small side's total of 70 stand next to each other in the joined text, hence
  // "#25870"; the 2 is the number of players.
  EXPECT_EQ(d.read("RoundNum") + d.read("Side Small/Total") + " " + d.read("Side Small/Players"), "#25870 2");
  d.tap("MainUI/Road");
  // Record::of gives an empty record for four dice and readJoin leaves it out, so three past
  // rounds count as one to one.
  EXPECT_EQ(d.read("BeadCount"), "1  :  1") << "10 is small, 11 is big, and four dice are none";
  d.tap("Road Page/Close");
  d.tap("Side Big");
  d.tap("Console/Chip 2");
  d.tap("Console/Double");
  d.tap("Console/Bet");
  expectSent("service15<60", "02010000 01000000 b80b0000 b80b0000 01000000");
  EXPECT_TRUE(says("MainUI/Banner", "The server does not answer. Please check your network.", 6));

  server.tell("clear");
  hear("service15", 60, "00000000 02010000 02000000 0200 0a000000 b80b0000 c20b0000 01000000");
  // The service's list of bets counts, not the taps made here: 10 + 3000 = 3010.
  EXPECT_EQ(d.read("Side Big/Mine"), "3010");
  EXPECT_EQ(data.m_vec_iMyBet, (std::vector{10, 3000}));
  d.tap("MainUI/Chat");
  // The name travels as narrow text and the words as wide text, so a Thai letter in the words must
  // come through whole.
  hear("service15", 72, "07000000 0200 416c 0200 6800 010e");
  EXPECT_NE(column("View/Talk", "Text").find("[Al]</color> hก|"), std::string::npos);
}

TEST(MiniSicBoBetLog, ReadsPagesAndRefusesWhatIsNotWhole) {
  const auto read = [](const std::string& pages, uint32_t round = 7) {
    return MGSicbo_BetLog::parse("<BetHistory><Main>7;now;416;1;10;0;20;39;2</Main>" + pages + "</BetHistory>", round);
  };
  // In a page "#" parts small from big, ";" parts the lines and ":" a line's four fields. The
  // second line after "#" is thus big's entry 1, and a page of "#" alone has two empty sides.
  const std::string whole = R"(<Page id="1">t:a:10:0#t:b:5:9;t:c:15:30</Page><Page id="2">#</Page>)";
  const MGSicbo_BetLog log = read(whole);
  EXPECT_EQ(log.refunds[sicbo::BIG], "39");
  EXPECT_EQ(log.m_vec_page.at(0)[sicbo::BIG].at(1), (MGSicbo_BetLog::Line{"t", "c", "15", "30"}));
  EXPECT_TRUE(log.m_vec_page.at(1)[sicbo::SMALL].empty());
  // Refused in turn: a log of another round than the one asked for, a log that lacks its second
  // page, and a line with two fields instead of four.
  EXPECT_THROW(read(whole, 8), Error);
  EXPECT_THROW(read(R"(<Page id="1">#</Page>)"), Error);
  EXPECT_THROW(read(R"(<Page id="1">t:a#</Page><Page id="2"/>)"), Error);
}

}  // namespace
