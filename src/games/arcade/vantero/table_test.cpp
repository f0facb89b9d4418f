#include <gtest/gtest.h>

#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/arcade/vantero/main_game.h"
#include "games/test/game_visit.h"
#include "lobby/web/call_webview.h"

namespace {

struct VanteroTable : testing::Test {
  GameVisit visit{{"vantero"}};
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  VanteroTable() { visit.enter(gamePlayers().back()); }
  const climb::Draw& draw() { return scene::one<climb::SingleLink>()->draw; }
  VTPLUS_MonKeyControl& racers() { return *scene::one<VTPLUS_MonKeyControl>(); }
  bool takesBets() { return d.canTap("Bets/Panels/Panel 0"); }
  void race(std::string_view deal) { server.deal(deal), d.tap("Bets/Panels/Panel 0"), d.tap("Bets/Bar/Start"); }
};

TEST_F(VanteroTable, TheEraserTakesABetOffAndTheResultPageLightsEveryWinner) {
  d.tap("Bets/Bar/Chip 3"), d.tap("Bets/Panels/Tie"), d.tap("Bets/Panels/Panel 4");
  d.tap("Bets/Bar/Chip 0"), d.tap("Bets/Panels/Tie");
  EXPECT_EQ(d.read("Bets/Panels/Tie/Bet"), "0");
  EXPECT_EQ(d.read("Bets/Panels/Panel 4/Bet"), "500");
  d.tap("Bets/Bar/Chip 2"), d.tap("Top/Setting"), d.tap("Top/Menu/Speaker");
  d.picture("vantero_bets.png");
  d.tap("Top/Menu/Speaker"), d.tap("Top/Setting");

  race("all");
  ASSERT_TRUE(d.until([&] { return d.sees("Overlay/Special/Bonus"); }));
  d.picture("vantero_king.png");
  ASSERT_TRUE(d.until([&] { return d.sees("Overlay/Result"); }));
  d.run(3.2);
  d.picture("vantero_finish.png");
  EXPECT_GE(racers().place(size_t(draw().first() - 1)).y, vantero::Race::FirstMonkey);
  ASSERT_TRUE(d.until([&] { return takesBets(); }));

  d.press("Bets/Bar/Start"), d.run(0.6);
  d.picture("vantero_result.png");
  EXPECT_EQ(digitsOf(d.read("Last/Bar/Credit/Number")), server.money());
  const auto& panels = scene::one<VTPLUS_BetPanelAllHnd>()->m_ResultPage->m_vecBetPanelShow;
  for (int id = 0; id < climb::kBets; ++id) {
    const VTPLUS_BetPanelShow& panel = *panels[size_t(id)];
    EXPECT_EQ(panel.m_imgBetBG->picture == panel.m_sprWinner, draw().wins(id)) << id;
  }
  EXPECT_TRUE(d.sees("Last/Panels/Panel 4"));
  d.release(), d.run(0.6);
  EXPECT_EQ(server.count("game<10"), 1);
  d.tap("Bets/Bar/Rebet");
  EXPECT_EQ(scene::one<climb::BetPanelRecord>()->total(), 600);
}

TEST_F(VanteroTable, TheEaglesVictimStaysBehind) {
  race("eagle");
  ASSERT_TRUE(d.until([&] { return d.sees("World/Clash"); }));
  d.run(0.1);
  d.picture("vantero_eagle.png");
  const size_t victim = size_t(draw().eagle() - 1);
  const float height = racers().place(victim).y;
  ASSERT_TRUE(d.until([&] { return racers().m_bisEnd; }));
  EXPECT_EQ(racers().place(victim).y, height);
}

TEST_F(VanteroTable, SpeedModeShowsTheFinishAtOnceAndATouchEndsTheBlinking) {
  d.tap("Bets/Bar/Speed");
  race("bonus");
  ASSERT_TRUE(d.until([&] { return d.sees("Overlay/Result") && d.sees("Overlay/Special/Bonus/Number 1"); }, 1.5));
  EXPECT_EQ(racers().place(size_t(draw().second() - 1)).y, 3550);
  ASSERT_TRUE(d.until([&] { return d.sees("Last/Panels/Panel 0"); }, 6));
  d.run(1);
  d.tap("Last/Cover");
  EXPECT_TRUE(d.until([&] { return takesBets(); }, 1.7));
}

TEST_F(VanteroTable, WhoGetsNoDrawJoinsAnew) {
  server.fault("game>10", "drop");
  race("win");
  ASSERT_TRUE(d.until([this] { return takesBets(); }, 40));
  race("lose");
  EXPECT_TRUE(d.until([this] { return takesBets(); }, 40));
}

TEST(VanteroAlone, PlaysRoundAfterRoundWithoutASession) {
  Driver d("vantero");
  for (int round = 0; round < 2; ++round) {
    ASSERT_TRUE(d.until([&] { return d.canTap("Bets/Panels/Bank"); }, 40));
    d.tap("Bets/Bar/Chip 3"), d.tap("Bets/Panels/Bank"), d.tap("Bets/Bar/Start");
    ASSERT_TRUE(d.until([&] { return d.sees("Overlay/Result"); }));
    EXPECT_EQ(digitsOf(d.read("Overlay/Result/Odds")),
              scene::one<climb::SingleLink>()->settlement.m_LastHistory.m_iPrizeOdds);
  }
}

TEST_F(VanteroTable, HistoryOpensThisGamesPageAndTheBackKeyLeavesOnlyBetweenRaces) {
  d.tap("Top/Setting"), d.tap("Top/Menu/History");
  d.run(0.5);
  d.picture("vantero_history.png");
  EXPECT_NE(CallWebview::Instance().object().first<WebView>()->url.find("&gameID=3830&"), std::string::npos);
  d.key("back"), d.run(0.5);
  EXPECT_FALSE(d.sees("WebPage/Mask"));
  ASSERT_TRUE(takesBets());

  race("lose");
  d.run(3);
  d.key("back"), d.run(0.5);
  EXPECT_TRUE(TopViewModel::Instance().IsShowMessageUI());
  d.tap("MessageBox/Window/Btn_Confirm");
  ASSERT_TRUE(d.until([&] { return takesBets(); }, 40));
  d.key("back");
  EXPECT_TRUE(d.until([] { return !GameApp::isInGame() && !scene::find("Vantero"); }));
}

struct VanteroTesters : Testers, VanteroTable {};

TEST_F(VanteroTesters, GetTheRaceThatTheyAskFor) {
  choose(d, "BONUSX5 FREE 1");
  d.tap("Bets/Panels/Panel 0"), d.tap("Bets/Bar/Start");
  d.run(0.5);
  EXPECT_EQ(draw().m_iBonusOdds, 5);
  EXPECT_EQ(draw().freeMonkeys().size(), 1u);
}

}  // namespace
