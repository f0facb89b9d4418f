/*
 * Tests the parsers on fixed replies, then the leaderboard in a running lobby against a server
 * whose replies can be delayed, failed or replaced. The lobby tests read texts from the scene and
 * count the commands that reached the server, so they check what is shown as well as what is asked
 * again. Replies set by pretend() stay in force until heal(), which has to come before the normal
 * course is tested.
 */
#include "app/config/refusal.h"
#include "lobby/features/feature_test.h"
#include "lobby/features/leaderboard/leaderboard_system.h"

namespace {

const std::string kBoard = "Leaderboard Window/Page/Window/", kBoards = kBoard + "Boards/",
                  kAsked = "platform<LeaderBoard/";

struct Leaderboard : FeatureLobby {
  Leaderboard() : FeatureLobby({"leaderboard"}) { hasBeenHere(); }
  // The half second gives the waiting sign time to appear, as the wait could otherwise be over
  // before anything was asked.
  void settle() {
    d.run(0.5);
    d.until([this] { return !d.sees(kBoard + "Busy"); });
  }
};

TEST(LeaderboardRanking, ReadsBandsTheOwnRowAndWhomToPass) {
  const auto ranking =
      Leaderboard_Ranking::parse(Json::parse(R"({"Rank":[{"vyrn_id":"a","NickName":"A"},{"vyrn_id":"b"},
      {"vyrn_id":"c"},{"vyrn_id":"me","NickName":"Me","Score":5,"Vip":{"VipType":"Royal"}}],
      "Odds":[{"RankRange":[0,1],"Data":[{"Item":"Coin","Amount":9}]},{"RankRange":[2,99],"Data":[{"Item":"Coin","Amount":3}]}]})"),
                                 "me");
  // No SelfRank is given, so own is the fourth row. The band from 2 to 99 is cut to indices 2 and
  // 3 and pays ranks 3 and 4; the band from 0 to 1 pays rank 1, and rank 2 falls between them.
  EXPECT_EQ(ranking.own.m_iRanking, 4);
  EXPECT_TRUE(ranking.own.isRoyal && ranking.own.m_strPlayerName.empty());
  EXPECT_EQ(ranking.own.m_iReward, 3);
  EXPECT_EQ(ranking.rows[0].m_iReward, 9);
  EXPECT_EQ(ranking.rows[1].m_iReward, 0);
  // The smallest of 3, 10 and 4 is 3; with two winners it is 2.
  EXPECT_EQ(ranking.closest(10)->m_iRanking, 3);
  EXPECT_EQ(ranking.closest(2)->m_iRanking, 2);
  EXPECT_FALSE(Leaderboard_Ranking::parse(Json::object(), "me").closest(10));

  const auto board = Leaderboard_InfoData::parse(
      Json::parse(R"({"TitleId":"FishTotalWin","Catalog":"","Vip":{"Vip":[2,6],"RoyalVip":[3,3]}})"));
  EXPECT_EQ(joined({board->sTitleId, board->sCompetitionType, board->sVIPRange, board->sRoyalVIPRange}),
            "FISH, Total Win, VIP2~VIP6, Royal VIP");
  EXPECT_FALSE(Leaderboard_InfoData::parse(Json::parse(R"({"TitleId":"Odd"})")));
}

TEST_F(Leaderboard, PagesItsRewardsInAndPaysEachOnce) {
  enter();
  server.tell("feature leaderboard 44");
  d.run(31);
  const int64_t before = server.money();
  const int counts = server.count(kAsked + "GET_REWARD");
  EXPECT_TRUE(d.sees("Leaderboard/Dot") && d.sees("Leaderboard/Glow"));
  d.tap("Leaderboard");
  settle();
  EXPECT_EQ(server.count(kAsked + "GET_REWARD") - counts, 6) << "20, 20 and 5 that wait, then the latest";
  server.fault("platform>LeaderBoard/TAKE_REWARD", "drop");
  d.tap(kBoard + "Rewards/List/Rows/Prize/Collect");
  settle();
  EXPECT_EQ(server.money(), before + 500);
  EXPECT_EQ(server.count(kAsked + "TAKE_REWARD"), 1);
  d.run(0.3);
  look("board_rewards");

  pretend("LeaderBoard/TAKE_REWARD", R"({"Code":-3})");
  d.tap(kBoard + "Rewards/Collect All");
  EXPECT_TRUE(told("Leaderboard: (-3)"));
  heal();
  d.tap("Leaderboard");
  settle();
  d.tap(kBoard + "Rewards/Collect All");
  settle();
  // The 45 rewards paged in are 44 of 500 and one of 1000, which makes 23000 with the one
  // collected singly.
  EXPECT_EQ(credit(), before + 44 * 500 + 1000);
  EXPECT_FALSE(d.canTap(kBoard + "Rewards/Collect All") || d.sees("Leaderboard/Dot"));
  // Four counts are packed into one number, a digit each: 212 stands for two of 2006001, one of
  // 2006004, two of 2006005 and none of 2006002.
  EXPECT_EQ(used(2006001) + 10 * used(2006004) + 100 * used(2006005) + 1000 * used(2006002), 212);
}

