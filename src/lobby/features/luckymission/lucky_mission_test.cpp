/*
 * Plays one round against the test server: the icon must appear although replies were dropped,
 * light its dot when the state changes, and go with its page when the round does.
 */
#include "lobby/features/luckymission/lucky_mission.h"

#include "engine/ui/media.h"
#include "lobby/features/feature_test.h"

namespace {

struct LuckyMission : FeatureLobby {
  LuckyMission() : FeatureLobby({"lucky_mission"}) {}
};

TEST_F(LuckyMission, OutlivesLostAnswersAndFollowsTheRound) {
  // 86400 + 3600 + 60 + 1: the last second isn't shown once there is a full day.
  EXPECT_EQ(LuckyMissionIcon::timeText(90'061), "01d:01h:01m");
  EXPECT_EQ(LuckyMissionIcon::timeText(3661), "01h:01m:01s");
  for (const char* command : {"Quest/GET_QUEST", "Achieve/GET_TASK", "Exchange/EXG_GET_INFO"})
    server.fault(std::string("platform>") + command, "drop");
  enter();
  ASSERT_TRUE(appears("LuckyMission", 60));
  d.step();
  EXPECT_TRUE(d.read("LuckyMission/Time").starts_with("00h:59m:"));
  EXPECT_FALSE(d.sees("LuckyMission/Dot"));
  server.tell("feature lucky_mission 500");
  // One minute's check asks and the next one shows the answer, so a change can take two of them,
  // 120 seconds.
  EXPECT_TRUE(appears("LuckyMission/Dot", 125));

  d.tap("LuckyMission");
  d.step(3);
  look("web_activity");
  EXPECT_TRUE(scene::find("Activity Page/Mask/View")->get<WebView>()->url.ends_with("SingleActivityName=LuckyMission"));
  pretend("Quest/GET_QUEST", R"({"Code":0,"Data":{"lucky":{"Type":"LuckyShop","RoundId":"next","EndTs":2000000000}}})");
  EXPECT_TRUE(d.until([this] { return !d.sees("LuckyMission"); }, 11));
  EXPECT_TRUE(d.canTap("Bar/Menu")) << "its page goes with it";
  EXPECT_TRUE(appears("LuckyMission", 11));
}

}  // namespace
