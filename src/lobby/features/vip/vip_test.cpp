/*
 * Plays the VIP feature through the lobby's screen against a test server. The first test goes from
 * the guide over a bonus to a new level and its history; the second uses the testers' cheat
 * entries for Royal, a fall and the end of a level, with commands dropped on the way. The steps
 * within a test build on each other, since each leaves the level, the open windows and the reward
 * state for the next.
 */
#include "app/config/refusal.h"
#include "app/version.h"
#include "lobby/features/feature_test.h"
#include "lobby/features/vip/vip_view_manager.h"

namespace {

const std::string kBadge = "Bar/Player/Vip", kPage = "VIP/Page/Window/", kState = kPage + "State/",
                  kLog = "Log/Page/Window/";

struct Vip : FeatureLobby {
  Vip() : FeatureLobby({"vip"}) {}
  // Taps through the four bubbles of the guide; the pictures are taken only where looks is set.
  void passGuide() {
    tapSoon(kBadge);
    for (int step = 1; step <= 4; ++step) {
      d.run(0.3);
      if (looks) look("vip_guide_" + std::to_string(step));
      d.tap(text::format("Guide/Step {0}/Bubble/Next", {step}));
    }
  }
  void open() {
    d.tap(kBadge);
    d.run(0.5);
  }
  // Presses the entry by its label through the scene rather than by a tap, so it needn't be in
  // view on the panel.
  void cheat(const std::string& entry) {
    for (const Ref<Button>& row : scene::find("Feature Tests")->below<Button>()) {
      if (const auto label = row->object().find("Label"); label && label->get<Label>()->text == entry) row->click();
    }
    d.run(0.3);
    if (d.sees("CheatBtn/MenuBg")) scene::find("Feature Tests/CheatBtn")->get<Button>()->click();
  }
  bool looks = false;
};

TEST_F(Vip, GuidesOncePaysItsBonusAndTellsOfANewLevel) {
  looks = true;
  // With the command for the level tables dropped, the guide still has to come up after the run
  // below.
  server.fault("platform>VipSystem/VIP_GET_LEVEL_INFO", "drop");
  enter();
  d.run(26);
  passGuide();
  EXPECT_FALSE(d.sees(kPage + "Close") || d.sees(kLog + "Close"));
  EXPECT_TRUE(d.sees(kBadge + "/Dot"));

  const int64_t before = server.money();
  open();
  d.tap(kLog + "Rewards/List/Rows/Reward/Collect");
  EXPECT_TRUE(says(kLog + "Rewards/List/Rows/Reward/Collect", "Taken"));
  // The claimed bonus must be credited exactly once.
  EXPECT_EQ(credit(), before + 300);
  EXPECT_FALSE(d.sees(kBadge + "/Dot") || d.canTap(kLog + "Rewards/Collect All"));
  d.key("back");
  EXPECT_EQ(d.read(kState + "Rising/Way"), "39/99");
  EXPECT_FALSE(d.sees(kState + "End"));
  d.key("back");

  server.tell("feature vip 60000");
  EXPECT_TRUE(appears("VIP/Edge/Banner", 17));
  d.run(1);
  look("vip_banner");
  open();
  EXPECT_EQ(d.read("Level Up/Window/Text"), "You reached VIP 3!\nThe benefits of VIP 3 are yours for 30 days.");
  look("vip_level_up");
  d.key("back");
  // Thirty days have just begun. ReceiveGetInfo adds a margin of 5 to 10 to the countdown, so
  // depending on the time passed the text is a little over or under the full 30 days.
  EXPECT_TRUE(d.read(kState + "End").starts_with("29d:23h") || d.read(kState + "End") == "30d:0h");
  EXPECT_EQ(d.read(kState + "Bonus/Amount"), "120");
  // The column with the ring is the player's own. Its rows object is renamed within the argument,
  // since the other columns have rows of the same name and the path alone wouldn't tell them
  // apart.
  EXPECT_EQ(column(scene::find("Column/Ring")->parent()->find("Cells/Rows")->name = "Own Column", "Text"),
            "500|30 Days|0.5%|Fancy Daily Wheel |");
  // Row 2, after the points and the period, is the bonus, the one title that SetupTittle gives an
  // info text.
  scene::find("Titles/Cells/Rows")->children()[2]->find("Info")->get<Button>()->click();
  d.step(2);
  EXPECT_EQ(d.read("Titles/Tip"), "The bonus is paid on 2025/06/02 at 10:10:00.");
  look("vip");
  d.tap(kState + "History");
  d.run(0.5);
  EXPECT_FALSE(d.sees("Titles/Tip"));
  EXPECT_EQ(column(kLog + "Levels/List/Rows", "NewExp"), "640/2000|40/100|");
  look("vip_history");
  // The factor of 10 checks two counters in one number: one use of each gives 1 + 10 = 11.
  EXPECT_EQ(used(2003002) + 10 * used(2003004), 11);
}

TEST_F(Vip, ObeysTestersAndLeavesNoBusySign) {
  // The two largest units are shown and the rest is dropped: 104600 is 86400 + 18200, and 18200
  // holds 5 full hours. Likewise 11405 is 3 hours and 605 seconds, so 10 minutes.
  EXPECT_EQ(VIPViewManager::endTimeText(104'600), "1d:5h");
  EXPECT_EQ(VIPViewManager::endTimeText(11'405), "3h:10m");
  EXPECT_EQ(VIPViewManager::endTimeText(2710), "45m:10s");
  // Set before enter(), ahead of the cheat entries used further down.
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  enter();
  passGuide();
  server.fault("platform>VipSystem/VIP_TAKE_REWARD", "drop");
  open();
  d.tap(kLog + "Rewards/Collect All");
  EXPECT_TRUE(says(kLog + "Rewards/List/Rows/Reward/Collect", "Taken")) << "it was paid, and the list learns so";
  EXPECT_FALSE(d.sees(kLog + "Busy"));
  d.key("back");
  d.tap(kState + "Info");
  look("vip_rules");
  d.key("back");
  d.key("back");

  cheat("SetRoyal");
  open();
  EXPECT_EQ(d.read("Level Up/Window/Text"), "You reached VIP Royal!\nThe benefits of VIP Royal are yours.");
  d.key("back");
  EXPECT_TRUE(d.sees(kState + "Top") && !d.sees(kPage + "Table/Royal"));
  look("vip_royal");
  // The title column is dragged and a level's column watched; its place is noted first, to show
  // that it moved at all and not just that both agree.
  const Ref<ScrollView> dragged = scene::find("Titles/Cells")->get<ScrollView>();
  const Ref<Object> follower = scene::find("Column/Cells/Rows");
  const float rest = follower->pos().y;
  d.drag("Titles/Cells", {0, 60});
  EXPECT_GT(follower->pos().y, rest + 1);
  EXPECT_NEAR(follower->pos().y, dragged->content->pos().y, 1) << "the columns move together";
  d.key("back");

  // The player is Royal here, so this entry sends SET_ROYAL before SET_LV, and going from Royal to
  // 5 has to be told as a fall.
  cheat("SetLv 5");
  open();
  EXPECT_EQ(d.read("Level Down/Window/Text"), "Your level is now VIP 5.");
  d.key("back");
  cheat("Set end last min");
  d.key("back");
  open();
  EXPECT_EQ(d.read("Bar/Player/Hint"), "Your VIP level ends in 1 days.");
  // The cheat leaves about a minute, and the margin of up to 10 comes on top, so the fall to 4
  // fits within the 140 allowed.
  EXPECT_TRUE(says("Level Down/Window/Text", "Your level is now VIP 4.", 140))
      << "an open page follows the level's end";
  d.key("back");
  d.key("back");

  // When the player's info can't be had, opening the page must report the network error and still
  // take the busy sign away.
  server.fault("platform>VipSystem/VIP_GET_INFO", "drop");
  open();
  EXPECT_TRUE(told(refusalText("NetworkError", 3)));
  EXPECT_FALSE(d.sees(kPage + "Busy"));
}

}  // namespace
