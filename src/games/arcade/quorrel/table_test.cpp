#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "games/arcade/quorrel/main_game.h"
#include "games/test/game_visit.h"

namespace {

struct QuorrelTable : testing::Test {
  GameVisit visit{{"quorrel"}};
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  QuorrelTable() { visit.enter(gamePlayers().at(0)); }
  void waitFor(quorrel::QuorrelProtocol::EM_GAME_STATE state) {
    ASSERT_TRUE(d.until([state] { return scene::one<Quorrel3D_MainGame>()->m_iStu == state; }, 300));
  }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }

  void beginBettingDuringTheResult(const std::string& seconds) {
    waitFor(quorrel::GAME_STATE_SETTLE);
    // Its number, no last round, no colours, no odds, a seed; then no bets, and the seconds.
    server.push("game", 2, "ff000000" + std::string(38, '0'));
    server.push("game", 20, "00000000" + seconds);
    d.run(9.5);
  }
};

TEST_F(QuorrelTable, BetsGoOutOnceAtTheEndWithoutAConfirm) {
  const int64_t before = server.money();
  const int sent = server.count("game<30");
  d.tap("ChipBar/Row/Unit"), d.tap("Fields/Field 08"), d.tap("Fields/Field 15");
  waitFor(quorrel::GAME_STATE_PLAY);
  EXPECT_EQ(server.count("game<30") - sent, 1);
  EXPECT_EQ(server.money(), before - 200);
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), before - 200);
}

TEST_F(QuorrelTable, ALateRoundIsSatOutWithSixteenSecondsLeft) {
  beginBettingDuringTheResult("10000000");
  EXPECT_TRUE(d.sees("Table/Wait"));
}

TEST_F(QuorrelTable, ALateRoundIsPlayedWithSeventeen) {
  beginBettingDuringTheResult("11000000");
  EXPECT_TRUE(d.canTap("Fields/Field 01"));
  EXPECT_EQ(d.read("Table/Round"), "Round No. 255");
}

TEST_F(QuorrelTable, ADrawingWithoutAnAnswerToTheBetEndsTheGame) {
  server.fault("game>30", "drop");
  ASSERT_TRUE(d.until([this] { return !message().empty(); }, 40));
  EXPECT_TRUE(message().ends_with("(200)")) << message();
}

}  // namespace
