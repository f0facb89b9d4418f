#include <gtest/gtest.h>

#include <cmath>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/table/roulette_single/main_game.h"
#include "games/test/game_visit.h"

namespace {

std::string spot(int id) { return "Spots/Button_" + text::number(id); }

struct RouletteOffline : testing::Test {
  RouletteOffline() {
    d.until([this] { return d.canTap(spot(0)); });
  }
  Driver d{"RouletteSP"};
  RL_UIMgr& ui = *scene::one<RL_UIMgr>();
  betting::BetBook& book = ui.BetBtnMgr->book;
};

// A finger on a spot must lie on, or at the edge of, exactly the numbers that the spot covers.
TEST_F(RouletteOffline, EverySpotLiesAtItsNumbersAndTakesAChip) {
  for (int id = 0; id < roulette_table::MAX_BET_BTN_NUM; ++id) {
    d.tap(spot(id));
    EXPECT_EQ(book.bet(id), 50) << id;
    if (id >= roulette_table::kFirstOutside) continue;
    const Vec3 finger = scene::find(spot(id))->pos();
    const bool isOnTheEdge = finger.y < scene::find(spot(1))->pos().y;  // and so means whole streets
    roulette_table::Numbers touched;
    for (int number = 0; number < roulette_table::NUM_NUMBER_COUNT; ++number) {
      const Object& cell = *scene::find(spot(number));
      if (std::abs(cell.pos().x - finger.x) <= cell.size().x / 2 &&
          (isOnTheEdge || std::abs(cell.pos().y - finger.y) <= cell.size().y / 2))
        touched.push_back(number);
    }
    EXPECT_EQ(touched, roulette_table::getRelativeBtnID(id)) << id;
  }
}

TEST_F(RouletteOffline, TheBallEndsInTheDrawnPocketWithoutALeap) {
  const int order[] = {0, 32, 15, 19, 4, 21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8, 23, 10,
                       5, 24, 16, 33, 1, 20, 14, 31, 9,  22, 18, 29, 7,  28, 12, 35, 3, 26};
  RL_RouletteCtrl& wheel = *ui.RouletteCtrl;
  const auto ball = [&] { return scene::find("Bowl/Rotor")->toLocal(wheel.m_sptBall->object().worldPos()); };
  for (int pocket = 0; pocket < 37; ++pocket) {  // and with that, every path
    wheel.clear();
    wheel.showIn();
    d.step(2);
    const eng::Run run = wheel.start(wheel.Stop({order[pocket], pocket, 0}));
    for (Vec3 before = ball(); run.running(); before = ball()) {
      d.step();
      ASSERT_LT(std::hypot(ball().x - before.x, ball().y - before.y), 115) << order[pocket];
    }
    const double clockwise = pocket * 2 * M_PI / 37;
    EXPECT_LT(std::hypot(ball().x - 235 * std::sin(clockwise), ball().y - 235 * std::cos(clockwise)), 4)
        << order[pocket];
    EXPECT_TRUE(wheel.ResultViewHnd->m_sptView->picture->name.ends_with("_" + text::number(order[pocket])));
  }
}

TEST_F(RouletteOffline, StepsKeepClothBarAndCreditTogether) {
  const auto expectTotal = [&](int64_t total) {
    EXPECT_EQ(book.total(), total);
    EXPECT_EQ(digitsOf(d.read("ChipBar/Row/TotalBet/Label")), total);
    EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), 100'000 - total);
  };
  d.press(spot(110));
  EXPECT_TRUE(d.sees("Blocks/Number 3"));
  d.release(), d.step(2);
  EXPECT_FALSE(d.sees("Blocks/Number 3"));
  EXPECT_FALSE(d.canTap("ChipBar/Row/Confirm")) << "less than the room's 200";

  d.tap("TopBar/Track"), d.run(0.6), d.tap("Track/Voisins");
  EXPECT_EQ(book.bet(110), 150);
  expectTotal(500);
  d.picture("roulette_single_track.png");
  d.tap("TopBar/History"), d.run(1.2);
  EXPECT_FALSE(d.sees("Track/Voisins"));
  EXPECT_EQ(d.read("Hot/Row 1/Rate"), "4.6%");
  EXPECT_TRUE(d.sees("Slot 2/Red")) << "23";
  d.picture("roulette_single_history.png");

