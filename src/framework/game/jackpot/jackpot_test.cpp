/*
 * Checks the jackpot from the rolling arithmetic up to the drawn board. The first test calls the
 * rolling function directly, the next ones build objects in an empty world and step single frames,
 * and the last drives a scene from the test assets, reading labels and comparing scales between
 * frames. Expected amounts follow from the board's default levels: 100 percent from a bet of 100,
 * 50 percent from 50.
 */
#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "net/wire/command.h"

namespace {

TEST(GameJackpot, AValueRollsFasterTheFartherItHasToGo) {
  // A gap of 500 moves 0.48 in 16 ms, which is 0.03 per ms; a gap of 1 moves 0.0075 in 40 ms,
  // under 0.0002 per ms. A gap of 1000 is closed at once, while 999 still rolls. A value close to
  // its target stops on it and does not overshoot.
  struct {
    double from, to;
    int32_t ms;
    double next;
  } const cases[] = {{0, 500, 16, 0.48},  {0, 1, 40, 0.0075},  {1, 0, 25, 0.9953},   {45, 0, 16, 44.9777},
                     {0, 1000, 16, 1000}, {999, 0, 40, 997.8}, {9.9999, 10, 40, 10}, {7, 7, 16, 7}};
  for (const auto& c : cases)
    EXPECT_EQ(pX_JpRollingMgr::GetRollingValue(decimal(c.from), decimal(c.to), pX_JpRollingMgr::ROLLING_TYPE_QMR, c.ms),
              decimal(c.next))
        << c.from << " to " << c.to;
}

struct JackpotScene : testing::Test {
  // Objects made by one test must not be found by the next.
  ~JackpotScene() override { world::clear(); }
};

TEST_F(JackpotScene, TheBoardShowsTheShareOfThePlayersBet) {
  pX_JpBoardMgr& board = world::make("Board").add<pX_JpBoardMgr>();
  board.SetJpValues({100, 200, 300, 20000}, false);
  struct {
    int32_t bet, money, grand;
  } const cases[] = {{75, 900, 10000}, {30, 900, 0}, {100, 900, 20000}, {100, 40, 0}, {50, 900, 10000}};
  // In order: 75 falls back to the level of 50 and shows half, 30 is below the lowest level, 100
  // gets everything, 40 in money cannot pay a bet of 100, and 50 counts again once the money
  // suffices.
  Loop::frame(0.02);
  EXPECT_EQ(board.Grand(), 20000) << "the first values are there at once, and all of them before the first bet";
  for (const auto& c : cases) {
    board.UpdateJpMode(c.bet, c.money);
    Loop::frame(0.02);
    EXPECT_EQ(board.Grand(), c.grand) << c.bet;
  }
  // At 50 percent the pool is set to 10000, so that its half is the win of 5000. Mini keeps its
  // 100 and shows 50.
  board.SetJpWinValue(3, 5000);
  Loop::frame(0.02);
  EXPECT_EQ(board.Grand(), 5000);
  EXPECT_EQ(board.Mini(), 50);
  board.SetJpValues({100, 200, 150, 9000}, false);
  Loop::frame(0.02);
  EXPECT_EQ(board.Grand(), 4500) << "it was won: down at once";
  // Major has just left 300 for 150: a little under 300 is cut to 299, and half of that, 149.5, to
  // 149.
  EXPECT_EQ(board.Major(), 149) << "the next one rolls";
  board.SetJpValues({100, 200, 300, INT32_MAX}, true);
  board.UpdateJpMode(100, 900);
  Loop::frame(0.02);
  EXPECT_EQ(board.Grand(), INT32_MAX) << "a full pool does not turn negative";
}

struct OtherJackpot : pX_JpCtrlBase {
  bool IsJpGameFinish() const override { return false; }
};

TEST_F(JackpotScene, CommandsGoToTheModeOfTheJoin) {
  int32_t spinReq = 0, heard = 0;
  pX_JpCtrlMgr::add(9, {
                           .controller = [] { return Ref<pX_JpCtrlBase>(world::make("Other").add<OtherJackpot>()); },
                           .setProtocol = [&](const pX_JpCtrlMgr::Protocol& p) { spinReq = p.SpinReq; },
                           .spin = [&] { ++heard; },
                       });
  pX_JpCtrlMgr& mgr = pX_JpCtrlMgr::Instance();
  Va2::Common::Command cmd(41);
  mgr.JpMode(9);
  mgr.InitProtocol(40, 41, 42, 40, 41, 42, 102);
  EXPECT_EQ(spinReq, 41);
  EXPECT_FALSE(mgr.JpCtrl()->IsJpGameFinish());
  mgr.Recv_JpSpinAck(cmd);
  // This module has no handler for the start, so the command has to pass without effect.
  mgr.Recv_JpStartAck(cmd);
  mgr.JpMode(10);
  EXPECT_TRUE(mgr.JpCtrl()->IsJpGameFinish());
  mgr.Recv_JpSpinAck(cmd);
  EXPECT_EQ(heard, 1);
}

TEST(JackpotBoard, ARisingShareIsMarked) {
  assets::root() = "src/framework/game/jackpot/test_assets";
  Driver d("jackpots");
  pX_JpBoardMgr& board = *scene::one<pX_JpBoardMgr>();
  board.SetJpValues({2518, 18864, 152207, 1284530}, true);
  const auto pulses = [&d] {  // of the titles, within two seconds
    int n = 0;
    for (int frame = 0; frame < 100; ++frame) {
      const float before = scene::find("Grand/Title")->scale().x;
      d.step();
      // Counts the upward crossing of 1.25 only, so a title that stays large for several frames is
      // one pulse.
      n += before < 1.25f && scene::find("Grand/Title")->scale().x >= 1.25f;
    }
    return n;
  };
  board.UpdateJpMode(50, 900);
  d.step(2);
  EXPECT_EQ(d.read("Grand/Amount"), "642265");
  pX_RatioCtrl::Instance().Ratio(10);
  d.step();
  EXPECT_EQ(d.read("Grand/Amount"), "6422650") << "in cents";
  // The ratio belongs to a shared instance, so it is put back before going on.
  pX_RatioCtrl::Instance().Ratio(1);
  EXPECT_EQ(pulses(), 3);
  d.picture("jackpot_board_rests.png");
  // The share rises from 50 to 100 percent, which starts a new series of pulses for the check
  // further down.
  board.UpdateJpMode(100, 900);
  d.tap("Jackpots/Board");  // what it shows, in words
  d.run(0.25);
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    d.step();
    d.picture(text::format("jackpot_board_{0}.png", {width}));
  }
  EXPECT_TRUE(d.sees("Board/Message"));
  board.UpdateJpMode(50, 900);  // the running pulse is the last
  EXPECT_LE(pulses(), 1);
  d.run(2);
  EXPECT_FALSE(d.sees("Board/Message"));
}

}  // namespace
