/*
 * Checks sprite, tween, drop and linear animations by the text they leave behind. Values, frames
 * and the marks of callbacks go into the same trace, so one comparison covers both results and
 * order. Lines and runs are stepped by hand with Update, while components and the line that
 * updates itself get their time from d.
 */
#include "framework/kit/anim/drop_line.h"
#include "framework/kit/anim/linear.h"
#include "framework/kit/anim/rate_animation.h"
#include "framework/kit/anim/tween_setting.h"
#include "framework/kit/fair_test.h"

namespace kit {
namespace {

struct KitAnim : KitTest {
  Object& coin = *scene::find("Coin");
  Target written{"x", [this](double value) { trace += text::number(value, "0.#") + " "; }};
  TweenLine line;
  char shownFrame() const { return coin.get<Image>()->picture->name.back(); }
};

TEST_F(KitAnim, NodesBendATween) {
  TweenLineSetting::Play(line, "slide", written, note("!"));
  // Start has already written the 0, so four updates reach 100 and the fifth finds the line at
  // rest and adds nothing.
  for (int i = 0; i < 5; ++i) line.Update(0.25f);
  EXPECT_EQ(trace, "0 37.5 75 87.5 100 !");
  EXPECT_THROW(TweenLineSetting::Play(line, "rise", written), Error);
}

TEST_F(KitAnim, AChainPlaysItsGroupsInTurnUntilItIsCutOff) {
  TweenLineSetting::Play(line, "hop", coin, note("!"), 2);
  for (int i = 0; i < 8; ++i) {
    line.Update(0.1f);
    trace += text::number(coin.pos().y) + " ";
  }
  // The mark stands before the last 0 because the callback runs inside Update, and the position is
  // added after it.
  EXPECT_EQ(trace, "5 10 5 0 5 10 5 !0 ");
  EXPECT_EQ(alphaOf(coin), 0);

  MonoTweenLine::of(coin).Play("hop", note("never"));
  // Going inactive resets the component's line, so its callback is gone and switching the coin on
  // again brings nothing back.
  coin.setActive(false);
  coin.setActive(true);
  d.run(1);
  EXPECT_TRUE(trace.ends_with("!0 "));
  EXPECT_THROW(TweenLineSetting::Play(line, "hollow", coin, {}, 0), Error);
}

TEST_F(KitAnim, ALineThatUpdatesItselfKeepsItsPaceWhenItIsStartedAgain) {
  TweenLine own(true);
  TweenLineSetting::Play(own, "slide", coin);
  TweenLineSetting::Play(own, "slide", coin);
  d.step(4);
  // Were the job of the first play still stepping the line, its time would be added as well and
  // the clock would run ahead.
  EXPECT_EQ(own.passTime(), 100);
}

TEST_F(KitAnim, AnglesAreReadBackAsTheyWereWritten) {
  coin.setAngles({0, 0, 270});
  GoAdaptorEx& adaptor = GoAdaptorEx::of(coin);
  EXPECT_FLOAT_EQ(adaptor.get("rotation"), -90);
  adaptor.set("rotation", 400);
  EXPECT_EQ(adaptor.get("rotation"), 400);
  EXPECT_FLOAT_EQ(coin.angles().z, 40);
}

TEST_F(KitAnim, FramesPlayTheirPasses) {
  MonoSpriteAnimation& animation = *coin.get<MonoSpriteAnimation>();
  animation.spriteAnimation().frameUpdateCb.add([&] { trace += shownFrame(); });
  for (const bool fromStart : {false, true}) {
    game.options.passesBeginAtStartFrame = fromStart;
    animation.Play("turn", note("! "));
    trace += shownFrame();
    d.run(1);
  }
  // Both plays start at frame 1 and last two passes. The second pass begins at frame 0 in the
  // first play, and at frame 1 once the option is set; the end adds its mark but no frame.
  EXPECT_EQ(trace, "12012! 1212! ");
  d.expect("animId(unknown)");
  animation.Play("unknown");
  EXPECT_FALSE(animation.isPlaying());

  animation.spriteAnimation().catchesUp = true;
  animation.Play("all");
  d.step();
  EXPECT_EQ(shownFrame(), '4');
}

TEST_F(KitAnim, FramesByTheSecondGoOnFromTheOneOnShow) {
  auto& animation = MGSpriteAnimationEx::on(coin, 18, "coin_");
  animation.SetBeginIndex(17);
  animation.Play(1, note("!"), [&] { trace += shownFrame(); });
  d.run(1);
  EXPECT_EQ(trace, "89!");
}

TEST_F(KitAnim, ADropSettlesAtItsLastCrossing) {
  DropLine drop;
  drop.Push(written, "x", 0, 5, 3, -10, 2, note("a"));
  drop.PushEnd();
  drop.Start(note("!"));
  for (int i = 0; i < 6; ++i) drop.Update(0.1f);
  // The value meets 5 on the way up and again on the way down; the callback comes with the second.
  EXPECT_EQ(trace, "3 5 6 6 5 a!");
}

TEST_F(KitAnim, ALinearRunTakesItsStepsInTurnAndWraps) {
  Linear run;
  run.Set(28, 5, 0, 10);
  run.AddForce(Linear_A(-1, LinearCnd_WaitV(2)), note("a"));
  run.AddForce(Linear_MoveTo(10));
  run.Play(note("!"));
  while (run.bePlaying()) {
    run.Update(1);
    trace += text::number(run.pos()) + " ";
  }
  // The speed of 5 loses 1 in each update until it is 2, giving steps of 4, 3 and 2 from 28. The
  // end at 40 is shown as 0 because the run wraps at 10.
  EXPECT_EQ(trace, "2 5 a7 9 !0 ");
  EXPECT_EQ(run.linePos(), 40);
}

}  // namespace
}  // namespace kit
