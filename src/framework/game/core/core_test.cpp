#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/array_to_string.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/core/round_order.h"
#include "framework/game/core/screen_sleep_ctrl.h"
#include "framework/game/core/singleton.h"
#include "net/wire/command.h"

namespace {

struct GameCore : testing::Test {
  std::string said;
  std::vector<std::string> failures;
  GameCore() {
    log::written.set([this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
    });
  }
  ~GameCore() override { world::clear(); }
  static void run(double secs) {
    for (int i = 0; i < int(secs * 50 + 0.5); ++i) Loop::frame(0.02);
  }
  Callback<void()> say(std::string word) {
    return [this, word] { said += word + " "; };
  }
};

struct Ledger : pX_Singleton<Ledger> {
  static inline std::string told;
  void OnInit() override { told += "init "; }
  void OnRelease() override { told += "release "; }
};

TEST_F(GameCore, ASingletonIsMadeOnceAndAnewAfterItsRelease) {
  const Ref<Ledger> first = Ledger::Instance();
  EXPECT_EQ(first, Ref<Ledger>(Ledger::Instance()));
  Ledger::Release();
  EXPECT_FALSE(first);
  Ledger::Instance();
  Ledger::DestroyInstance();
  EXPECT_EQ(Ledger::told, "init init release ");
}

struct Host : pX_SingletonMono<Host> {};

TEST_F(GameCore, ASceneSingletonIsFoundMadeAndFoundAgain) {
  EXPECT_EQ(Host::Instance().object().name.substr(0, 12), "[Singleton] ");
  Host &first = Host::Instance(), &second = world::make("Second").add<Host>();
  second.object().destroyNow();  // empties the slot, though it was not the one
  EXPECT_FALSE(Host::Exists());
  EXPECT_EQ(&Host::Instance(), &first);
  first.object().destroyNow();
  world::make("Third").add<Host>();
  world::make("Fourth").add<Host>();
  EXPECT_EQ(failures.size(), 0u);
  world::make("Fifth").add<Host>().object().destroyNow();
  EXPECT_EQ(Host::Instance().object().name, "Third");
  ASSERT_EQ(failures.size(), 1u);
  EXPECT_EQ(failures[0].substr(0, 57), "[Singleton] There should never be more than 1 singleton: ");
}

TEST_F(GameCore, DelayedCallsFollowGameTimeAndTheirKeys) {
  pX_AfterCall& after = pX_AfterCall::Instance();
  after.callEx(0, say("zero"));
  EXPECT_EQ(said, "");
  eng::Run stopped = after.callEx(0.1f, say("never"));
  after.callEx(0.1f, [this](int row, std::string color) { said += color + std::to_string(row) + " "; }, 3,
               std::string("red"));
  stopped.stop();
  run(0.2);
  EXPECT_EQ(said, "zero red3 ");
  said.clear();

  const auto tell = [this](const char* word) {
    return pX_AfterCall::cbFunc([this, word](const pX_AfterCall::Data& d) {
      said += std::string(word) + (d ? std::to_string(d.as<int>()) : "-") + " ";
    });
  };
  after.call(0.2f, tell("first"), 7);
  after.call(0.1f, tell("second"), 7);
  after.call(0.15f, tell("none"));
  run(0.12);
  EXPECT_EQ(said, "first7 ");  // equal data: the oldest goes first
  run(0.12);
  EXPECT_EQ(said, "first7 none- second7 ");
  Clock::scale = 0;
  after.callEx(0.1f, say("late"));
  run(1);
  Clock::scale = 1;
  EXPECT_EQ(said, "first7 none- second7 ");
}

TEST_F(GameCore, ClearingRunsWhatIsPendingAndRemovesTheRunner) {
  const Ref<pX_AfterCall> after = pX_AfterCall::Instance();
  for (const char* word : {"a", "b", "c"}) after->call(1, say(word));
  after->callEx(1, say("dropped"));
  after->clear();
  EXPECT_FALSE(after);
  run(2);
  EXPECT_EQ(said, "a b c ");
  EXPECT_TRUE(Ref<pX_AfterCall>(pX_AfterCall::Instance()));
}

TEST_F(GameCore, CommandsGoToTheLocalServerAndItsRepliesComeLater) {
  using Va2::Common::Command;
  pX_cmdSender& sender = pX_cmdSender::Instance();  // in a process of its own: there is no session
  EXPECT_TRUE(sender.isLocalMode());
  Command spin(7);
  spin.WriteInt32(50);
  sender.SendToServerCommand(spin);
  sender.setSendFunc({}, [&](Command& c) {
    said += "bet" + std::to_string(c.ReadInt32()) + " ";
    sender.SendToClientCommand(c);
    sender.SendToClientCommand(c);
  });
  sender.SendToServerCommand(spin);
  EXPECT_EQ(said, "bet50 ");
  sender.setRecvFunc([&](Command& c) { said += "won" + std::to_string(c.ReadInt32()) + " "; });
  sender.SendToServerCommand(spin);
  run(0.08);
  EXPECT_EQ(said, "bet50 bet50 ");
  run(0.06);
  EXPECT_EQ(said, "bet50 bet50 won50 won50 ");
  EXPECT_EQ(failures.size(), 0u);
  sender.Release();
  sender.SendToServerCommand(spin);
  EXPECT_EQ(failures, std::vector<std::string>{"pX_cmdSender：請先設定送出封包的Function!"});
}

TEST_F(GameCore, CreditsAndCents) {
  pX_RatioCtrl r;
  EXPECT_EQ(r.CreditToCent(0), 0);
  EXPECT_EQ(failures.size(), 0u);
  EXPECT_EQ(r.CreditToCent(5), -5);
  EXPECT_EQ(failures, std::vector<std::string>{"請先設定幣值比"});
  r.Ratio(100);
  EXPECT_EQ(r.CreditToCent(2.5f), 250);
  EXPECT_EQ(r.CentToCredit(199), 1);
  EXPECT_EQ(r.CentToCredit(-199), -1);
  EXPECT_EQ(r.CreditToCent(0.5f, 3), 1);
  EXPECT_EQ(r.CentToCredit(float(16777217), 1), 16777216);
  EXPECT_EQ(r.CentToCredit(5, 0), 0);
}

TEST_F(GameCore, TheScreenStaysAwakeFromTheFirstPushOn) {
  pX_ScreenSleepCtrl& sleep = world::make("Entry").add<pX_ScreenSleepCtrl>();
  sleep.cbOnSettingChangeCallback.add([this](bool never) { said += never ? "never " : "system "; });
  sleep.PushScreenLockPrevent();
  sleep.PushScreenLockPrevent();
  sleep.PopScreenLockPrevent();
  EXPECT_EQ(said, "never ");
  sleep.start(sleep.RevertToSystemSetting());
  run(119);
  EXPECT_EQ(said, "never ");
  run(2);
  EXPECT_EQ(said, "never never ");
}

// What a room sends is written as the first letter of each step and its round: Lobby, Room, Betting, Stop, Draw,
// Result.
struct Course {
  std::string name, sent, taken;
  friend void PrintTo(const Course& course, std::ostream* out) { *out << course.name; }
};
struct RoundCourse : testing::TestWithParam<Course> {};

TEST_P(RoundCourse, AStepCountsByItsRound) {
  using Order = betting::RoundOrder;
  const std::map<char, Order::Step> kSteps{
      {'L', Order::JOIN_LOBBY_COMPLETE}, {'R', Order::JOIN_ROOM}, {'B', Order::BETTING},
      {'S', Order::STOP_BETTING},        {'D', Order::DRAW},      {'W', Order::RESULT}};
  Order order;
  std::string taken;
  for (size_t at = 0; at < GetParam().sent.size(); at += 3) {
    const std::string word = GetParam().sent.substr(at, 2);
    if (order.takes(kSteps.at(word[0]), uint32_t(word[1] - '0'))) taken += taken.empty() ? word : " " + word;
  }
  EXPECT_EQ(taken, GetParam().taken);
}
INSTANTIATE_TEST_SUITE_P(
    , RoundCourse,
    testing::Values(Course{"InItsOrder", "L0 R1 B2 S2 D2 W2 B3 S3", "L0 R1 B2 S2 D2 W2 B3 S3"},
                    Course{"Doubled", "L0 L0 R1 R1 B2 B2 S2 B2 S2 D2 D2 S2 W2 W2", "L0 R1 B2 S2 D2 W2"},
                    Course{"BeforeTheRoom", "R1 B1 L0 B1 D1 R1 B1", "L0 R1 B1"},
                    Course{"IntoARunningRound", "L0 R1 D1 S1 W1 B2", "L0 R1 D1 W1 B2"},
                    Course{"LateWordsOfThePastRound", "L0 R1 B2 S2 B3 D2 W2 S3 D3 W3", "L0 R1 B2 S2 B3 S3 D3 W3"},
                    Course{"AStepIsLost", "L0 R1 B2 D2 W2 B3 S3 W3 B4", "L0 R1 B2 D2 W2 B3 S3 W3 B4"},
                    Course{"AnOpeningIsLost", "L0 R1 B2 S2 D2 W2 S3 D3 W3 B4 S4", "L0 R1 B2 S2 D2 W2 B4 S4"},
                    Course{"RoundsThatAreNotCounted", "L0 R1 B1 S1 D1 W1 B1 S1", "L0 R1 B1 S1 D1 W1 B1 S1"}),
    testing::PrintToStringParamName());

TEST(RoundOrder, OnlyTheRoundThatWasFoundOpenMayHoldUnknownBets) {
  using Order = betting::RoundOrder;
  for (const uint32_t opening : {1u, 2u}) {
    Order order;
    order.takes(Order::JOIN_LOBBY_COMPLETE), order.takes(Order::JOIN_ROOM, 1), order.takes(Order::BETTING, opening);
    EXPECT_EQ(order.wasFoundOpen(), opening == 1);
    order.takes(Order::RESULT, opening);
    EXPECT_FALSE(order.isOver()) << "without its draw";
    order.takes(Order::BETTING, 3), order.takes(Order::DRAW, 3), order.takes(Order::RESULT, 3);
    EXPECT_TRUE(order.isOver() && !order.wasFoundOpen());
  }
}

struct Reel {
  int row;
  std::string toString() const { return "row " + std::to_string(row); }
  std::string ToString() const { return "Reel"; }
  std::string Short() const { return "r" + std::to_string(row); }
};

TEST_F(GameCore, ListsAsOneLine) {
  using Ex = pX_ArrayToStringEx;
  EXPECT_EQ(pX_ArrayToString::toString(std::vector<int8_t>{1, -2, 3}), "1, -2, 3");
  EXPECT_EQ(pX_ArrayToString::toString(std::array<std::string, 1>{"one"}), "one");
  EXPECT_EQ(Ex::ToString(std::vector<int>()), "");
  const std::vector<Reel> reels{{1}, {2}};
  EXPECT_EQ(Ex::toString(reels), "row 1, row 2");
  EXPECT_EQ(Ex::ToString(reels), "Reel, Reel");
  EXPECT_EQ(Ex::toString(reels, &Reel::Short), "r1, r2");
}

}  // namespace
