/*
 * Tests the countdown and the task system on a simulated clock. run() drives the loop in frames of
 * 0.02 s. Callbacks from say() append to `said`, which shows what ran and in which order, and
 * `failures` collects the lines logged as Failure.
 */
#include <gtest/gtest.h>

#include "framework/game/core/count_down_timer.h"
#include "framework/game/core/timer_task_system.h"

namespace {

struct Timers : testing::Test {
  std::string said;
  std::vector<std::string> failures;
  Timers() {
    Clock::simulate(1700000000000, 480);
    log::written.set([this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
    });
  }
  ~Timers() override { world::clear(); }
  static void run(double secs) {
    // The 0.5 rounds to whole frames: 5.1 s are 255.
    for (int i = 0; i < int(secs * 50 + 0.5); ++i) Loop::frame(0.02);
  }
  Callback<void()> say(std::string word) {
    return [this, word] { said += word + " "; };
  }
};

TEST_F(Timers, ACountDownReportsWhatIsLeftAndEndsOnce) {
  const Ref<CountDownTimer> t = pX_CountDownTimerEx::Instance().CreateCountDownTimer(false);
  std::vector<int32_t> left;
  t->StartCD(3, [&](int32_t secs, int32_t hundredths) { left.push_back(secs * 100 + hundredths); }, say("end"));
  run(1);
  EXPECT_LE(left.at(0), 299);
  EXPECT_TRUE(std::is_sorted(left.rbegin(), left.rend()));
  EXPECT_NEAR(left.back(), 200, 2);
  t->PauseCD();
  run(10);
  t->ContinueCD();
  run(1);
  EXPECT_NEAR(left.back(), 100, 3);
  // Refused while the count runs, with one failure logged. About 1 s is left, and the second added
  // next makes 2: not over after 1.5 s, but over within the following 2.
  t->StartCD(9);
  EXPECT_EQ(failures.size(), 1u);
  t->addCDTime(1);
  run(1.5);
  EXPECT_EQ(said, "");
  run(2);
  EXPECT_EQ(said, "end ");
  // Time added to a finished count starts it again with the same end callback.
  t->addCDTime(5);
  run(5.1);
  EXPECT_EQ(said, "end end ");
  t->StopCD();
  EXPECT_EQ(said, "end end end ");
  t->Remove();
  EXPECT_FALSE(t);
}

TEST_F(Timers, ACountDownMayRemoveItselfWhileItReports) {
  const Ref<CountDownTimer> t = pX_CountDownTimerEx::Instance().CreateCountDownTimer(false);
  t->StartCD(1, [&](int32_t, int32_t) { t->Remove(); }, say("end"));
  run(2);
  EXPECT_EQ(said, "");
}

TEST_F(Timers, TasksRunByTimeAndByFrames) {
  PX_TimerTaskSystem& tasks = PX_TimerTaskSystem::Instance();
  EXPECT_EQ(tasks.AddTimerTask(say("now"), 0), 1);
  EXPECT_TRUE(tasks.DeleteTimerTask(1));
  EXPECT_FALSE(tasks.DeleteTimerTask(1));
  // The deleted id 1 isn't handed out again at once. With no delay, the task still runs just once
  // a frame.
  EXPECT_EQ(tasks.AddTimerTask(say("thrice"), 0, 3), 2);
  tasks.AddTimerFrameTask(say("f1"), 1);
  const int32_t later = tasks.AddTimerFrameTask(say("f2"), 2);
  EXPECT_TRUE(tasks.ReplaceTimerFrameTask(later, say("f2b"), 2));
  run(0.02);
  EXPECT_EQ(said, "thrice f1 ");
  run(0.08);
  // Four more frames: the second overall brings "thrice f2b", the third the last "thrice".
  EXPECT_EQ(said, "thrice f1 thrice f2b thrice ");
  said.clear();

  Clock::scale = 0;  // real time goes on
  int32_t again = 0;
  again = tasks.AddTimerTask([&] {
    said += "tick ";
    // Each "tick " has 5 characters, so the third makes 15 and the task deletes itself from its
    // own callback.
    if (said.size() > 12) tasks.DeleteTimerTask(again);
  }, 0.1f, 0, PX_TimerTaskSystem::Second);
  tasks.AddTimerTask([] { throw Error("lost"); }, 0);
  run(1);
  Clock::scale = 1;
  EXPECT_EQ(said, "tick tick tick ");
}

}  // namespace
