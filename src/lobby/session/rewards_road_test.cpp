#include "lobby/bars/vip_mark.h"
#include "lobby/features/feature_test.h"

namespace {

// The lobby with all the platform's features that reward play, and the slot behind it.
struct RewardingLobby : FeatureLobby {
  RewardingLobby() : FeatureLobby({"daily_wheel", "daily_mission", "leaderboard", "lucky_mission", "vip"}) {
    hasBeenHere();
  }
  static std::string icons() {
    std::string all;
    for (const char* name : {"DailyWheel", "SimpleDailyMission", "Leaderboard", "LuckyMission"})
      all += std::to_string(
          std::ranges::count_if(scene::all<Button>(), [&](auto& one) { return one->object().name == name; }));
    return all;
  }
};

TEST_F(RewardingLobby, IsMovedByPlayAndKeepsEachPlayersOwn) {
  const std::string wheel = "Daily Wheel/Page/";
  enter();
  tapSoon(wheel + "Others/Close");
  look("lobby");
  playGravona();
  tapSoon("Leaderboard Window/Page/Window/Rewards/Collect All");
  tapSoon("Leaderboard Window/Page/Window/Close");
  while (server.books().bet < 1000 && !HasFailure()) {
    server.deal("lose");
    tapSoon("SlotBar/SpinBtn");
    d.run(0.5);
    EXPECT_FALSE(d.canTap("DailyWheel")) << "not while the reels run";
  }
  tapSoon("List/Fold");  // it has folded by itself
  EXPECT_TRUE(appears("DailyWheel/Dot") && appears("SimpleDailyMission/Dot"));
  d.run(4);
  look("game");
  server.tell("feature daily_wheel 0 11");
  tapSoon("DailyWheel");
  appears(wheel + "Others/Close");
  tapSoon(wheel + "Stage/Group/Body/Spin");
  device().screen = {1600, 720};
  d.run(4);
  look("wheel_wide");
  device().screen = {1280, 720};
  tapSoon(wheel + "Reward/Coins/Collect");
  tapSoon(wheel + "Others/Close");
  d.run(2);
  EXPECT_EQ(d.read("TopBar/Credit/Number"), text::number(server.money(), "N0"));

  d.tap("TopBar/HomeBtn");
  ASSERT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(credit(), server.money());
  EXPECT_EQ(icons(), "1111");
  EXPECT_TRUE(d.canTap("DailyWheel") && d.sees("Bar/Player/Vip/Dot"));

  d.tap("SimpleDailyMission");
  server.tell("script drop");
  d.until([this] { return server.count("base<22") == 2; });
  d.run(5);
  EXPECT_EQ(icons(), "1111");
  EXPECT_TRUE(d.sees("SimpleDailyMission/Dot") && !d.sees("Leaderboard/Dot") && d.sees("Bar/Player/Vip"));

  server.tell("account second secret12 777");
  d.tap("Bar/Menu");
  d.run(0.5);
  d.tap("Menu List/Lobby/Logout");
  ASSERT_TRUE(reaches("Login3"));
  d.run(2);
  EXPECT_EQ(icons(), "0000");
  EXPECT_FALSE(playersVip);
  fill("second", "secret12");
  d.tap("LoginWindow/Login");
  ASSERT_TRUE(reaches("Lobby3_1"));
  d.run(1.5);
  agree();
  d.run(2);
  EXPECT_EQ(icons(), "1111");
  EXPECT_TRUE(!d.sees("SimpleDailyMission/Dot") && d.sees("Leaderboard/Dot"));
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(RewardingLobby, StandsRandomTouchesWhileAnswersFail) {
  enter();
  Random chance(19);
  for (int turn = 0; turn < 500 && !HasFailure(); ++turn) {
    if (turn % 25 == 0) {
      for (const char* feature : {"daily_wheel", "daily_mission", "vip"})
        server.tell(text::format("feature {0} 1500", {feature}));
      server.tell("feature leaderboard 2");
      server.fault("platform>*", turn % 50 ? "drop" : "body", "e30=", 3);
    }
    if (box() != "none") answer();
    std::vector<std::string> open;
    for (const Ref<Button>& button : scene::all<Button>()) {
      const std::string path = button->object().path();
      const bool isOurs =
          path.starts_with("Features/Event Windows") || path.find("DownBar") != path.npos || path.ends_with("Vip");
      if (isOurs && !path.ends_with("Play") && !path.ends_with("LuckyMission") && d.canTap(path)) open.push_back(path);
    }
    if (!open.empty()) d.tap(open[size_t(chance.range(0, int32_t(open.size())))]);
    d.run(chance.range(0.05f, 1.f));
  }
  heal();
  for (int turn = 0; turn < 40 && !d.canTap("Bar/Menu"); ++turn) {
    for (const char* panel : {"Coins", "Jackpot", "Nothing"}) {
      if (const std::string collect = text::format("Reward/{0}/Collect", {panel}); d.canTap(collect)) d.tap(collect);
    }
    box() != "none" ? answer() : d.key("back");
    d.run(1);
  }
  EXPECT_TRUE(d.canTap("Bar/Menu")) << "every window can be left";
  EXPECT_EQ(credit(), server.money());
}

}  // namespace
