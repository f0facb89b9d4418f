/*
 * Tests the base kit: what outlives scenes, singletons, lobby visits, host messages, conversions,
 * local storage and the shared map. Tests that need frames or scenes open a Hall and move it on
 * with d.step() or d.run(), which also lets postponed deletions happen. Where the code is to log a
 * failure, d.expect() names the text beforehand. Static counters and texts in the helper types
 * outlast a test, so the expected values hold only while a single test uses each helper.
 */
#include <gtest/gtest.h>

#include <atomic>
#include <cmath>
#include <thread>

#include "engine/assets/loader.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "vyrn/base/concurrent_sorted_dictionary.h"
#include "vyrn/base/hall_test.h"
#include "vyrn/base/host_bridge.h"
#include "vyrn/base/lobby_agent.h"
#include "vyrn/base/local_storage.h"
#include "vyrn/base/singleton.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"

namespace {

struct KitMonitor : Vyrn::VyrnSingletonBehavior<KitMonitor> {};

// The text is static because a visit ends its agent, and the test follows two agents in a row.
struct VisitAgent : VyrnGame::BaseLobbyAgent<VisitAgent> {
  static inline std::string s_seen;
  void OnEnterGame() override { s_seen += "in "; }
  void OnExitGame() override { s_seen += "out "; }
};

struct PlacedBoard : VyrnGame::ISingletonMono<PlacedBoard> {
  bool isAwake = false;
  void onAwake() override { isAwake = true; }
};

// Counts constructions; atomic, as any of the threads may be the one that constructs.
struct SharedBook : VyrnGame::ISingleton<SharedBook> {
  static inline std::atomic<int> s_made = 0;
  SharedBook() { ++s_made; }
};

Routine countSeconds(int* count) {
  for (;;) {
    co_await seconds(1);
    ++*count;
  }
}

}  // namespace

TEST(VyrnObject, CarriesComponentsAndRoutinesOverScenes) {
  Hall d;
  EXPECT_FALSE(KitMonitor::EnsureExist());
  const Ref<KitMonitor> monitor = KitMonitor::Inst();
  int count = 0;
  Vyrn::VyrnUtility::StartAsync(countSeconds(&count));
  EXPECT_TRUE(Vyrn::VyrnObject::AddGameObject(scene::create("Child")));
  // A second "Child" is refused and stays outside the kept host, so the scene change below takes
  // it away.
  const Ref<Object> twin = scene::create("Child");
  EXPECT_FALSE(Vyrn::VyrnObject::AddGameObject(*twin));
  EXPECT_FALSE(twin->parent());

  scene::load("app/Blank");
  d.run(3);
  EXPECT_FALSE(twin);
  EXPECT_TRUE(KitMonitor::EnsureExist());
  EXPECT_EQ(KitMonitor::Inst().object().path(), "VyrnObject");
  EXPECT_EQ(&KitMonitor::Inst(), monitor.get());
  // The 3 seconds include the scene change, so 2 full counts are enough.
  EXPECT_GE(count, 2);

  // The host takes its components with it; the next Inst() has to build both anew.
  Vyrn::VyrnObject::gameobject().destroyNow();
  EXPECT_FALSE(monitor);
  EXPECT_EQ(KitMonitor::Inst().object().name, "VyrnObject");
}

TEST(KitSingletons, TheScenesComponentIsFoundAndASecondOneGoes) {
  Hall d;
  // Instance() below finds no board in the scene and logs this.
  d.expect("該物件尚未建立，無法獲得實體");
  EXPECT_FALSE(PlacedBoard::Instance());
  const Ref<PlacedBoard> first = scene::create("First").add<PlacedBoard>();
  const Ref<Object> second = scene::create("Second");
  second->add<PlacedBoard>();
  // The second board asks for its object's destruction when it is created; the step lets that
  // happen.
  d.step();
  EXPECT_FALSE(second);
  EXPECT_TRUE(first && first->isAwake);
  EXPECT_TRUE(PlacedBoard::Instance() == first);
  // With the first board gone the stored reference is empty, so the next one takes the place and
  // wakes.
  first->object().destroyNow();
  const Ref<PlacedBoard> next = scene::create("Next").add<PlacedBoard>();
  EXPECT_TRUE(next->isAwake);
  EXPECT_TRUE(PlacedBoard::Instance() == next);
}

