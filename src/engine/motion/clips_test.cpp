/*
 * Plays three small clips on a cup in frames of 0.02 seconds and checks where it stands and what
 * was called. Event calls and the ends of clips go into one string, so comparing it checks their
 * order too.
 */
#include "engine/motion/clips.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"

namespace eng {

struct TestCup : Component {
  std::string told;
  void rattle() { told += "rattle "; }
  void shatter() { object().destroyNow(); }
  METHODS(rattle, shatter)
};

namespace {

struct ClipPlayer : testing::Test {
  Object& cup = world::make("Cup");
  std::string& told = cup.add<TestCup>().told;
  Clips& clips = cup.add<Clips>();
  ClipPlayer() {
    clips.controller = Controller::read(R"(<Clips>
        <state name="Lift" length="0.2" events="0 rattle"><track field="at" keys="0: 0 0; 0.2: 0 100"/></state>
        <state name="Shake" length="0.1" loops="true" events="0.1 rattle"><track field="at" keys="0: 40 0"/></state>
        <state name="Drop" length="0.1" events="0.04 shatter; 0.04 rattle"/>
      </Clips>)",
                                        "common");
    clips.finished.add([this](std::string name) { told += name + "! "; });
  }
  ~ClipPlayer() override { world::clear(); }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
};

TEST_F(ClipPlayer, PlaysTheDefaultClipThenWhatWaits) {
  clips.play();
  clips.queue("Lift");
  clips.queue("Shake");
  // Ten frames are the 0.2 seconds of Lift. The second Lift has begun but not been stepped, so the
  // cup still stands at the end of the first.
  frames(10);
  EXPECT_FLOAT_EQ(cup.pos().y, 100);
  // Ten frames for the second Lift, then eleven of Shake: 0.22 seconds, which pass its event at
  // 0.1 and at 0.2.
  frames(10 + 11);
  EXPECT_EQ(told, "rattle Lift! rattle Lift! rattle rattle ");
  EXPECT_TRUE(clips.playing("Shake"));
  clips.stop();
  EXPECT_FALSE(clips.playing());
  EXPECT_EQ(clips.at(1).time, 0);
}

TEST_F(ClipPlayer, HoldsAPoseAtSpeedZeroAndRunsBackwards) {
  Clips::State& lift = clips.state("Lift");
  lift.speed = 0;
  clips.play("Lift");
  lift.time = 0.15f;
  frames(50);
  EXPECT_FLOAT_EQ(cup.pos().y, 75);
  lift.speed = -1;
  // Eight frames are 0.16 seconds, enough to run from 0.15 past 0. The event at 0 stays silent, as
  // a clip that runs backwards calls none.
  frames(8);
  EXPECT_EQ(cup.pos().y, 0);
  EXPECT_EQ(told, "Lift! ");
}

TEST_F(ClipPlayer, FadesFromOneClipIntoAnother) {
  clips.play("Shake");
  frames(1);
  clips.crossFade("Lift", 0.08f);
  frames(2);
  // Two frames are half of the fade, so x lies halfway between Shake's 40 and Lift's 0.
  EXPECT_NEAR(cup.pos().x, 20, 0.01f);
  EXPECT_TRUE(clips.playing("Shake"));
  frames(3);
  EXPECT_EQ(cup.pos().x, 0);
  EXPECT_FALSE(clips.playing("Shake"));
}

TEST_F(ClipPlayer, AnEventMayDestroyIt) {
  clips.play("Drop");
  // This one step passes both events at 0.04.
  clips.step(0.1f);
  EXPECT_EQ(told, "");
}

}  // namespace
}  // namespace eng

REGISTER_COMPONENT(eng::TestCup)
