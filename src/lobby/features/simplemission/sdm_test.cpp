/*
 * Tests the reading of a reply and the spread of pictures on their own, then plays the feature in
 * a lobby through taps and the texts on screen. The server is steered by commands, delayed or
 * dropped messages and replies made up for one command, until heal() ends them. Between them the
 * tests cover lost and late answers, a finished ladder, settling up, and the closing and return of
 * the icon.
 */
#include "app/version.h"
#include "lobby/features/feature_test.h"
#include "lobby/features/simplemission/sdm_ctrl.h"

namespace {

using namespace SimpleDailyMission;
const std::string kPanel = "Daily Mission/Page/Window/", kIcon = "SimpleDailyMission";

struct DailyMission : FeatureLobby {
  DailyMission() : FeatureLobby({"daily_mission"}) {}
  // The cells are copies of one object, so the wanted one is renamed to give it a path of its own,
  // and that name is returned. The name goes with the cell: after the ladder is rebuilt this has
  // to be called again.
  static std::string cell(size_t i) {
    return scene::find(kPanel + "Ladder/Content/Cells")->children()[i]->name = "Step " + std::to_string(i);
  }
  static float iconFill() { return scene::find(kIcon + "/Bar/Fill")->get<Image>()->fill; }
};

TEST(DailyMissionData, IsReadInAnyCaseAndSpreadOverItsPictures) {
  // The phases stand out of order on purpose, and phase 0 has no status at all.
  const InitData data = InitData::parse(Json::parse(
      R"({"Tag":{"Link":"x"},"Phase":{"1":{"Status":"TAKE","Reward":[{"ItemId":"chest"}]},"0":{},"2":{"Status":""}}})"));
  EXPECT_EQ(data.m_iPlayNowGameID, 0);
  EXPECT_EQ(data.m_MissionDataList[0].m_rewardStatus, RewardStatus::Avail);
  EXPECT_EQ(data.m_MissionDataList[1].m_rewardStatus, RewardStatus::Take);
  EXPECT_EQ(data.m_MissionDataList[1].m_reward.m_Type, RewardType::Chest);
  EXPECT_EQ(data.m_MissionDataList[2].m_rewardStatus, RewardStatus::None);
  // One phase is counted, so "0" is looked up, but only "1" is there.
  EXPECT_THROW(InitData::parse(Json::parse(R"({"Phase":{"1":{}}})")), Error);
  std::string spread;
  // Eight rewards over three pictures make groups of (8 + 2) / 3 = 3, with two left for the last.
  for (size_t i = 0; i < 8; ++i) spread += std::to_string(SDMCtrl::spriteIndex(i, 8, 3));
  EXPECT_EQ(spread, "00011122");
}

TEST_F(DailyMission, IsClimbedByBetsPaysItsStepsAndLeadsIntoAGame) {
  enter();
  const int64_t before = server.money();
  server.tell("feature daily_mission 3750");
  EXPECT_TRUE(says(kIcon + "/Dot/Count", "3"));
  // The fill shows only the step under way; the three gates already passed drop out as whole
  // turns.
  EXPECT_NEAR(iconFill(), 0.25, 0.01);
  d.tap(kIcon);
  d.step(2);
  EXPECT_EQ(d.read(kPanel + "Bets/Amount"), "3,750");
  EXPECT_EQ(d.read(kPanel + "Where/Text"), "Bet in Gravona to finish the missions.");
  // Three gates are passed, so the cell with index 3 is the target and cannot be tapped yet.
  EXPECT_TRUE(d.sees(cell(3) + "/Target"));
  EXPECT_FALSE(d.canTap(cell(3) + "/Frame"));

  // The reward is paid but its answer is lost. The panel has to learn of it from a refresh, and
  // the count below shows that the request went out once.
  server.fault("platform>SimpleMission/SIM_TAKE_REWARD", "drop");
  d.tap(cell(1) + "/Frame");
  d.until([this] { return !d.sees(kPanel + "Busy"); });
  EXPECT_TRUE(d.sees(cell(1) + "/Frame/Tick"));
  EXPECT_EQ(credit(), before + 750);
  EXPECT_EQ(server.count("platform<SimpleMission/SIM_TAKE_REWARD"), 1);
  d.tap(cell(2) + "/Frame");
  EXPECT_TRUE(appears(cell(2) + "/Won"));
  d.run(0.5);
  look("mission");
  EXPECT_EQ(credit(), server.money());
  EXPECT_TRUE(d.sees(cell(2) + "/Frame/Tick") && !d.sees(cell(2) + "/Frame/Plate"));
  // Three steps could be taken and two have been.
  EXPECT_EQ(d.read(kIcon + "/Dot/Count"), "1");

  d.tap(kPanel + "History");
  EXPECT_TRUE(appears("Taken/Page/Window/List/Rows/Row"));
  EXPECT_TRUE(d.read("Taken/Page/Window/List/Rows/Row/Time").starts_with("06/02/2025 10:0"));
  look("mission_history");
  d.key("back");
  // An answer with a code takes the panel's own error text, not the one for a lost request.
  pretend("SimpleMission/GET_HISTORY", R"({"Code":-5})");
  d.tap(kPanel + "History");
  EXPECT_TRUE(told("Get History Error(-5)"));
  EXPECT_FALSE(d.sees(kPanel + "Busy"));

  d.tap(kPanel + "Play");
  awaitGravona();
  tapSoon("SlotBar/SpinBtn");
  d.run(8);
  tapSoon("List/Fold");  // it has folded by itself
  d.run(0.5);
  d.tap(kIcon);
  EXPECT_EQ(d.read(kPanel + "Bets/Amount"), text::number(3750 + server.books().bet, "N0"));
  // Open hides the play button inside a game.
  EXPECT_FALSE(d.sees(kPanel + "Play"));
  // Each digit counts one kind of click: the icon twice, play once, the history twice.
  EXPECT_EQ(used(2005001) + 10 * used(2005002) + 100 * used(2005004), 212);
}

TEST_F(DailyMission, ARewardCountsOnceWhicheverWordOfItComesFirst) {
  enter();
  server.tell("feature daily_mission 3750");
  EXPECT_TRUE(says(kIcon + "/Dot/Count", "3"));
  d.tap(kIcon);
  d.step(2);
  for (const size_t step : {1, 2}) {
    // Step 2 holds back the answer to the reward itself, so that a deposit can overtake it.
    const std::string late = step == 1 ? "base>61" : "platform>SimpleMission/SIM_TAKE_REWARD";
    server.fault(late, "delay", "1", 1);
    d.tap(cell(step) + "/Frame");
    d.run(0.5);
    if (step == 2) server.tell("money +50000");  // a deposit, before the answer that does not know of it
    d.run(2);
    if (step == 2) answer();
    EXPECT_EQ(credit(), server.money()) << late;
  }
}

TEST_F(DailyMission, SettlesUpBeginsAnewAndCloses) {
  // This has to be set before the panel is built, as Init reads it to show the test controls.
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  enter();
  d.tap(kIcon);
  d.tap(kPanel + "Tests/Show");
  d.type(kPanel + "Tests/Panel/Input 1", "90000\n");
  d.tap(kPanel + "Tests/Panel/Set score");
  d.run(0.3);
  pretend("SimpleMission/SIM_REFRESH", R"({"Code":-104})");
  EXPECT_TRUE(appears(kIcon + "/Settling") && d.sees(kPanel + "Clock/Settling"));

  heal();
  EXPECT_TRUE(says(kIcon + "/Dot/Count", "7"));
  // With all gates passed the fraction would be 0, so the full bar has to be set separately.
  EXPECT_EQ(iconFill(), 1);
  d.tap(kPanel + "Tests/Panel/Gift");
  d.run(1);
  look("mission_complete");
  EXPECT_TRUE(says(kPanel + "Bets/Amount", "0", 610));
  EXPECT_TRUE(appears(kPanel + "Clock/Running", 1));

  // This code is none of those the launcher handles by name, so icon and window go.
  pretend("SimpleMission/SIM_REFRESH", R"({"Code":-10})");
  EXPECT_TRUE(d.until([] { return !scene::find(kIcon) && !scene::find(kPanel + "Close"); }));
  heal();
  // The next request for the ladder is due within 180 seconds of closing; five more leave room for
  // the answer.
  EXPECT_TRUE(appears(kIcon, 185));
}

}  // namespace
