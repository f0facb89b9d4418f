/*
 * Drives tweens, sequences and component tweens through the loop by hand and checks values and
 * callbacks after chosen frames. A frame lasts 0.02 seconds here, so a duration of 0.1 spans five
 * and the expected numbers follow by counting. Callbacks from `say` append their word to `said`,
 * which records what ran and in which order. The fixture gives each test a new object and clears
 * tweens and world afterwards, because both are shared by the tests.
 */
#include "engine/motion/tween.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/world.h"

namespace eng {
namespace {

struct Tweening : testing::Test {
  // The callbacks from `say` hold `this`, so the tweens must go while the fixture still stands.
  ~Tweening() override {
    tween::killAll();
    world::clear();
  }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
  Object& thing = world::make("Thing");
  std::string said;
  Callback<void()> say(std::string word) {
    return [this, word] { said += word + " "; };
  }
};
using Sequences = Tweening;
using ComponentTweening = Tweening;

struct Maker : Component {
  Callback<void()> make;
  void onStart() override { make(); }
};

TEST_F(Tweening, MovesFromTheNextFrameOnAndReadsItsStartWhenItBegins) {
  Tween t;
  // Made in onStart, the tween comes into being inside a frame, which must not move it yet.
  thing.add<Maker>().make = [&] {
    t = tween::move(thing, {110, 0}, 0.1f).ease(Ease::Linear).delay(0.04f).onStart(say("start")).onDone(say("done"));
  };
  frames(1);  // the frame in which it was made
  thing.setPos({10, 0});
  frames(2);
  EXPECT_EQ(thing.pos().x, 10);
  frames(1);
  // The delay took two frames; the third moves a fifth of the way from 10 to 110. A start read at
  // creation would give 22.
  EXPECT_FLOAT_EQ(thing.pos().x, 30);
  EXPECT_EQ(said, "start ");
  frames(4);
  EXPECT_EQ(thing.pos().x, 110);
  EXPECT_FALSE(t.running());
  EXPECT_EQ(said, "start done ");
}

TEST_F(Tweening, KillLeavesTheValueFinishWritesTheEndAndAGoneTargetEndsIt) {
  Tween killed = tween::scale(thing, {3, 3, 1}, 0.04f).ease(Ease::Linear).onDone(say("killed"));
  frames(1);
  killed.kill();
  frames(3);
  // One of two frames had run, so the scale stays halfway between 1 and 3.
  EXPECT_EQ(thing.scale().x, 2);

  // finish() skips the delay as well as the ten seconds.
  tween::scale(thing, {5, 5, 1}, 10).delay(9).onDone(say("finished")).finish();
  EXPECT_EQ(thing.scale().x, 5);

  tween::move(thing, {100, 0}, 0.06f).onDone(say("moved"));
  tween::call(thing, 0, say("called"));
  EXPECT_EQ(said, "finished ");
  frames(1);
  // One of the move's three frames has passed; with its target gone, "moved" must stay unsaid.
  thing.destroy();
  frames(3);
  EXPECT_EQ(said, "finished called ");
}

TEST_F(Tweening, LoopsTurnsAndSingleAxes) {
  tween::move(thing, {8, 8}, 0.08f).ease(Ease::Linear).only('x').loops(3, true);
  thing.setPos({0, 5});
  std::string xs;
  for (int i = 0; i < 14; ++i) {
    frames(1);
    xs += std::to_string(int(std::lround(thing.pos().x))) + " ";
  }
  // A run takes four frames of 2 each; three runs end after twelve, and the last two frames change
  // nothing.
  EXPECT_EQ(xs, "2 4 6 8 6 4 2 0 2 4 6 8 8 8 ");
  EXPECT_EQ(thing.pos().y, 5);

  thing.setAngles({0, 0, 350});
  tween::turn(thing, {0, 0, 10}, 0.04f).ease(Ease::Linear);
  frames(1);
  EXPECT_NEAR(thing.angles().z, 180, 0.01f);  // the long way, through 180
}

TEST_F(Tweening, JumpsPunchesAndPathsPassTheirMiddleAndEndExactly) {
  Object &jumper = world::make("Jumper"), &punched = world::make("Punched"), &walker = world::make("Walker");
  tween::jump(jumper, {40, 0}, 10, 1, 0.08f);
  tween::punch(punched, {0.5f, 0.5f, 0}, 0.08f, 2, 0.5f).ease(Ease::Linear);
  tween::path(walker, {{10, 0}, {40, 0}}, 0.08f).ease(Ease::Linear);
  frames(1);
  // Two swings share four frames, so frames 1 and 3 are their peaks. The first is 1 + 0.5.
  EXPECT_FLOAT_EQ(punched.scale().x, 1.5f);
  frames(1);
  EXPECT_FLOAT_EQ(jumper.pos().x, 20);
  EXPECT_FLOAT_EQ(jumper.pos().y, 10);
  EXPECT_NEAR(walker.pos().x, 20, 0.1f);  // evenly, though its points are not
  frames(1);
  // The second swing is 0.5 / 2 = 0.25, and its way back takes 0.5 of that: 1 - 0.125.
  EXPECT_FLOAT_EQ(punched.scale().x, 0.875f);  // half the size, half as elastic
  frames(1);
  EXPECT_EQ(jumper.pos(), (Vec3{40, 0}));
  EXPECT_EQ(punched.scale(), (Vec3{1, 1, 1}));
  EXPECT_EQ(walker.pos(), (Vec3{40, 0}));
}

TEST_F(Sequences, StepsFollowJoinAndCallInOrder) {
  Object& other = world::make("Other");
  Sequence s;
  // The moves start at 0 and end at 0.1 and 0.06, the call comes at 0.1, the wait lasts until 0.14
  // and the last move until 0.24. at() counts from the start, so the scaling comes first though it
  // is added last.
  s.then(tween::move(thing, {10, 0}, 0.1f).onDone(say("moved")))
      .with(tween::move(other, {6, 0}, 0.06f).onDone(say("other")))
      .call(say("call"))
      .wait(0.04f)
      .then(tween::move(thing, {0, 0}, 0.1f))
      .at(0.02f, tween::scale(other, {2, 2, 1}, 0).onDone(say("scaled")))
      .onDone(say("done"));
  frames(5);
  EXPECT_EQ(said, "scaled other moved call ");
  EXPECT_EQ(thing.pos().x, 10);  // where the last step will start from
  frames(8);
  EXPECT_EQ(said, "scaled other moved call done ");
  EXPECT_EQ(thing.pos().x, 0);
}

TEST_F(Sequences, RunAgainFromTheStartOrBackAndForth) {
  Sequence again;
  // The call sits at the end of the run and must be heard in both runs, even though the value 4 is
  // not seen between them.
  again.then(tween::move(thing, {4, 0}, 0.04f).ease(Ease::Linear)).call(say("call")).loops(2);
  Object& other = world::make("Other");
  Sequence back;
  back.then(tween::move(other, {4, 0}, 0.04f).ease(Ease::Linear)).loops(-1, true);
  std::string xs, ys;
  for (int i = 0; i < 6; ++i) {
    frames(1);
    xs += std::to_string(int(std::lround(thing.pos().x))) + " ";
    ys += std::to_string(int(std::lround(other.pos().x))) + " ";
  }
  EXPECT_EQ(xs, "2 0 2 4 4 4 ");  // the end of a run is the start of the next
  EXPECT_EQ(ys, "2 4 2 0 2 4 ");
  EXPECT_EQ(said, "call call ");
  EXPECT_TRUE(tween::runningOn(other));
  // `other` is the sequence's only target, so killing its step ends the whole.
  tween::killOn(other);
  EXPECT_FALSE(back.running());
}

TEST_F(ComponentTweening, WritesItsEndSwitchesItselfOffAndMayStartAnew) {
  MoveTween& t = thing.add<MoveTween>();
  t.to = {10, 0};
  t.duration = 0.04f;
  std::string seen;
  t.finished.add([&] {
    seen += t.enabled() ? "on " : "off ";
    seen += std::to_string(int(thing.pos().x)) + " ";
    // After the first end `seen` has 7 characters, after the second 14, so the handler starts the
    // tween anew just once.
    if (seen.size() > 10) return;
    t.to = {20, 0};
    t.reset();
    t.play();
  });
  frames(1);
  t.setEnabled(false);
  frames(5);
  EXPECT_EQ(thing.pos().x, 5);
  // Goes on from 5, so a single frame reaches 10 and raises `finished`.
  t.play();
  frames(1);
  EXPECT_EQ(thing.pos().x, 0);  // the handler put it back to its start
  frames(3);
  EXPECT_EQ(seen, "off 10 off 20 ");
  EXPECT_FALSE(t.enabled());
}

Routine appear(Ref<Object> thing) {
  co_await frame();
  thing->setActive(true);
}

TEST_F(ComponentTweening, BeginsInTheFrameInWhichItsObjectAppears) {
  thing.add<ScaleTween>().from = {0, 0, 1};
  thing.setActive(false);
  Maker& maker = world::make("Maker").add<Maker>();
  maker.make = [&] { maker.start(appear(thing)); };
  while (!thing.active()) frames(1);
  // Exactly 0 means that `from` was written in the very frame of appearing: the object neither
  // shows at full size first nor has taken a step.
  EXPECT_EQ(thing.scale().x, 0);
}

TEST(PausedTween, KeepsItsPlace) {
  Object& o = world::make("Thing");
  const auto run = [](int frames) {
    while (frames-- > 0) Loop::frame(0.02);
  };
  Tween t = tween::move(o, {100, 0}, 0.2f).ease(Ease::Linear);
  run(5);
  t.pause();
  // Twice the tween's whole duration passes, yet afterwards it still needs its remaining five
  // frames.
  run(20);
  EXPECT_NEAR(o.pos().x, 50, 0.01f);
  t.pause(false);
  run(5);
  EXPECT_FALSE(t.running());
  EXPECT_EQ(o.pos().x, 100);
  world::clear();
}

}  // namespace
}  // namespace eng