TEST(KitSingletons, ManyThreadsGetTheOneObject) {
  Hall d;
  std::vector<std::thread> threads;
  // Without the lock in Instance(), two threads could both find no object and make one each.
  for (int i = 0; i < 8; ++i) threads.emplace_back([] { SharedBook::Instance(); });
  for (std::thread& t : threads) t.join();
  EXPECT_EQ(SharedBook::s_made, 1);
  const Ref<SharedBook> old = SharedBook::Instance();
  SharedBook::Release();
  // Release() ends the old object at once, which empties references, while its memory goes later
  // through post().
  EXPECT_FALSE(old);
  d.step();
  SharedBook::Instance();
  EXPECT_EQ(SharedBook::s_made, 2);
}

TEST(LobbyAgent, ServesOneVisit) {
  Hall d;
  d.expect("已經呼叫過EnterGame，無法再執行");
  const Ref<VisitAgent> first = VisitAgent::Instance();
  first->EnterGame();
  // The refused second call logs the line above and doesn't reach OnEnterGame(), so "in" is
  // written once for this visit.
  first->EnterGame();
  first->ExitGame();
  EXPECT_FALSE(first);
  d.step();
  VisitAgent::Instance().EnterGame();
  EXPECT_EQ(VisitAgent::s_seen, "in out in ");
}

TEST(LobbyAgent, LeavesByItsTasksInOrder) {
  Hall d;
  VyrnGame::VyrnLobbyAgent::CommonConfig config;
  std::string order;
  const auto task = [&](char c) { return [&order, c] { order += c; }; };
  config.RegisterExitGameTask(task('b'), 5);
  // Place 5 is taken by b, so c moves to 6; with a at 1 the order is a, b, c.
  config.RegisterExitGameTask(task('c'), 5);
  config.RegisterExitGameTask(task('a'), 1);
  config.LobbySceneName = "NoSuchLobby";
  d.expect("大廳不存在: NoSuchLobby");
  // The tasks run although the lobby is missing; only the scene change is left out.
  config.ExitGameToLobby();
  EXPECT_EQ(order, "abc");
  config.LobbySceneName = "app/Blank";
  scene::create("LeftBehind");
  // The first exit has emptied the task list, so the order stays "abc" while the scene is now
  // loaded.
  config.ExitGameToLobby();
  d.step(2);
  EXPECT_EQ(order, "abc");
  EXPECT_FALSE(scene::find("LeftBehind"));
}

TEST(HostBridge, HandsMessagesToTheirHandlers) {
  Hall d;
  VyrnSDK::UFlash& bridge = VyrnSDK::UFlash::Instance();
  std::string heard;
  bridge.setReceiveCallBack("go", [&](const std::string& cmd, const std::string& data) { heard += cmd + "=" + data; });
  // Only the first message has both fields and a known command: the second lacks data, the third
  // names a command without a handler.
  for (const char* message : {R"({"cmd":"go","data":"x"})", R"({"cmd":"go"})", R"({"cmd":"stay","data":"y"})"})
    bridge.receiveF2UCmd(message);
  EXPECT_EQ(heard, "go=x");
  // An array is valid JSON, but a message must be an object.
  EXPECT_THROW(bridge.receiveF2UCmd("[1]"), Error);
  scene::load("app/Blank");
  d.step(2);
  EXPECT_EQ(&VyrnSDK::UFlash::Instance(), &bridge);
}

