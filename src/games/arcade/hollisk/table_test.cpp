#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/arcade/hollisk/race/horse_manager.h"
#include "games/arcade/hollisk/table/game_client.h"
#include "games/test/game_test.h"

namespace {

using namespace hollisk;

struct HolliskTable : GameTest {
  GameClient& client() { return *scene::one<GameClient>(); }
  int64_t coins() { return digitsOf(d.read("Bar/Coins/Number")); }
  bool showsMessage() { return TopViewModel::Instance().IsShowMessageUI(); }
  void confirm() { d.run(0.5), d.tap("MessageBox/Window/Btn_Confirm"), d.run(0.5); }
  bool takesBets() { return d.canTap("Cells/Cell 1"); }
};

TEST_F(HolliskTable, BetsGoOutAsTheyLieAndARebetFollowsTheOdds) {
  const int64_t before = coins();
  d.tap("Chips/Chip 4"), d.tap("Cells/Cell 1"), d.tap("Cells/Cell 3");
  EXPECT_EQ(coins(), before - 200);
  d.tap("Chips/Chip 1"), d.tap("Cells/Cell 1");
  EXPECT_EQ(coins(), before - 100) << "the eraser gives a bet back";
  d.tap("Clear");
  EXPECT_FALSE(d.sees("Bar/Start"));
  d.tap("Chips/Chip 2"), d.tap("Cells/Cell 3");
  const std::string odds = d.read("Cells/Cell 3/Odds");
  server.deal("big"), d.tap("Bar/Start"), d.run(0.3);
  EXPECT_EQ(server.journal("game<205").at(0).text,
            "01000000"
            "0f00"
            "0000000000000000"
            "0a000000" +
                std::string(12 * 8, '0') + "0000");

  ASSERT_TRUE(d.until([&] { return d.sees("Result"); }, 60));
  EXPECT_EQ(scene::one<HorseManager>()->GetFirstTwoHorse()[0], client().m_GameResult.winners().m_byteFirstHorse);
  d.run(1), d.picture("hollisk_finish.png");
  ASSERT_TRUE(d.until([&] { return d.sees("Wins"); }, 60));
  d.run(1.5), d.picture("hollisk_win.png");
  d.tap("Bar/Skip"), d.run(1.5), d.picture("hollisk_last.png");
  ASSERT_TRUE(d.until([&] { return d.canTap("Bar/New Odds"); }, 5));
  d.tap("Bar/New Odds"), d.run(1), d.tap("Rebet");
  for (int cell = 1; cell <= kPairs; ++cell) {
    const std::string path = "Cells/Cell " + text::number(cell);
    EXPECT_EQ(client().m_BetList[size_t(cell - 1)], d.read(path + "/Odds") == odds ? 10 : 0);
  }
  EXPECT_EQ(coins(), server.money() - 10);
}

TEST_F(HolliskTable, RefusesWhatIsOverTheLimitAndBetsAnewAfterTheServersRefusal) {
  client().m_themeSetting.m_iMaxBetPerGrid = 15;
  d.tap("Cells/Cell 5"), d.tap("Cells/Cell 5");
  EXPECT_TRUE(showsMessage());
  confirm();
  client().m_BetList[4] = 3;  // below what a pair takes
  d.tap("Bar/Start");
  ASSERT_TRUE(d.until([&] { return showsMessage(); }, 2));
  confirm();
  client().m_BetList[4] = 10;
  d.tap("Bar/Start");
  EXPECT_TRUE(d.until([&] { return d.sees("Hints/Root"); }, 2));
}

TEST_F(HolliskTable, TheFastRaceIsOverAtOnceAndAutoPlayGoesOnByItself) {
  d.tap("Fast"), d.tap("Auto"), d.tap("Cells/Cell 2");
  server.deal("lose"), d.tap("Bar/Start");
  ASSERT_TRUE(d.until([&] { return d.sees("Result"); }, 3));
  d.picture("hollisk_fast.png");
  EXPECT_TRUE(d.until([&] { return server.count("game<205") == 2; }, 40));
}

struct HolliskTesters : Testers, HolliskTable {};

TEST_F(HolliskTesters, CallTheRain) {
  choose(d, "BIG RAIN");
  EXPECT_TRUE(d.sees("Bad Weather"));
  d.tap("Cells/Cell 1"), d.tap("Bar/Start");
  ASSERT_TRUE(d.until([&] { return d.sees("Rain/Root/Storm"); }, 40));
  d.run(4), d.picture("hollisk_rain.png");
  EXPECT_GE(client().m_GameResult.SumOdds(), 200);
}

}  // namespace