  d.tap("ChipBar/Row/Double"), expectTotal(1000);
  d.tap("ChipBar/Row/Clear"), expectTotal(0);
  d.tap("ChipBar/Row/Undo"), expectTotal(1000);
  d.tap("ChipBar/Row/Undo"), expectTotal(500);

  d.tap("ChipBar/Row/Confirm");
  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Take"); }, 60));
  EXPECT_EQ(d.read("Reward/You/Plate/Amount"), "1,000");
  d.tap("ChipBar/Row/Take");
  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Rebet"); }));
  d.tap("ChipBar/Row/Rebet");
  EXPECT_EQ(book.bet(110), 150);
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), 100'000);

  d.tap("TopBar/InfoBtn"), d.picture("roulette_single_info1.png");
  d.tap("Pages/Next"), d.picture("roulette_single_info2.png");
  EXPECT_EQ(d.read("Kind 7/Most"), "200000");
  d.tap("Pages/Next"), d.picture("roulette_single_info3.png");
}

TEST_F(RouletteOffline, ARefusedChipLeavesNoYellowFields) {
  book.limits.m_iMaxTotalBet = 60;
  d.tap(spot(110)), d.tap(spot(110));
  ASSERT_TRUE(TopViewModel::Instance().IsShowMessageUI());
  d.tap("MessageBox/Window/Btn_Confirm"), d.step(2);
  EXPECT_FALSE(d.sees("Blocks/Number 3"));
}

TEST(RouletteChips, APileGrowsToFourStacks) {
  const std::tuple<int, int, float, float> cases[] = {
      {18, 19, 16.5f, 90}, {19, 20, 0, 95}, {40, 41, 16.5f, -33}, {80, 81, 49.5f, 17 * 5 - 33}};
  for (const auto& [chip, chips, x, y] : cases) {
    EXPECT_EQ(RL_ChipPool::placeInPile(chip, chips).x, x) << chips;
    EXPECT_EQ(RL_ChipPool::placeInPile(chip, chips).y, y) << chips;
  }
}

TEST(RouletteSingle, ABetThatIsNotChargedComesBackAndTheTableOpensAgain) {
  GameVisit visit({"roulette_single"});
  Driver& d = visit.d;
  visit.enter(gamePlayers().front());
  d.tap(spot(17)), d.tap(spot(155));
  const betting::BetBook::Bets laid = scene::one<RL_BetBtnMgr>()->book.bets();
  betting::BetBook::Bets tooHigh = laid;
  tooHigh[17] = 0x1000;
  scene::one<RL_BetBtnMgr>()->book.set(tooHigh);
  d.tap("ChipBar/Row/Confirm"), d.run(1);
  EXPECT_EQ(visit.server.journal("game<10").back().text,
            "0a100000"
            "0200"
            "11000000"
            "9b000000"
            "0200"
            "00100000"
            "0a000000");
  ASSERT_TRUE(TopViewModel::Instance().IsShowMessageUI());
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), visit.server.money());
  d.tap("MessageBox/Window/Btn_Confirm");
  visit.play("win");
}

TEST(RouletteSingle, ATesterNamesTheNumberAndItsWinIsPiledUp) {
  const Testers testers;
  GameVisit visit({"roulette_single"});
  Driver& d = visit.d;
  visit.enter(gamePlayers().front());
  Testers::choose(d, "Ball 17");
  while (!d.canTap("ChipBar/Row/Confirm")) d.tap(spot(17));
  const int64_t stake = scene::one<RL_BetBtnMgr>()->book.total();
  d.tap("ChipBar/Row/Confirm");
  ASSERT_TRUE(d.until([&] { return scene::one<RL_ChipPool>()->winChipNum() > 0; }, 60));
  d.run(0.5), d.picture("roulette_single_pile.png");
  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Take"); }));
  EXPECT_EQ(digitsOf(d.read("Reward/You/Plate/Amount")), 36 * stake);
}

}  // namespace