TEST(VyrnUtility, ConvertsTimesAndTexts) {
  using Vyrn::VyrnUtility;
  const DateTime start = DateTime::of(1970, 1, 1);
  // A tick is 100 nanoseconds, so 1.5 seconds are 15,000,000 ticks.
  EXPECT_EQ(VyrnUtility::UnixTimeStampToDateTime(1.5).ticks, start.ticks + 15'000'000);
  EXPECT_EQ(VyrnUtility::UnixTimeStampToDateTime(-86400), DateTime::of(1969, 12, 31));
  // The last whole second of the year 9999; 1e12 below lies far after it, and -1e11 before the
  // year 1.
  EXPECT_EQ(VyrnUtility::UnixTimeStampToDateTime(253402300799), DateTime::of(9999, 12, 31, 23, 59, 59));
  for (const double wrong : {1e12, -1e11, std::nan("")})
    EXPECT_THROW(VyrnUtility::UnixTimeStampToDateTime(wrong), Error) << wrong;
  // Two bytes for each UTF-16 unit, the low one first: U+4E2D becomes 2D 4E. The length 6 is given
  // because the text would otherwise end at its first zero byte.
  EXPECT_EQ(VyrnUtility::StringToBytes("Hi中"), std::string("H\0i\0\x2D\x4E", 6));
  EXPECT_EQ(VyrnUtility::BytesToString(std::string("H\0i\0\x2D\x4E", 6)), "Hi中");
  // Three bytes don't make whole two-byte units.
  EXPECT_THROW(VyrnUtility::BytesToString("odd"), Error);
  EXPECT_EQ(VyrnUtility::GetDictionaryString(std::map<int, std::string>{{1, "x"}}), "{\n1: x, \n}");
}

TEST(VyrnUtility, TellsTheDevicesFacts) {
  using Vyrn::VyrnUtility;
  device().id = "abcdef";
  device().system = "Android OS 13 / API-33 (x)";
  EXPECT_EQ(VyrnUtility::GetTruncatedDeviceId(4), "cdef");
  // An id shorter than the wanted length comes back whole.
  EXPECT_EQ(VyrnUtility::GetTruncatedDeviceId(9), "abcdef");
  EXPECT_EQ(VyrnUtility::SysVer(), 33);
  const std::pair<Device::Network, const char*> networks[] = {
      {Device::Wifi, "Wifi"}, {Device::Mobile, "4G"}, {Device::Offline, "Unknown"}};
  for (const auto& [network, name] : networks) {
    device().network = network;
    EXPECT_EQ(VyrnUtility::Network(), name);
  }
  const std::string made = VyrnUtility::generatedDeviceId();
  EXPECT_EQ(made.size(), 32u);
  // The id is made once and then read from the settings, so a second call gives the same.
  EXPECT_EQ(VyrnUtility::generatedDeviceId(), made);
  EXPECT_NE(files::read("settings.json").find(made), std::string::npos);
}

TEST(LocalStorage, KeepsWhatWaitsAndWritesIt) {
  {
    Lib::LocalStorage store("Some.data");
    store.SetString("a", "1");
    // The key is bound as a parameter, so its quote and its SQL stay plain text.
    store.SetString("it's; drop table LSKeyValue", "2");
    store.SetString("gone", "3");
    store.DeleteKey("gone");
    EXPECT_EQ(store.GetString("a"), "1");
    // GetString() sees the waiting change, while HasKey() asks only the file.
    EXPECT_FALSE(store.HasKey("a"));
    store.Flush();
    EXPECT_TRUE(store.HasKey("a"));
    EXPECT_FALSE(store.HasKey("gone"));
    store.DeleteKey("a");
    EXPECT_EQ(store.GetString("a"), "");
    // The deletion waits too, so the row is still in the file although its text already reads as
    // empty.
    EXPECT_TRUE(store.HasKey("a"));
    // Left without Flush(): the destructor at the end of the block has to write it, together with
    // the deletion of "a".
    store.SetString("last", "4");
  }
  Lib::LocalStorage again("Some.data");
  EXPECT_FALSE(again.HasKey("a"));
  EXPECT_EQ(again.GetString("it's; drop table LSKeyValue"), "2");
  EXPECT_EQ(again.GetString("last"), "4");
  again.SetString("new", "5");
  // Drops both the waiting "new" and the written "last".
  again.DeleteAll();
  EXPECT_EQ(again.GetString("new") + again.GetString("last"), "");
}

