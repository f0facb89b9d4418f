#include "games/arcade/common/lamp_ring/test/ring_visit.h"

namespace lamp_ring {
namespace {

using JallowSolo = RingVisit;

TEST_F(JallowSolo, TheRoundWaitsForTheBetAndTheWinForItsTaking) {
  EXPECT_TRUE(d.sees("Title/Top"));
  picture("title", 0.8);
  d.run(200);
  const int64_t before = credit();
  d.tap("Figure 4/Field 1"), d.tap("ChipBar/Row/Double"), d.tap("ChipBar/Row/Double"), d.tap("ChipBar/Row/Undo");
  EXPECT_EQ(credit(), before - 20);
  picture("bets");
  server.deal("big");
  d.tap("ChipBar/Row/Confirm");
  waitFor(RoundLink::GAME_STATE_PLAY);
  picture("run", 4.5);
  EXPECT_FALSE(d.canTap("TopBar/InfoBtn"));
  waitFor(RoundLink::GAME_STATE_SETTLE);
  picture("take", 60);
  EXPECT_EQ(credit(), before - 20);
  const int64_t won = join().round.m_uiTotalWin * 10;
  d.tap("ChipBar/Row/Take");
  nextRound();
  EXPECT_EQ(credit(), before - 20 + won);
  EXPECT_TRUE(d.sees("Place Bets/Words"));
  picture("again");
}

TEST_F(JallowSolo, WhoGetsNoDrawJoinsAnewEachTime) {
  for (int loss = 1; loss < 3; ++loss) {
    server.fault("game>4", "drop");
    d.tap("Figure 4/Field 1"), d.tap("ChipBar/Row/Confirm");
    visit.seeOpenedAnew(20);
  }
}

TEST_F(JallowSolo, ARoundNeedsNoWordThatBetsAreClosed) {
  server.fault("game>3", "drop");
  visit.play("win");
}

TEST_F(JallowSolo, ABetThatIsRefusedForGoodCanBeLaidAnew) {
  for (const char* reply : {"game>10", "game>3", "game>4"}) server.fault(reply, "drop");
  const auto bet = [this] { d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm"), d.run(0.5); };
  bet();
  GameLink::Command refusal = commandOf(G2U_BET_ACK, join().round.m_uiRoundNo, Protocol::BET_RESULT_NOMONEY, Bet{});
  refusal.ResetContentPosition();
  join().link->receive(refusal);
  d.run(0.5);
  EXPECT_TRUE(d.canTap("Figure 1/Field 1"));
  bet();  // which the server refuses, since it has the first one
  EXPECT_TRUE(d.canTap("Figure 1/Field 1"));
}

TEST_F(JallowSolo, ARoundThatOpensBeforeTheWinIsTakenIsPlayed) {
  server.deal("win");
  d.tap("Figure 4/Field 1"), d.tap("ChipBar/Row/Confirm");
  waitFor(RoundLink::GAME_STATE_SETTLE);
  std::string opening = server.journal("game>" + std::to_string(G2U_GAME_BETTING)).back().text;
  opening.replace(0, 2, text::format("{0:x2}", {(join().round.m_uiRoundNo + 1) % 256}));
  const int bets = server.count("game<10");
  server.push("game", G2U_GAME_BETTING, opening);
  d.run(5), d.tap("ChipBar/Row/Take");
  nextRound();
  EXPECT_EQ(server.count("game<10"), bets) << "an empty bet in the player's name";
  visit.play("win");
}

TEST_F(JallowSolo, ASecondWelcomeLeavesTheRunningDrawItsPrize) {
  d.tap("Figure 4/Field 1"), d.tap("ChipBar/Row/Confirm");
  waitFor(RoundLink::GAME_STATE_PLAY);
  const int requests = server.count("game<*");
  server.push("game", G2U_JOIN_LOBBY_COMPLETE,
              server.journal("game>" + std::to_string(G2U_JOIN_LOBBY_COMPLETE)).at(0).text);
  d.run(1);
  EXPECT_EQ(server.count("game<*"), requests) << "it has a room";
  EXPECT_TRUE(join().round.isDrawn());
}

TEST(JallowSoloAlone, RoundsFollowTheLocalTimetable) {
  Driver d("jallow_single/JallowSP");
  for (const char* sight : {"Title/Top", "Awards/Special/Card", "Place Bets/Words"})
    ASSERT_TRUE(d.until([&] { return d.sees(sight); }, 60)) << sight;
  d.run(1);
  d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm");
  EXPECT_TRUE(d.until([&] { return d.sees("Marks/Mark 01"); }, 10));
  d.run(120);
  EXPECT_FALSE(TopViewModel::Instance().IsShowMessageUI());
}

}  // namespace
}  // namespace lamp_ring
