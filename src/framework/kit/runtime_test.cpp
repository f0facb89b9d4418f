/*
 * Runs jobs, scheduled calls, stages, process chains, logs, step functions and timers, and checks
 * what they did. Many cases let callbacks append to one string, `trace`, so that a single
 * comparison proves both which calls came and in what order.
 */
#include "backend/control.h"
#include "engine/service/store.h"
#include "framework/kit/fair_test.h"
#include "framework/kit/runtime/file_log.h"
#include "framework/kit/runtime/utility.h"

REGISTER_COMPONENT(Fair)

namespace kit {
namespace {

// Acts first and waits afterwards, without end, so such a job has to be stopped from outside.
Routine eachStep(Callback<void()> act) {
  for (;; co_await frame()) act();
}

TEST_F(KitTest, AJobGoesOnAStepAfterWhatItWaitedFor) {
  // The callback is a parameter because the coroutine's frame keeps its parameters; a capture
  // would die with the temporary lambda.
  PSJob job([](Callback<void()> act) -> Routine {
    co_await delayAction(100, act);
    act();
  }(note("a")), note("!"));
  for (; job.MoveNext(); d.step()) trace += '.';
  EXPECT_EQ(trace, ".....a.a!.");
}

TEST_F(KitTest, LogLinesAreUploadedInTheirOrderWithAPauseBetween) {
  backend::Control server;
  d.afterFrame = [&] { server.time(Clock::real()); };
  Game::current().options.logServer = text::format("http://127.0.0.1:{0}/log", {server.http});
  // Logged before the upload is on, so it is absent below: three more lines would be wrong, two
  // posts are right.
  GameLog::Log("before it is on");
  GameLog::enableHttpLog(true);
  GameLog::Log("one"), GameLog::Warning("two");
  d.run(1);
  const auto posts = server.journal("http</log");
  ASSERT_EQ(posts.size(), 2u);
  EXPECT_EQ(posts[0].text, "POST  [INFO] one");
  EXPECT_EQ(posts[1].text, "POST  [WARNING] two");
  EXPECT_GE(posts[1].time - posts[0].time, 0.1);
}

TEST_F(KitTest, RemovingAllJobsEndsThePassAndWhatItAdded) {
  PSJob::AddJob(eachStep([&] {
    PSJob::RemoveAllJob();
    PSJob::AddJob(eachStep(note("late")));
  }),
                false);
  PSJob::AddJob(eachStep(note("second")), false);
  d.step(3);
  // The second job never gets its turn, and the job added after the removal is heard once but does
  // not live on through the later steps.
  EXPECT_EQ(trace, "late");
  EXPECT_EQ(PSJob::jobCounts(), 0);
}

TEST_F(KitTest, AJobEndsWithItsOwner) {
  Object& owner = scene::create("Owner");
  PSJob::AddJob(owner, eachStep(note("a")), true, note("!"));
  d.step();
  owner.destroyNow();
  d.step(2);
  // No "!" here: the end callback stays silent when the job ends with its owner.
  EXPECT_EQ(trace, "aa");
  EXPECT_EQ(PSJob::jobCounts(), 0);
}

TEST_F(KitTest, ScheduledCallsCarryTheirSurplusAndAreListedOnce) {
  Call& call = Call::instance();
  const Call::Step step = [&](const ICallItem& item) { trace += std::to_string(item.passTime) + " "; };
  call.AddTimeUpdate(step, 3, 10);
  call.AddUpdate(step);
  for (int i = 0; i < 5; ++i) call.CallItemUpdate(16);
  // Each call takes 10 off and carries the rest: 16, then 6 + 16 = 22, then 12 + 16 = 28. The
  // third call uses up the count, and the second listing of the same step adds nothing.
  EXPECT_EQ(trace, "16 22 28 ");
  EXPECT_THROW(call.AddTimeUpdate(step, 1, 0), Error);
}

struct NotingStage : BaseStage {
  NotingStage(std::string& into, char letter) : trace(into), name(letter) {}
  void StartStage() override { trace += {'+', name}; }
  void EndStage() override { trace += {'-', name}; }
  void UpdateStage() override { trace += name; }
  std::string& trace;
  char name;
};

TEST(KitStages, TheLastWishCountsAtTheNextUpdate) {
  std::string trace;
  NotingStage a(trace, 'a'), b(trace, 'b');
  FSM fsm;
  fsm.Start(&b);
  fsm.ChangeStage(&a);
  fsm.Update();
  fsm.ChangeStage(&a);
  fsm.Update();
  fsm.ChangeStage(&b);
  fsm.Update();
  fsm.Update();
  // By update this reads "+a", "a-a+a", "a-a+b", "b": the current stage is updated before the
  // change is made. The wish for b given to Start is replaced before it counts, and asking for the
  // running stage ends and starts it anew.
  EXPECT_EQ(trace, "+aa-a+aa-a+bb");
}

TEST_F(KitTest, AProcessChainGoesRound) {
  ProcessChain chain;
  const auto a = note("a"), b = note("b");
  chain.Initialize({a, a});
  chain.Start();
  chain.Initialize({a, b});
  chain.Start();
  chain.Next();
  EXPECT_EQ(chain.state(), b);
  chain.Next();
  // Next after the last entry returns to the first. Two starts and two turns make only three
  // calls.
  EXPECT_EQ(trace, "aba");
}

TEST_F(KitTest, LogFilesHoldStampedLines) {
  PSLog plain;
  plain.Log("lost");
  plain.Open("kit.txt");
  plain.Warning("ready");
  const auto lines = text::split(files::read("kit.txt"), "\n");
  ASSERT_EQ(lines.size(), 3u);
  // The size of the literal includes its closing null, which here stands for the space after the
  // stamp.
  EXPECT_EQ(lines[1].substr(std::size("[05/31][21:42:59]")), "[WARNING] ready");

  HtmlLog page;
  page.Open("logs.old/game.log.txt");
  page.Warning("<script>");
  // The name is cut at the first dot after the folder, whose own dot stays. Only the opening
  // bracket is escaped.
  EXPECT_TRUE(files::read("logs.old/game.html").ends_with("[WARNING] &lt;script></nobr></b> </font><br>\n"));
}

TEST(KitSteps, ComeNearerWithinTheirBounds) {
  EXPECT_EQ(Func::LerpEx(0, 10, 0.5f, 1), 5);
  EXPECT_EQ(Func::LerpEx(9.5f, 10, 0.5f, 1), 10);
  const float cases[][4] = {{0, 100, 0.5f, 20}, {0, 100, 0.001f, 1}, {99.5f, 100, 0.5f, 100}, {100, 0, 0.5f, 80}};
  for (const auto& [from, to, share, next] : cases) EXPECT_EQ(Func::LerpEx2(from, to, share, 1, 20), next);
  EXPECT_EQ(Func::Linear(10, 0, -3), 7);
  const double rolls[][3] = {{0, 1, 0.03}, {100, 0, 99}, {990, 0, 979}, {0, 5000, 5000}, {0, 0.01, 0.01}};
  // From 990 to 0 the row with bound 1000 applies, giving 979; 5000 is beyond all rows and jumps.
  for (const auto& [from, to, next] : rolls)
    EXPECT_EQ(RollingValue::GetRollingValue(from, to, {{2, 0.03}, {250, 1}, {1000, 11}}), next);
}

TEST_F(KitTest, ATimerCallsOnceForEachTimeThatItPasses) {
  TimerEx timer({0, 1, 2, 15}, note("a"));
  for (int i = 0; i < 4; ++i, trace += '.') timer.Update(5);
  // The first step passes 1 and 2, the third ends exactly on 15, and the time 0 is never passed.
  EXPECT_EQ(trace, "aa..a..");
}

}  // namespace
}  // namespace kit
