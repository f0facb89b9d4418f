/*
 * Drives both shows of a large win through whole scenes and checks the amounts, the Skip button
 * and the moment when IsRewardEnd() turns true. Time is advanced by hand, so the limits follow the
 * shows' own waits: 3 s of counting for the newer one, 4.8 s before closing for the climbing one.
 */
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/show/shows_test.h"
#include "framework/game/show/slot_reward_manager.h"
#include "framework/game/show/slot_reward_manager_v2.h"

namespace {

using Newer = Common_SlotRewardManager_V2;
using Climb = Common_SlotRewardManager;

TEST_F(Shows, EachLevelOfAWin) {
  Driver d("shows/win_show");
  Newer& show = Newer::Instance();
  int ends = 0;
  show.SetRewardEndCB([&] { ++ends; });
  const std::tuple<const char*, int32_t, double> levels[] = {
      {"you", 4'250, 3.3}, {"big", 18'900, 3.9}, {"mega", 236'400, 5.1}, {"super", 1'875'000, 6.3}};
  int level = 0;
  for (const auto& [name, win, secs] : levels) {
    // Passes 0 for the first level and leaves 1, which then fits the object's name, "Level 1", and
    // the number of ends expected.
    show.RewardShowWin(win, Newer::AnimatorCtrl(level++), true, true);
    if (level == 4) {
      d.run(0.3);
      d.picture("win_super_in.png");
      d.run(0.3);
      d.picture("win_super_letters.png");
      d.run(0.6);
    }
    // The super win has spent 0.3 + 0.3 + 0.6 = 1.2 s on its pictures, so 1.9 brings it to the
    // same 3.1 s, just past the count.
    d.run(level == 4 ? 1.9 : 3.1);
    EXPECT_EQ(d.read(text::format("Level {0}/Amount", {level})), text::number(win, "N0"));
    EXPECT_TRUE(d.sees("SlotBar/SkipBtn"));
    picture(d, std::string("win_") + name);
    // Allows 1.8 s beyond the expected end: for the big win 3.9 - 3.1 + 1.8 = 2.6 s from here.
    EXPECT_TRUE(d.until([&] { return show.IsRewardEnd(); }, secs - 3.1 + 1.8));
    EXPECT_FALSE(d.sees("SlotBar/SkipBtn"));
    EXPECT_EQ(ends, level);
    d.run(0.2);
    EXPECT_FALSE(d.sees("Show"));
  }
}

TEST_F(Shows, AWinFitsAnUprightScreen) {
  device().screen = {720, 1280};
  Driver d("shows/upright");
  PX_U_GameDownBar::Instance()->SetButtonType(PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea);
  Newer::Instance().RewardShowWin(1'875'000, Newer::SuperWin_Start, true, true);
  d.run(3.1);
  EXPECT_LT(scene::find("Stage/Level 4")->scale().x, 0.7f);
  d.picture("win_super_upright.png");
}

TEST_F(Shows, SkipAndAShowThatWaits) {
  Driver d("shows/win_show");
  Newer& show = Newer::Instance();
  show.RewardShowWin(0, Newer::BigWin_Start, true, true);
  EXPECT_TRUE(show.IsRewardEnd());
  show.RewardShowWin(18'900, Newer::BigWin_Start, true, true);
  // Skip is locked for the first 0.5 s.
  d.run(0.6);
  d.tap("SlotBar/SkipBtn");
  EXPECT_EQ(d.read("Level 2/Amount"), "18,900");
  EXPECT_TRUE(d.until([&] { return show.IsRewardEnd(); }, 1.4));

  show.RewardShowWin(18'900, Newer::BigWin_Start, true, false);
  // The count takes 3 s, so at 2.9 the show may not have ended; at 4.4 it has, yet the level stays
  // in sight until NotAutoEnd.
  d.run(2.9);
  EXPECT_FALSE(show.IsRewardEnd());
  d.run(1.5);
  EXPECT_TRUE(show.IsRewardEnd());
  EXPECT_TRUE(d.sees("Level 2"));
  show.NotAutoEnd();
  d.run(1.6);
  EXPECT_FALSE(d.sees("Show"));
}

TEST_F(Shows, TheNewerBarSkipsBothShows) {
  Driver d("shows/newer_bar");
  PX_U_GameDownBar& bar = *PX_U_GameDownBar::Instance();
  bar.SetButtonType(PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea);
  Newer& show = Newer::Instance();
  // The second round shows that Skip still works when its callback has been registered before.
  for (int times = 0; times < 2; ++times) {
    show.RewardShowWin(18'900, Newer::BigWin_Start, true, true);
    // 0.4 s lies inside the lock of half a second, and the 0.2 s that follow lead out of it.
    d.run(0.4);
    EXPECT_FALSE(scene::find("MainGroup/Skip")->get<Button>()->interactable);
    d.run(0.2);
    d.tap("MainGroup/Skip");
    EXPECT_EQ(d.read("Level 2/Amount"), "18,900");
    EXPECT_TRUE(d.until([&] { return show.IsRewardEnd(); }, 1.4));
    EXPECT_FALSE(d.sees("MainGroup/Skip"));
  }
  d.run(1);
  Climb::Instance().RewardShowWin(652'300, Climb::BigWin_LevelUp, true, true, true);
  d.run(1);
  d.tap("MainGroup/Skip");
  EXPECT_TRUE(d.sees("Climb/Stage/Mega Win"));
  EXPECT_FALSE(d.sees("MainGroup/Skip"));
}

TEST_F(Shows, AWinClimbsToItsLevel) {
  Driver d("shows/win_climb");
  Climb& show = Climb::Instance();
  // The last number is the seconds to the top of the climb; 0 means no climb, and so no Skip
  // either.
  const std::tuple<const char*, Climb::AnimatorCtrl, const char*, double> levels[] = {
      {"you", Climb::YouWin_Loop, "Stage/You Win", 0},
      {"big", Climb::YouWin_LevelUp, "Stage/Big Win", 2},
      {"mega", Climb::BigWin_LevelUp, "Stage/Mega Win", 4.7},
      {"super", Climb::MegaWin_LevelUp, "Stage/Super Win", 7.2}};
  for (const auto& [name, level, stage, top] : levels) {
    show.RewardShowWin(652'300, level, true, top > 0, true);
    d.run(top + 1);
    EXPECT_TRUE(d.sees(stage)) << name;
    EXPECT_EQ(d.read("Stage/Amount"), "652,300");
    EXPECT_FALSE(d.sees("SlotBar/SkipBtn"));
    EXPECT_FALSE(show.IsRewardEnd());
    picture(d, std::string("climb_") + name);
    // With the second above this makes 4.7 s after the top. The wait of 4.8 s and the shrinking of
    // 0.1 s end at 4.9, within the 0.4 s allowed next.
    d.run(3.7);
    EXPECT_FALSE(show.IsRewardEnd());
    EXPECT_TRUE(d.until([&] { return show.IsRewardEnd(); }, 0.4));
    d.step();
    EXPECT_FALSE(d.sees("Show"));
  }
}

TEST_F(Shows, SkipJumpsToTheTopOfTheClimb) {
  Driver d("shows/win_climb");
  Climb& show = Climb::Instance();
  show.RewardShowWin(652'300, Climb::BigWin_LevelUp, true, true, true);
  d.run(1);
  EXPECT_TRUE(d.sees("Stage/You Win"));
  d.tap("SlotBar/SkipBtn");
  d.step(2);
  EXPECT_TRUE(d.sees("Stage/Mega Win"));
  EXPECT_EQ(d.read("Stage/Amount"), "652,300");
  EXPECT_FALSE(d.sees("SlotBar/SkipBtn"));
  // The wait counts from the tap: 4.6 s is too early for the end at 4.9, and 5.0 is past it.
  d.run(4.6);
  EXPECT_FALSE(show.IsRewardEnd());
  d.run(0.4);
  EXPECT_TRUE(show.IsRewardEnd());

  show.RewardShowWin(100, Climb::YouWin_Loop, true, false, false);
  d.run(8);
  EXPECT_TRUE(show.IsRewardEnd());
  EXPECT_TRUE(d.sees("Stage/You Win")) << "the game closes it";
  // The turbo close takes 2 + 0.1 s, which fits into 2.3.
  show.Root_Ctr(false, true);
  d.run(2.3);
  EXPECT_FALSE(d.sees("Show"));
}

}  // namespace
