#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/test/game_visit.h"

namespace {

class Ulvagen : public testing::Test {
 protected:
  Ulvagen() { visit.enter(gamePlayers().at(0)); }

  GameVisit visit{{"game88"}};
  eng::Driver& d = visit.d;
};

TEST_F(Ulvagen, TheExtraBetCostsHalfABetMore) {
  d.tap("TotalPlay/ExtraBet");
  d.run(2);
  tapFirst(d, {"ExtraBet/Offer/Board/Accept"});
  d.run(2);
  const int64_t before = visit.server.money();
  visit.play("lose");
  EXPECT_EQ(before - visit.server.money(), 30);
}

TEST_F(Ulvagen, TheBearStandsWhereThePlayerLeftHim) {
  visit.play("bear");
  const float place = eng::scene::find("Figure")->worldPos().x;
  visit.leave();
  visit.enter(gamePlayers().at(0));
  d.run(1);
  EXPECT_TRUE(d.sees("Figure"));
  EXPECT_EQ(eng::scene::find("Figure")->worldPos().x, place);
  visit.play("lose");
  EXPECT_FALSE(d.sees("Figure"));
}

TEST_F(Ulvagen, TheRulesTellTheServersOdds) {
  d.tap("TopBar/Bar/Menu");
  d.run(0.3);
  d.tap("TopBar/Menu List/Game/Rules");
  d.run(0.5);
  visit.picture("rules");
  EXPECT_EQ(d.read("Pay 3/Odds"), "5 - 400\n4 - 100\n3 - 30");
  d.tap("Info/Board/Sheet/Close");
  visit.play("win");
}

TEST_F(Ulvagen, TenFastAutomaticSpinsGoThroughAFreeGame) {
  d.tap("Buttons/Fast");
  visit.server.deal("free");
  d.press("MainGroup/Spin");
  d.run(1.5);
  d.release();
  d.tap("AutoTimeBtnGroup/TimesBtn");
  d.run(200);
  EXPECT_EQ(visit.server.count("game<2"), 10);
  EXPECT_EQ(digitsOf(d.read("TopBar/Bar/Credit/Number")), visit.server.money());
  EXPECT_TRUE(d.canTap("MainGroup/Spin"));
}

TEST_F(Ulvagen, ASpinThatIsNeverAnsweredEndsInTheLobby) {
  visit.server.fault("game>2", "drop");
  d.tap("MainGroup/Spin");
  d.until([&] { return d.canTap("MessageBox/Window/Btn_Confirm"); });
  EXPECT_EQ(d.read("MessageBox/Window/Text"), "Network_SendCmdFail");
  d.tap("MessageBox/Window/Btn_Confirm");
  d.until([] { return eng::scene::current() == "Lobby3_1"; });
}

}  // namespace
