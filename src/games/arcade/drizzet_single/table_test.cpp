#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "games/arcade/common/climb/board/bet_panel_record.h"
#include "games/test/game_test.h"

namespace {

struct DrizzetSingleTable : GameTest {
  climb::BetPanelRecord& record() { return *scene::one<climb::BetPanelRecord>(); }
  bool showsMessage() { return TopViewModel::Instance().IsShowMessageUI(); }
};

TEST_F(DrizzetSingleTable, BetsGoOutAsTheyLieAndARebetFollowsTheOdds) {
  const int64_t before = credit();
  d.tap("Panels/Panel 0"), d.tap("Panels/Bank"), d.tap("ChipBar/Row/Double");
  EXPECT_EQ(d.read("Panels/Bank/Bet"), "200") << "raised to its minimum, then doubled";
  d.tap("ChipBar/Row/Clear");
  EXPECT_EQ(credit(), before);
  d.tap("ChipBar/Row/Undo");
  EXPECT_EQ(credit(), before - 300);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  d.tap("TopBar/InfoBtn"), d.tap("Info/Pages/Left"), d.tap("Info/Pages/Left");
  EXPECT_TRUE(d.sees("Info/Pages/Page 2"));
  d.picture("drizzet_single_rules.png");
  d.tap("Info/Pages/Close");

  const std::string odds = d.read("Panels/Panel 0/Odds");
  server.deal("win");
  d.tap("ChipBar/Row/Confirm");
  d.run(0.2);
  std::string bytes =
      "07000000"
      "2c010000"
      "1200"
      "64000000";  // round, total, count, the first pair
  for (int id = 1; id < climb::kBets; ++id) bytes += id == climb::BET_ID_BACCARAT_BANK ? "c8000000" : "00000000";
  EXPECT_EQ(server.journal("game<10").at(0).text, bytes);

  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Take"); }, 90));
  d.run(20);
  d.picture("drizzet_single_take.png");
  EXPECT_EQ(credit(), before - 300) << "a win waits until it is taken";
  d.tap("ChipBar/Row/Take");
  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Rebet"); }));
  d.tap("ChipBar/Row/Rebet");
  for (int id = 0; id < climb::kPairs; ++id) {
    const std::string panel = "Panels/Panel " + text::number(id);
    EXPECT_EQ(d.read(panel + "/Bet"), d.read(panel + "/Odds") == odds ? "100" : "0");
  }
  EXPECT_EQ(credit(), server.money() - 300);
}

TEST_F(DrizzetSingleTable, AfterARefusedBetThePlayerBetsAnew) {
  const int64_t before = credit();
  d.tap("Panels/Panel 3");
  record().book.set({7});  // below what a pair takes
  record().book.limits.m_iMinTotalBet = 0;
  d.tap("ChipBar/Row/Confirm");
  ASSERT_TRUE(d.until([&] { return showsMessage(); }, 2));
  d.run(0.5);
  d.tap("MessageBox/Window/Btn_Confirm");
  d.run(1);
  EXPECT_EQ(credit(), before);
  visit.play("win");
}

}  // namespace
