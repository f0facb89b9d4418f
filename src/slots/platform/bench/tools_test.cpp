/*
 * Plays the slot platform's small effects on a bench scene. Each test gets a driver of its own,
 * calls an effect's entry method, lets time pass with d.run() and then looks at the scene or at
 * what callbacks have counted. Times add up within a test, so a new d.run() shifts the checks
 * after it.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "slots/platform/pages/extra_bet.h"
#include "slots/platform/tools/animation_events.h"
#include "slots/platform/tools/collect_effects.h"
#include "slots/platform/tools/number_animation.h"
#include "slots/platform/tools/scene_utilities.h"

namespace QEB_GAME_EX {
namespace {

class PlatformTools : public testing::Test {
 protected:
  static Object& at(std::string_view path) { return *scene::find(path); }
  Driver d{"platform_bench/Tools"};
};

TEST_F(PlatformTools, ANumberCountsInEvenSteps) {
  scene::one<NumberAnimation>()->SetTargetNumberAnimationEx(2000, 2);
  d.run(1);
  // At an even pace 1 of 2 seconds gives 1000 of 2000; the margin of 250 equals a quarter of a
  // second.
  EXPECT_NEAR(scene::one<NumberAnimation>()->GetCurrentNumber(), 1000, 250);
  d.run(2);
  EXPECT_EQ(d.read("Number"), "2,000");
}

TEST_F(PlatformTools, EffectsRunTheirCourseByThemselves) {
  scene::one<CameraShake>()->Shake();
  d.run(0.7);
  EXPECT_TRUE(d.sees("Drawer"));
  EXPECT_EQ(at("Relay").get<Animator>()->state().name, "Second");
  d.run(0.6);
  EXPECT_TRUE(d.sees("Late"));
  d.run(1.5);
  // By now 0.7 + 0.6 + 1.5 = 2.8 seconds have passed.
  EXPECT_FALSE(d.sees("Drawer") || d.sees("Late"));
  EXPECT_EQ(at("Swells").scale().x, 2);
  EXPECT_EQ(at("Shakes").pos().x, 100);
  for (const char* animation : {"Sprites", "Lead in"})
    EXPECT_EQ(at(animation).get<Image>()->picture, at("Frames").get<Image>()->picture) << animation;
}

TEST_F(PlatformTools, WhatIsCollectedArrives) {
  int arrived = 0;
  scene::one<CollectMoveEffectCtrl>()->ShowFly({300, 0}, [&arrived] { ++arrived; }, {});
  scene::one<IconFlyer>()->Event_OneIconFinished.add([&arrived](IconFlyer&) { ++arrived; });
  scene::one<IconFlyer>()->Play({300, 0}, at("Stream"), at("Tools").get<Pool>());
  scene::one<ShowPlusValueTextCtrl>()->ShowText("+5", 0);
  d.run(0.25);
  EXPECT_GT(at("Flight/Flies").worldPos().y, 20);
  d.run(2);
  // Both effects report to the one counter, so 5 is the sum of their callbacks.
  EXPECT_EQ(arrived, 5);
}

TEST_F(PlatformTools, TheExtraBetIsOfferedUntilThePlayerSaysNeverAgain) {
  std::string saved;
  Subscriptions platform;
  // One string stands in for the whole store, whatever the key.
  platform.provide(gdk().Event_SavePlayerPrefs, [&saved](std::string, std::string value) { saved = value; });
  platform.provide(gdk().Event_GetPlayerPrefs, [&saved](std::string) { return saved; });
  SlotGameDataEx::s_fExtraBetValue = 25;
  ExtraBetTipWindowCtrl& offer = *at("Tools").first<ExtraBetTipWindowCtrl>();
  int done = 0;
  offer.ShowTip([&done] { ++done; });
  offer.OnClickTipUnshow();
  offer.OnClickOK();
  EXPECT_EQ(done, 0);
  d.run(1);
  // No time runs between this call and the check, so an offer declined for good must call done at
  // once.
  offer.ShowTip([&done] { ++done; });
  EXPECT_EQ(done, 2);
}

}  // namespace
}  // namespace QEB_GAME_EX
