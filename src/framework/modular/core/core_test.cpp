/*
 * Checks the core helpers by what they report: singletons, tasks, the queued state machine, the
 * delayed list, boxes, bits and files. The singleton and task tests have their callbacks append
 * words to LibraryTest::told, and heard() hands these over and starts afresh, so each expectation
 * covers just what happened since the last. frames() lets time pass between the steps, which makes
 * the order of calls part of each test.
 */
#include "engine/service/store.h"
#include "framework/modular/core/collisions.h"
#include "framework/modular/core/extensions.h"
#include "framework/modular/core/file_helper.h"
#include "framework/modular/core/fsm_lite.h"
#include "framework/modular/core/library_test.h"
#include "framework/modular/core/list_ex.h"
#include "framework/modular/core/utask.h"

namespace plexaMobile {

struct TestWallet : Singleton<TestWallet> {
  static inline bool greedy = false;
  void OnInit() override {
    LibraryTest::told += "init ";
    // Asks for the instance while it is still being made, which has to throw.
    if (greedy) Instance();
  }
  void OnRelease() override { LibraryTest::told += "release "; }
};

struct TestWatcher : SingletonMono<TestWatcher> {
  void OnInit() override { LibraryTest::told += "watch "; }
  void OnRelease() override { LibraryTest::told += "rest "; }
};

namespace {

using Singletons = LibraryTest;

TEST_F(Singletons, AreMadeOnceAndEndWithTheManager) {
  EXPECT_EQ(&TestWallet::Instance(), &TestWallet::Instance());
  EXPECT_TRUE(says("[Singleton] plexaMobile.TestWallet is created."));
  EXPECT_EQ(TestWatcher::Instance().object().name, "[Singleton] TestWatcher");
  frames();
  SingletonManager::Release();
  frames();
  EXPECT_EQ(heard(), "init watch release rest ");

  TestWallet::greedy = true;
  EXPECT_THROW(TestWallet::Instance(), Error);
  TestWallet::greedy = false;
  TestWallet::Instance().DestroyInstance();
  // The first init belongs to the attempt that threw, the second to the instance made after it.
  EXPECT_EQ(heard(), "init init release ");

  for (int i = 0; i < 2; ++i) world::make("Twin").add<TestWatcher>();
  EXPECT_EQ(errorOf([] { TestWatcher::Instance(); }), "There should never be more than 1 instance.");
}

struct Tasks : LibraryTest {
  static Routine twoSteps() {
    told += "one ";
    co_await Yielders::WaitTime(0.1f);
    told += "two ";
  }
  static std::shared_ptr<Utils::UTask> begun(Ref<Thing> owner = {}) {
    const auto task = Utils::UTask::CreateTask(twoSteps(), true, owner);
    // The task is already running here, so "one " has been told before this handler is added.
    task->TaskFinished.add([] { told += "finished "; });
    return task;
  }
};

TEST_F(Tasks, PauseAndStopTakeEffectWhenTheWaitIsOver) {
  auto task = begun();
  task->Pause();
  frames(20);
  EXPECT_EQ(heard(), "one ");
  task->Resume();
  // Giving up the last handle held here must not end the task.
  task.reset();
  frames();
  EXPECT_EQ(heard(), "two finished ");

  task = begun();
  task->Stop();
  frames(3);
  EXPECT_EQ(heard(), "one ");
  // Three frames fall short of the wait of 0.1 seconds and six go past it, so the stop shows only
  // now.
  frames(3);
  EXPECT_EQ(heard(), "finished ");
  // A stopped task goes on from where it stood: "two " follows, not "one " again, and it finishes
  // a second time.
  task->Start();
  EXPECT_EQ(heard(), "two finished ");
}

TEST_F(Tasks, EndWithoutAWordWithTheirOwnerOrTheManager) {
  Object& owner = world::make("Owner");
  begun(owner);
  owner.destroy();
  frames(10);
  const auto task = begun();
  frames(4);
  SingletonManager::Release();
  frames(10);
  EXPECT_EQ(heard(), "one one ");
}

TEST(QueuedStates, ChangeOneAtATimeInTheOrderAskedFor) {
  enum class Is { Zero, A, B };
  Utils::FSMLite<Is> fsm;
  std::string told;
  bool refuses = true;
  fsm.GoToState(Is::A);
  fsm.GoToState(Is::A);
  fsm.StateExit.add([&](Is s) {
    // The first exit throws. The state must stay Zero and the request must stay queued, since the
    // next Update carries it out.
    if (std::exchange(refuses, false)) throw Error("not yet");
    told += "-" + std::to_string(int(s));
  });
  fsm.StateEnter.add([&](Is s) {
    told += "+" + std::to_string(int(s));
    // The text has four characters only after the first change, "-0+1", so B is asked for once and
    // queues behind the second A.
    if (told.size() == 4) fsm.GoToState(Is::B);
  });
  EXPECT_THROW(fsm.Update(), Error);
  EXPECT_EQ(fsm.State(), Is::Zero);
  for (int i = 0; i < 4; ++i, told += " ") fsm.Update();
  EXPECT_EQ(told, "-0+1 -1+1 -1+2  ");
}

TEST(DelayedList, AppliesRemovalsBeforeAdditions) {
  Collections::ListEx<char> list(std::vector{'a', 'b', 'a'});
  std::string told;
  list.ItemAdded.add([&](char c) { told += {'+', c}; });
  list.ItemRemoved.add([&](char c) { told += {'-', c}; });
  const auto items = [&] {
    std::string all;
    for (const char c : list) all += c;
    return all;
  };
  // What is left of a, b, a is b, a, as if the first a had gone and not the one at index 2.
  list.RemoveAt(2);
  list.DelayAdd('x');
  list.DelayAdd('b');
  for (const char c : {'x', 'b', 'b'}) list.DelayRemove(c);
  EXPECT_EQ(items(), "ba");
  list.ApplyDelayCommands();
  // Removals run first: x is not there yet, the one b goes, and the second b finds nothing. Then x
  // and b are added behind the a.
  EXPECT_EQ(items() + " " + told, "axb -a-b+x+b");
  EXPECT_THROW(list.DelayRemoveAt(3), Error);
  EXPECT_THROW(for (const char c : list) { list.Remove(c); }, Error);
  list.DelayAdd('y');
  // Clear also drops the addition that was waiting, so applying the commands afterwards adds
  // nothing.
  list.Clear();
  list.ApplyDelayCommands();
  EXPECT_EQ(items(), "");
}

TEST(Boxes, OverlapWhereTheyTouch) {
  BoundingBox area;
  area.SetMinMax({0, 0}, {4, 2});
  EXPECT_EQ(area.corners(), (std::array<Vec2, 4>{{{0, 2}, {4, 2}, {4, 0}, {0, 0}}}));
  EXPECT_TRUE(area.Contains({4, 2}));
  EXPECT_TRUE(area.Intersects({{5, 1}, {2, 2}}));
  EXPECT_FALSE(area.Intersects({{5.001f, 1}, {2, 2}}));

  // Across its long side the box reaches 1 from its centre. The corner (4, 2) lies about 0.99 away
  // in that direction, and about 1.02 once the centre moves to (4.72, 2.72).
  OrientedBoundingBox fish{{4.7f, 2.7f}, {2, 6}, turnBy({0, 0, 45})};  // its long side passes the area's corner
  EXPECT_TRUE(fish.Intersects(area));
  EXPECT_TRUE(fish.Contains({3, 4.4f}));
  EXPECT_FALSE(fish.Contains({6, 4}));
  fish.center = {4.72f, 2.72f};
  EXPECT_FALSE(fish.Intersects(area));
  EXPECT_FALSE(fish.Intersects(OrientedBoundingBox{area.center, area.size}));
  EXPECT_TRUE((OrientedBoundingBox{{1, 1}, {}}.Intersects(area)));
}

TEST(SmallHelpers, BitsAndFiles) {
  // 5 is 00000101; setting bit 7 gives 10000101, and clearing bit 0 leaves 10000100.
  EXPECT_EQ(ByteExtension::ToBinaryString(ByteExtension::UnsetBit(ByteExtension::SetBit(5, 7), 0)), "10000100");
  EXPECT_THROW(ByteExtension::SetBit(0, 8), Error);

  using Utils::FileHelper;
  const std::string folder = files::folder() + "/notes", file = folder + "/day/log.txt";
  EXPECT_EQ(FileHelper::ReadFileOrCreate(file), "");
  FileHelper::AppendLine(file, "a");
  FileHelper::AppendLine(file, "b");
  EXPECT_EQ(FileHelper::ReadFileOrCreate(file), "a\nb\n");
  FileHelper::ClearDirectory(folder);
  FileHelper::ClearDirectory(folder + "/none");
  // The file went with its folder above, so this also shows that deleting a missing file does not
  // throw.
  FileHelper::DeleteFile(file);
  EXPECT_EQ(FileHelper::GetFileSize(file), 0u);
  EXPECT_TRUE(files::has(folder));
}

}  // namespace
}  // namespace plexaMobile