TEST_F(Leaderboard, OpensInAGameThatCountsAndKeepsWhatItHasSeen) {
  enter();
  playGravona();
  // Nothing has tapped the icon: the window came by itself on entering the game.
  tapSoon(kBoard + "Rewards/Collect All");
  settle();
  d.tap(kBoard + "Close");
  tapSoon("SlotBar/SpinBtn");
  d.run(16);
  tapSoon("List/Fold");  // it has folded by itself
  settle();
  d.tap("Leaderboard");
  settle();
  EXPECT_EQ(d.read(kBoards + "Left/Rows"), "SPECIFY");
  EXPECT_EQ(d.read(kBoards + "Info/Games"), "Gravona");
  EXPECT_EQ(d.read(kBoards + "Info/Who"), "All VIP, All Royal VIP");
  EXPECT_TRUE(d.read(kBoards + "Info/Left").starts_with("Time left: 00:09:"));
  EXPECT_EQ(d.read(kBoards + "Own/WinNum"), std::to_string(server.books().bet));
  EXPECT_EQ(d.read(kBoards + "Closest/Rank"), "10");
  look("board_event");

  const int rankings = server.count(kAsked + "GET_RANK");
  // The Routine list is held back for two seconds while History is opened, and the three seconds
  // of running let it arrive under the other tab.
  server.fault("platform>LeaderBoard/GET_RANK_INFO", "delay", "2");
  d.tap(kBoard + "Tabs/Routine");
  d.tap(kBoard + "Tabs/History");
  d.run(3);
  EXPECT_EQ(column(kBoards + "Left/Rows", "Lower"), "ALL Total Bet|SLOT Total Win|SPECIFY Total Bet|")
      << "the late answer is only kept";
  EXPECT_EQ(d.read(kBoards + "Own/Rank"), "20+");
  EXPECT_EQ(d.read(kBoards + "Info/Left"), "Time up");
  d.tap(kBoards + "Info/Round");
  look("board_history");
  scene::find("Options/List/Content")->children()[1]->get<Touch>()->click();
  settle();
  EXPECT_EQ(server.count(kAsked + "GET_HISTORY"), 2);
  d.tap(kBoard + "Tabs/Activity");
  EXPECT_TRUE(d.sees(kBoards + "Closest"));
  d.tap(kBoard + "Tabs/Routine");
  settle();
  EXPECT_FALSE(d.sees(kBoards + "Closest"));
  // Just the Routine ranking was new; the return to Activity was served from what was kept, and
  // the past rounds used GET_HISTORY.
  EXPECT_EQ(server.count(kAsked + "GET_RANK"), rankings + 1);

  server.fault("platform>LeaderBoard/GET_RANK", "status", "500", -1);
  // The assignment gives the second row a name of its own and passes that name to tap.
  d.tap(scene::find(kBoards + "Left/Rows")->children()[1]->name = "Second Board");
  EXPECT_TRUE(told(refusalText("Timeout", 2)));
  EXPECT_FALSE(d.sees(kBoard + "Busy"));
  EXPECT_EQ(used(2006003), 1);
}

TEST_F(Leaderboard, GoesWhileItIsNotOpenAndComesBack) {
  enter();
  // The code is kNotOpen, at which the launcher removes icon and window.
  pretend("LeaderBoard/GET_RANK_INFO", R"({"Code":-10})");
  EXPECT_TRUE(d.until([] { return !scene::find("Leaderboard"); }));
  heal();
  // The launcher asks again 180 seconds after it withdrew, so 185 leaves five for the reply and
  // the build.
  EXPECT_TRUE(appears("Leaderboard/Dot", 185));
}

}  // namespace
