#include "framework/game/client/game_link.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/state_step.h"

namespace {

using Va2::Common::Command;

// A link whose server is the test. Request 10 is answered by 10, with a win.
struct GameLinks : testing::Test {
  Driver d{"app/Blank"};
  GameLink& link = scene::create("Link").add<GameLink>();
  std::vector<int> sentAt;  // seconds
  int32_t win = -1;
  int taken = 0;

  GameLinks() {
    pX_cmdSender::Instance().Release();
    pX_cmdSender::Instance().setSendFunc([this] { sentAt.push_back(int(Clock::now() + 0.5)); });
    link.rules.head = &CommandHead::withCounter;
    link.count.begin(7, 100);
    link.store(10, win).then([this] { ++taken; });
  }
  template <class... A>
  void receive(int type, const A&... content) {
    Command command = commandOf(type, content...).Clone();
    link.receive(command);
  }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
  static std::string words(int code) { return plexaslib::GameErrorCode::GetMsg(uint32_t(code)); }
};

TEST_F(GameLinks, OnlyAWholeAnswerThatIsDueIsTakenAndOnlyOnce) {
  link.request(10, link.count.now);
  d.expect("Reply 10 is too short");
  receive(10, 0, 7, int16_t(5));
  receive(10, 0, 6, 111);
  receive(5, 0, 7, 222);
  EXPECT_TRUE(link.isWaiting());
  EXPECT_EQ(win, -1);
  receive(10, 0, 7, 333);
  receive(10, 0, 7, 444);
  EXPECT_EQ(win, 333);
  EXPECT_EQ(taken, 1);
  EXPECT_EQ(link.count.now, 8);
  d.run(70);
  EXPECT_EQ(box(), "none");
  EXPECT_EQ(sentAt.size(), 1u);

  link.count.isAdopted = true;
  for (const int32_t count : {41, 41, 50}) receive(10, 0, count, count);
  EXPECT_EQ(taken, 3) << "one came twice";
  EXPECT_EQ(link.count.now, 51);

  link.count.begin(3, -1);
  for (const int32_t win : {1, 2}) receive(10, 0, 3, win);
  EXPECT_EQ(taken, 5) << "all have one number";
}

TEST_F(GameLinks, ATextTravelsWithoutASession) {
  link.open(1, "Harbour");
  Command report{11};
  EXPECT_NO_THROW(report.WriteString("out of step", Va2::Serialization::StringType::WIDE));
}

TEST_F(GameLinks, ARequestIsResentWithGrowingPausesAndThenGivenUp) {
  link.rules.ignoresRefusals = true;
  link.request(10, link.count.now);
  receive(10, -1);
  d.run(14);
  EXPECT_EQ(sentAt, (std::vector{0, 2, 5, 10}));
  EXPECT_EQ(box(), "none");
  d.run(2);
  EXPECT_EQ(box(), words(312));
}

TEST_F(GameLinks, WhereNothingIsCountedARequestGoesOutOnce) {
  link.count = {};
  link.request(10);
  d.run(14);
  EXPECT_EQ(box(), "none");
  d.run(2);
  EXPECT_EQ(box(), words(312));
  EXPECT_EQ(sentAt, std::vector{0});
}

TEST_F(GameLinks, EachOfTwoRequestsWaitsForItsOwnAnswer) {
  link.request(1);
  link.request(20).answeredBy({10});
  receive(10, 0, 7, 1);
  d.run(61);
  EXPECT_EQ(sentAt.size(), 2u) << "only the latest is resent";
  EXPECT_EQ(box(), words(312));
}

TEST_F(GameLinks, ARefusalGoesToItsRouteOrToTheGameOrToThePlayer) {
  std::string heard;
  link.on<int32_t>(11, [] {}).head(&CommandHead::withError).refused([&](int32_t code) {
    heard += "route " + std::to_string(code);
  });
  link.request(11);
  receive(11, 0, 99, 4);
  EXPECT_FALSE(link.isWaiting());
  EXPECT_EQ(link.count.now, 7);
  EXPECT_EQ(box(), "none");
  receive(10, -77);
  EXPECT_EQ(box(), words(0) + "\n(-77)");
  link.refused.add([&](int32_t code, uint8_t type) { heard += text::format(", game {0} {1}", {code, type}); });
  receive(10, -3);
  EXPECT_EQ(heard, "route 4, game -3 10");
}

TEST_F(GameLinks, AHandlerThatFailsEndsTheGameOnlyWhenItWasAwaited) {
  link.onRaw(30, [](Command& c) { idiv(1, c.ReadInt32()); });
  for (int i = 0; i < 2; ++i) d.expect("Reply 30 can't be used");
  receive(30, 0);
  EXPECT_EQ(box(), "none");
  link.request(30);
  receive(30, 0);
  EXPECT_NE(box(), "none");
}

TEST(CheckCounts, GoRound) {
  struct {
    int32_t first, period, now, next;
  } const cases[] = {{1, 100, 5, 6}, {3, 100, 99, 3},       {0, 0, 41, 42},
                     {4, -1, 9, 4},  {4, -1, INT32_MAX, 4}, {1, 5, -8, -2}};
  for (const auto& c : cases) {
    CheckCount count{c.now, c.first, c.period};
    EXPECT_TRUE(count.CheckRetryCnt(c.now));
    EXPECT_EQ(count.now, c.next) << c.now;
    EXPECT_FALSE(count.CheckRetryCnt(c.next + 1));
  }
}

struct Flow {
  ENUM(State, int32_t, NONE, SPIN, STOP)
};

TEST(StateSteps, AChangeHasItsFirstFrameInTheNextStep) {
  StateStep<Flow::State> state;
  state = Flow::SPIN;
  EXPECT_EQ(state.step(), Flow::SPIN);
  EXPECT_TRUE(state.isFirstFrame());
  state.step();
  state = Flow::STOP;
  EXPECT_FALSE(state.isFirstFrame());
  state.step();
  EXPECT_TRUE(state.isFirstFrame());
  EXPECT_EQ(state.before(), Flow::SPIN);
}

}  // namespace
