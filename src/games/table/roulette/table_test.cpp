#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "games/table/roulette/main_game.h"
#include "games/test/game_visit.h"

namespace {

using enum pX07_Protocol::Command;
using enum betting::RoundLink::EM_GAME_STATE;

// The local server has opened the first round; from here on the test speaks in its place.
struct RouletteRound : testing::Test {
  RouletteRound() {
    d.until([this] { return d.canTap("Spots/Button_17"); });
  }
  Driver d{"roulette"};
  pX07_Join& join = *scene::one<pX07_Join>();
  betting::BetBook& book = scene::one<RL_BetBtnMgr>()->book;
  static constexpr uint32_t kRound = 123456790;

  void takeOver() {
    join.link->localServer()->replied = [](GameLink::Command&) {};
  }
  template <class... A>
  void tell(uint8_t type, const A&... content) {
    GameLink::Command command = commandOf(type, content...);
    command.ResetContentPosition();
    join.link->receive(command);
    d.step(2);
  }
  void bet(int chips) {
    while (chips-- > 0) d.tap("Spots/Button_17");
  }
  void closeAndDraw(int32_t number) {
    tell(ROU_G2U_UPDATE_BET_STATE, pX07_RecvBetState{.secondsLeft = 0});
    d.run(2);
    tell(ROU_G2U_GAME_PREPARE_DRAWING, kRound);
    tell(ROU_G2U_GAME_DRAWING, number, 3, 2000, 100, kRound);
  }
  bool reaches(betting::RoundLink::EM_GAME_STATE stu) {
    return d.until([&] { return join.m_iStu == stu; }, 70);
  }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
};

TEST_F(RouletteRound, TheLocalServerPlaysRoundAfterRound) {
  d.run(1.1);
  EXPECT_EQ(d.read("Countdown/Dial/Seconds"), "29");
  bet(4);
  ASSERT_TRUE(reaches(GAME_STATE_SETTLE) && reaches(GAME_STATE_BETTING));
  EXPECT_EQ(credit(), 100'000 - 200 + 1000);
  EXPECT_EQ(join.round.m_uiRoundNo, kRound + 1);
}

TEST_F(RouletteRound, ChipsBelowTheLeastTotalComeBackAtTheEnd) {
  takeOver(), bet(3), closeAndDraw(17);
  ASSERT_TRUE(reaches(GAME_STATE_PLAY));
  d.run(0.5);
  EXPECT_EQ(credit(), 100'000);
  EXPECT_EQ(book.total(), 0);
  EXPECT_TRUE(d.sees("Bet Message/Band"));
}

TEST_F(RouletteRound, AfterARefusalNoLaterAnswerCounts) {
  takeOver(), bet(4), d.tap("ChipBar/Row/Confirm");
  join.link->localServer()->m_iLocalMoney = 100'000;  // nothing is charged
  tell(ROU_G2U_ROLL_ACK, 0, int16_t(0), int16_t(0), 3, 1, kRound);
  tell(ROU_G2U_ROLL_ACK, 200, int16_t(1), 17, int16_t(1), 200, 0, 1, kRound);
  EXPECT_EQ(book.total(), 0);
  EXPECT_EQ(credit(), 100'000);
  EXPECT_FALSE(d.canTap("Spots/Button_17"));
}

TEST_F(RouletteRound, ARoundThatBeginsDuringTheResultIsSatOut) {
  takeOver(), bet(4), closeAndDraw(17), d.run(2);
  tell(ROU_G2U_GAME_RESULTING, 10000, int16_t(0), int16_t(0), kRound);  // and with it, no answer to the bet will come
  ASSERT_TRUE(reaches(GAME_STATE_SETTLE));
  tell(ROU_G2U_GAME_BETTING, pX07_RecvBetting{.m_uiRoundNo = kRound + 1});
  d.run(4.6), d.picture("roulette_big_win.png");
  EXPECT_EQ(d.read("Reward/Big/Plate/Amount"), "10,000") << "a hundred times the ratio is a big win";
  ASSERT_TRUE(reaches(GAME_STATE_WAIT));
  tell(ROU_G2U_GAME_PREPARE_DRAWING, kRound + 1);
  tell(ROU_G2U_GAME_DRAWING, 5, 3, 2000, 100, kRound + 1);
  tell(ROU_G2U_GAME_RESULTING, pX07_RecvResulting{.m_uiRoundNO = kRound + 1});
  EXPECT_EQ(join.m_iStu, GAME_STATE_WAIT);
  tell(ROU_G2U_GAME_BETTING, pX07_RecvBetting{.m_uiRoundNo = kRound + 2});
  EXPECT_TRUE(d.canTap("Spots/Button_17"));
  d.tap("TopBar/History"), d.run(1.2);
  EXPECT_EQ(d.read("Slot 1/Red"), "5") << "the history has its ball all the same";
}

TEST(RouletteTable, ANumberThatTheWheelLacksCostsNoMoreThanThatRound) {
  GameVisit visit({"roulette"});
  Driver& d = visit.d;
  visit.enter(gamePlayers().front());
  d.expect("can't be used");
  visit.server.fault("game>13", "patch", "0:25000000");
  for (int chips = 4; chips > 0; --chips) d.tap("Spots/Button_17");
  const int openings = visit.server.count("game>11");
  ASSERT_TRUE(d.until([&] { return visit.server.count("game>11") > openings && d.canTap("Spots/Button_17"); }, 120));
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), visit.server.money());
}

TEST(RouletteTable, APhoneThatIsSecondsBehindBetsInEachRound) {
  GameVisit visit({"roulette"});
  Driver& d = visit.d;
  visit.enter(gamePlayers().front());
  visit.server.tell("delay 3");
  const int openings = visit.server.count("game>11");
  for (int round = 0; round < 3; ++round) {
    visit.server.deal("lose");  // nobody has a win to look at, and the next bets are taken early
    ASSERT_TRUE(d.until([&] { return d.canTap("Spots/Button_17"); }, 120));
    const int64_t staked = visit.server.books().bet;
    for (int chips = 4; chips > 0; --chips) d.tap("Spots/Button_17");
    d.tap("ChipBar/Row/Confirm");
    ASSERT_TRUE(d.until([&] { return visit.server.count("game>11") > openings + round; }, 120));
    EXPECT_GT(visit.server.books().bet, staked);
    EXPECT_EQ(visit.server.count("game>11"), openings + round + 1) << "a round was missed";
  }
}

TEST(RouletteBar, TakesItsUnitsFromTheRoom) {
  EXPECT_EQ(RL_BetBarBtnMgr::unitsOf(10, "").front(), 10);
  EXPECT_EQ(RL_BetBarBtnMgr::unitsOf(200, "").back(), 10000);
  EXPECT_EQ(RL_BetBarBtnMgr::unitsOf(10, "5;;25;x"), (roulette_table::Numbers{5, 0, 25, 0}));
}

}  // namespace