TEST(LocalStorage, BeginsWithWhatCameWithTheClient) {
  {
    eng::Database made("Made");
    made.run("create table LSKeyValue (key varchar primary key not null, value varchar)");
    made.run("insert into LSKeyValue values ('a', '1')");
  }
  files::write("assets/kit/Shipped", files::read("Made"));
  assets::root() = files::place("assets");
  // The first round copies the shipped file and reads "1"; its "2" is written when the store
  // closes. The second round finds a file and must not copy over it.
  for (const char* expected : {"1", "2"}) {
    Lib::LocalStorage store("Shipped");
    EXPECT_EQ(store.GetString("a"), expected);
    store.SetString("a", "2");
  }
}

TEST(LocalStorage, WhatCouldNotBeWrittenGoesOnWaiting) {
  Lib::LocalStorage store("Some.data");
  store.SetString("a", "1");
  {
    eng::Database other("Some.data");
    // With the table renamed, the insert fails and Flush() throws before it erases the entry, so
    // the later Flush() can write it.
    other.run("alter table LSKeyValue rename to Away");
    EXPECT_THROW(store.Flush(), Error);
    other.run("alter table Away rename to LSKeyValue");
  }
  store.Flush();
  EXPECT_TRUE(store.HasKey("a"));
}

TEST(ConcurrentSortedDictionary, ServesReadersAndWritersAtOnce) {
  Lib::ConcurrentSortedDictionary<std::string, int> all;
  std::vector<std::thread> threads;
  for (int t = 0; t < 4; ++t)
    threads.emplace_back([&all, t] {
      for (int i = 0; i < 200; ++i) {
        // The thread's number keeps the keys of different threads apart, so no Add() meets a
        // duplicate.
        const std::string key = std::to_string(t) + "_" + std::to_string(i);
        all.Add(key, i);
        int sum = 0;
        // The enumerator lives until the loop ends; only then may this thread use the map again.
        for (const auto& [k, v] : all.GetEnumerator()) sum += v;
        int value = -1;
        // The thread's own entry is in the map during the walk and no value is negative, so the
        // sum is at least i.
        EXPECT_TRUE(all.TryGetValue(key, value) && value == i && sum >= i);
        if (i % 2) EXPECT_TRUE(all.Remove(key));
      }
    });
  for (std::thread& t : threads) t.join();
  // Each thread removes its odd i and leaves 100 of 200 entries; four threads leave 400.
  EXPECT_EQ(all.Count(), 400u);
  const auto keys = all.Keys();
  EXPECT_TRUE(std::is_sorted(keys.begin(), keys.end()));
}

TEST(ConcurrentSortedDictionary, AWalkHoldsWritersBack) {
  Lib::ConcurrentSortedDictionary<int, int> all;
  all.Add(1, 10);
  EXPECT_THROW(all.Add(1, 11), Error);
  EXPECT_EQ(all.Get(1), 10);
  EXPECT_FALSE(all.Remove(2));
  std::atomic<bool> isWritten = false;
  std::thread writer;
  {
    const auto walk = all.GetEnumerator();
    writer = std::thread([&] {
      all.Set(1, 12);
      isWritten = true;
    });
    // Gives the writer time to get through if the walk didn't hold it back.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_FALSE(isWritten);
    EXPECT_EQ(walk.begin()->second, 10);
    EXPECT_THROW(all.Count(), Error);  // else this thread would wait for itself
  }
  // Joined only after the walk has ended; within the block the two threads would wait for each
  // other.
  writer.join();
  EXPECT_EQ(all.Get(1), 12);
}
