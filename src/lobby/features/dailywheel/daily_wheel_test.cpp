/*
 * Plays the daily wheel against a test server and checks what is shown, what is paid and how many
 * requests went out. The first test is a normal run from the automatic opening through coins, a
 * locked slice and the jackpot. The second loses or refuses replies, and the third changes the
 * platform's list of wheels.
 */
#include "app/config/refusal.h"
#include "app/version.h"
#include "lobby/features/feature_test.h"

namespace {

const std::string kWheel = "Daily Wheel/Page/", kOthers = kWheel + "Others/", kSpin = kWheel + "Stage/Group/Body/Spin";
const std::string kSlices = kWheel + "Stage/Group/Body/Wheel/Slice ", kReward = kWheel + "Reward/";

struct DailyWheel : FeatureLobby {
  DailyWheel() : FeatureLobby({"daily_wheel"}) { hasBeenHere(); }
  void spinTo(int slice) {
    // The first number is added to the bet; 1000 meets the cost, so the spin button opens.
    server.tell(text::format("feature daily_wheel 1000 {0}", {slice}));
    tapSoon(kSpin);
  }
  void awaitRest() {
    // Close can't be tapped while the controller is locked, so this waits out slides, spins and
    // rewards.
    d.until([this] { return d.canTap(kOthers + "Close"); });
    d.run(0.5);
  }
};

TEST_F(DailyWheel, OpensByItselfSpinsPaysAndUnlocksASlice) {
  enter();
  ASSERT_TRUE(appears(kOthers + "Jackpot/Winners"));
  EXPECT_EQ(d.read(kOthers + "Mission/Text"), "Bet 1000 today to spin the wheel.");
  EXPECT_EQ(d.read(kOthers + "Jackpot/Amount"), "68,640");
  look("wheel_winners");
  d.run(6.2);
  EXPECT_FALSE(d.sees(kOthers + "Jackpot/Winners"));
  EXPECT_TRUE(d.canTap(kSpin)) << "the first turn is a present";
  server.tell("feature daily_wheel -1000");
  // 999 of 1000 is 99.9 percent; the text cuts it to 99%, and the button stays shut.
  server.tell("feature daily_wheel 999");
  EXPECT_TRUE(says(kOthers + "Mission/Percent", "99%"));
  EXPECT_FALSE(d.canTap(kSpin));
  d.key("back");

  server.tell("feature daily_wheel 1 5");
  EXPECT_TRUE(appears("DailyWheel/Dot"));
  const int asked = server.count("platform<LuckyWheel/GET_WHEEL");
  d.tap("DailyWheel");
  awaitRest();
  // The tap sends GET_INFO, and its unchanged reply leads to a single GET_WHEEL.
  EXPECT_EQ(server.count("platform<LuckyWheel/GET_WHEEL"), asked + 1) << "a full bar opens with fresh news";
  EXPECT_EQ(used(2004001), 1);
  EXPECT_FALSE(d.sees(kOthers + "Jackpot/Winners"));
  look("wheel");

  const int64_t before = server.money();
  d.tap(kSpin);
  d.key("back");
  ASSERT_TRUE(says(kReward + "Coins/Text", "1000"));
  // Slice 5 stops at 5 * 30 - 3600 = -3450 degrees, which reads as 150.
  EXPECT_NEAR(scene::find(kWheel + "Stage/Group/Body/Wheel")->angles().z, 150, 0.1);
  EXPECT_EQ(d.read(kOthers + "Day/Word"), "DAY 1");
  EXPECT_TRUE(d.sees(kSlices + "2/Lock"));
  tapSoon(kReward + "Coins/Collect");
  d.run(0.4);
  look("wheel_coins");
  EXPECT_TRUE(appears(kSlices + "2/Unlock"));
  awaitRest();
  EXPECT_FALSE(d.sees(kSlices + "2/Lock"));
  EXPECT_FALSE(d.sees("DailyWheel/Dot"));
  EXPECT_EQ(credit(), before + 1000);

  spinTo(4);
  EXPECT_TRUE(says(kReward + "Nothing/Text", "What a pity, this prize is still locked."));
  d.run(0.5);
  look("wheel_locked");
  tapSoon(kReward + "Nothing/Collect");
  awaitRest();
  spinTo(0);
  ASSERT_TRUE(appears(kReward + "Jackpot/Text"));
  d.run(0.5);
  look("wheel_jackpot");
  tapSoon(kReward + "Jackpot/Collect");
  awaitRest();
  EXPECT_GT(credit(), before + 68'000);
  EXPECT_EQ(credit(), server.money());
  // Three spins but two claims: the locked slice leaves nothing to take.
  EXPECT_EQ(server.count("platform<LuckyWheel/TAKE_REWARD"), 2);
  d.tap(kOthers + "History");
  // Newest first: the jackpot, the locked slice, then the coins without a remark.
  EXPECT_EQ(column("Spins/List/Rows", "remark"), "JP|Lock||");
  look("wheel_history");
}

TEST_F(DailyWheel, PaysOnceWhenAnswersAreLostAndCanAlwaysBeLeft) {
  enter();
  awaitRest();
  const int64_t before = server.money();
  // The server turns but its reply is lost; the controller finds the spin in the fresh wheel news
  // and still shows slice 1.
  server.fault("platform>LuckyWheel/SPIN_WHEEL", "drop");
  spinTo(1);
  EXPECT_TRUE(says(kReward + "Coins/Text", "500"));
  EXPECT_NEAR(scene::find(kWheel + "Stage/Group/Body/Wheel")->angles().z, 30, 0.1);
  tapSoon(kReward + "Coins/Collect");
  awaitRest();
  EXPECT_EQ(credit(), before + 500);

  spinTo(1);
  // A refusal leaves the reward on the screen, so the same button works again below.
  pretend("LuckyWheel/TAKE_REWARD", R"({"Code":-7})");
  tapSoon(kReward + "Coins/Collect");
  EXPECT_TRUE(told(refusalText("Error Code : -7", -7)));
  heal();
  // After a lost claim the controller asks what is left; two spins of 500 must come to 1000, not
  // more.
  server.fault("platform>LuckyWheel/TAKE_REWARD", "drop");
  d.tap(kReward + "Coins/Collect");
  awaitRest();
  EXPECT_EQ(credit(), before + 1000);

  // With the wheel news failing too, the controller can't show the spin; it closes and claims what
  // is left.
  for (const char* command : {"SPIN_WHEEL", "GET_WHEEL"})
    server.fault(std::string("platform>LuckyWheel/") + command, "status", "500", -1);
  spinTo(0);
  EXPECT_TRUE(told(refusalText("NetworkError", 3)));
  EXPECT_FALSE(d.sees(kWheel + "Stage"));
  heal();
  EXPECT_TRUE(d.until([&] { return server.money() > before + 68'000; })) << "what was won is taken all the same";
  EXPECT_EQ(credit(), server.money());
  EXPECT_EQ(server.count("platform<LuckyWheel/SPIN_WHEEL"), 3);
}

TEST_F(DailyWheel, FollowsThePlatformsListOfWheels) {
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  enter();
  awaitRest();
  d.tap(kOthers + "Left");
  d.run(0.8);
  EXPECT_GT(-236, scene::find(kWheel + "Stage/Group")->pos().x);
  awaitRest();

  // Odd is not a known type and is skipped, so FANCY comes first and is the entering wheel.
  pretend("LuckyWheel/GET_INFO", R"({"TypeList":{"Odd":[0,1],"FANCY":[0,-1],"BASIC":[0,1]}})");
  pretend("LuckyWheel/GET_WHEEL",
          R"({"DataList":[{"Type":"FANCY","Cost":7,"Big":{"Reward":[{"gem":[2,1,0],"State":"Enabling"}]}}]})");
  // 190 outlasts the 180 between two GET_INFO requests.
  EXPECT_TRUE(says(kSlices + "0/Prizes", "X3", 190));
  awaitRest();
  look("wheel_fancy");

  pretend("LuckyWheel/GET_INFO", R"({"TypeList":{}})");
  EXPECT_TRUE(d.until([] { return !scene::find("DailyWheel") && !scene::find("Daily Wheel"); }, 190));
  const int refreshes = server.count("platform<LuckyWheel/REFRESH");
  heal();
  EXPECT_TRUE(appears("DailyWheel", 190));
  // The refresh timer must have stopped with the wheel, and its successor has not fired yet when
  // the icon returns.
  EXPECT_EQ(server.count("platform<LuckyWheel/REFRESH"), refreshes);
  EXPECT_FALSE(d.sees(kWheel + "Stage")) << "it opens by itself once";
}

}  // namespace
