/*
 * Turns single reels without a block controller or server and checks the symbols they show and how
 * they come to rest. A reel is given a strip to turn, spun with the shared motion, and then handed
 * a result; events of the reel let a test look at it in the midst of its movement.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "platform_slots/reels/wheel.h"

namespace QEB_GAME_EX {
namespace {

class PlatformReels : public testing::Test {
 protected:
  static SymbolInfos infosOf(const Strip& ids) {
    SymbolInfos infos;
    for (const int16_t id : ids) infos.push_back(scene::one<SymbolSetting>()->require(id));
    return infos;
  }
  static Strip shownOn(const CVUI_WheelEx& reel) {
    Strip ids;
    for (const auto& view : reel.m_SymbolAryCVUI) ids.push_back(int16_t(view->id()));
    return ids;
  }
  // Init and the strip come before any spin. The table below names some reels twice, so this also
  // has to bring back a reel that has already been used.
  static CVUI_WheelEx& reelAt(const char* name, const Strip& strip) {
    CVUI_WheelEx& reel = *scene::find(std::string("Reels/") + name)->get<CVUI_WheelEx>();
    reel.Init(0);
    reel.SetFakeWheelSymbolAry(infosOf(strip));
    return reel;
  }
  void stop(CVUI_WheelEx& reel, const Strip& result) {
    reel.Stop(infosOf(result));
    d.until([&] { return reel.WheelStatus() == CVUI_WheelEx::Status::Stop; }, 5);
  }

  Driver d{"platform_bench/Reels"};
  // Direction and speed are written anew for each row of the first test; the long reel spins with
  // what is set here.
  WheelRotateInfo motion{.BreakAndBoundTime = 0.2f, .BreakPosition = {0, 500}};
};

TEST_F(PlatformReels, EachKindRunsPastItsRestAndSpringsBackOnTheResult) {
  struct Case {
    const char* reel;
    RotateDirection direction;
    int32_t speed;
    bool isFaked;
    // With steps of a fiftieth of a second, 1400 gives 28 a step and so 56, and 1000 gives 20 and
    // so 40. The faked rows have speed 0 and expect 20, which fits the 500 of BreakPosition.
    Vec3 overshoot;  // two steps
  };
  using enum RotateDirection;
  for (const Case& c : {Case{"Down", Down, 1400, false, {0, -56}},
                        {"Up", Up, 1400, false, {0, 56}},
                        {"Left", Left, 1000, false, {-40, 0}},
                        {"Lone", Down, 1400, false, {0, -56}},
                        {"Recycling", Down, 1400, false, {0, -56}},
                        {"Recycling", Down, 0, true, {0, -20}},
                        {"Down", Down, 0, true, {0, -20}}}) {
    SCOPED_TRACE(c.reel + std::to_string(c.speed));
    CVUI_WheelEx& reel = reelAt(c.reel, {10, 11, 12});
    const Vec3 rest = reel.object().pos();
    Vec3 furthest;
    // The callback is set, not added, because it refers to locals that end with this round of the
    // loop while the reel may serve a later row.
    reel.Event_SymbolSpecialPlay.set([&] { furthest = reel.object().pos() - rest; });
    motion.Direction = c.direction, motion.WheelRotateSpeed = c.speed;
    reel.Spin(motion, c.isFaked ? scene::one<CVUI_WheelFakeRotControllerEx>() : nullptr);
    d.run(0.5);
    EXPECT_EQ(d.sees("Whirl"), c.isFaked);

    Strip result{1, 2, 5, 6, 7};
    // The reels differ in their number of cells, and a result must have exactly as many.
    result.resize(size_t(reel.SymbolAmount()));
    stop(reel, result);
    EXPECT_EQ(shownOn(reel), result);
    EXPECT_NEAR(length(furthest - c.overshoot), 0, 0.01);
    EXPECT_EQ(reel.object().pos(), rest);
    EXPECT_FALSE(d.sees("Whirl"));
  }
  d.picture("platform_bench_reels.png");
}

// 30 is the foot of a symbol of three cells, and 31 the air above it.
TEST_F(PlatformReels, ALongSymbolStaysWhole) {
  const auto isFiller = [](int16_t id) { return id >= 15 && id < 20; };
  CVUI_WheelEx& reel = reelAt("Long", {1, 30, 2, 5, 31, 6, 7, 10});
  Strip entered;
  reel.Event_SymbolChanged.add([&] { entered.push_back(int16_t(reel.GetSymbolEx(1)->id())); });
  reel.Spin(motion);
  d.until([&] { return entered.size() == 7; });
  // The foot claims the two places after it, so 2 and 5 of the strip give way to air. The strip's
  // own 31 comes next, has no foot, and becomes a filler.
  EXPECT_EQ(Strip(entered.begin() + 1, entered.begin() + 5), (Strip{1, 30, 31, 31}));
  EXPECT_TRUE(isFiller(entered[5])) << "air without a foot";

  entered.clear();
  stop(reel, {30, 11, 12, 31, 31});
  // Cells enter from the bottom of the result upwards. Its two last cells are air, so a foot that
  // the result does not contain has to come in before them.
  EXPECT_EQ(Strip(entered.begin(), entered.begin() + 3), (Strip{30, 31, 31})) << "the foot is made out of sight";

  reel.Spin(motion);
  d.until([&] { return shownOn(reel)[2] == 30; });
  EXPECT_EQ(shownOn(reel), (Strip{31, 31, 30, 11, 12})) << "what was cut at the top goes on";
  stop(reel, {11, 12, 13, 14, 31});
  EXPECT_TRUE(isFiller(shownOn(reel)[4])) << "there is no room for two cells out of sight";
}

}  // namespace
}  // namespace QEB_GAME_EX
