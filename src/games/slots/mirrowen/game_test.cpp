/*
 * Plays Mirrowen against a test server and checks its bets, win show, eggs, pot and free game.
 * Each test enters the game first, asks for a deal by name where it needs one, and runs time
 * forward until a step is reached. Screen texts are then compared with the client's play or with
 * what the server has received.
 */
#include "games/slots/common/egg_bowl/round_test.h"
#include "games/slots/mirrowen/main_game.h"

namespace {

struct Mirrowen : EggBowlVisit {
  Mirrowen() : EggBowlVisit("mirrowen") {}
  std::string pot() { return scene::one<Mrwn_JpBowlCtrl>()->m_SklGloden_Pot->current()->animation; }
};

TEST_F(Mirrowen, TheModeDecidesTheBaseBetAndTheLineBetGilds) {
  // Told before entering, as the first total bet read below depends on it.
  server.tell("set JackpotMode 9");
  enter();
  EXPECT_EQ(d.read("SlotBar/TotalPlay/Label"), "112");
  // The number is read before each tap. The second 4 shows that a third raise gilds no further
  // symbol.
  for (const int32_t golden : {2, 3, 4, 4}) {
    EXPECT_EQ(goldenSymbols(), golden);
    tap("SlotBar/Play/Positive", 1);
  }
  d.run(1);
  visit.picture("level");
  visit.play("win");
  d.tap("TopBar/InfoBtn");
  d.run(1);
  EXPECT_EQ(d.read("Pays/Scatter/Odds 1"), "TotalBet x50");
}

TEST_F(Mirrowen, SkipEndsTheShowerAndTheClimb) {
  enter();
  spin("big");
  reach(BowlRound::SHOW_ODDS_COIN);
  d.tap("SlotBar/SkipBtn");
  d.run(0.3);
  // The first skip ends the shower and leads on to the win's climb; the second puts the full
  // amount there at once.
  EXPECT_EQ(game->m_stu, BowlRound::SHOW_YOU_WIN);
  d.tap("SlotBar/SkipBtn");
  EXPECT_EQ(digitsOf(d.read("WinClimb/Stage/Amount/Number")), game->m_Client->play.spin.m_iTotalWin);
  d.run(1);
  visit.picture("fireworks");
  reach(BowlRound::WAIT_SPIN_CLICK);
  EXPECT_FALSE(d.sees("WinClimb/Shade/Sky/Home 1/Firework"));
}

TEST_F(Mirrowen, CrackersAreForTheHighestWins) {
  enter();
  spin("big");
  reach(BowlRound::SHOW_ODDS_COIN);
  // Doubled during the shower, before the climb begins, so that the same deal reaches the highest
  // wins.
  game->m_Client->play.spin.m_iTotalWin *= 2;
  d.tap("SlotBar/SkipBtn");
  d.run(3);
  visit.picture("crackers");
  EXPECT_TRUE(d.sees("WinClimb/Shade/Left/String/Fuse"));
}

TEST_F(Mirrowen, TheNextEggMayBePickedWhileOneStillOpens) {
  enter();
  spin("eggs");
  ASSERT_TRUE(d.until([this] { return game->m_JpGame->m_stu == PickJpGame::WAIT_CHOOSE; }, 60));
  // The second egg is tapped 0.4 s after the first, and both picks must have reached the server
  // before the game ends.
  for (const char* egg : {"Eggs/Egg 1/Shell", "Eggs/Egg 2/Shell"}) d.tap(egg), d.run(0.4);
  EXPECT_EQ(server.count("game<30"), 2);
  reach(BowlRound::JP_END);
  takeAndRest();
  EXPECT_EQ(pot(), "GoldenPot_Lv01");
}

TEST_F(Mirrowen, ThePotHasThreeLooksForFourLevels) {
  enter();
  // The order matters: level 2 shows Lv02 at first, but after level 0 it stays at Lv01, and level
  // 1 then brings Lv02.
  const std::pair<int32_t, const char*> steps[] = {{2, "Lv02"}, {3, "Lv03"}, {0, "Lv01"}, {2, "Lv01"}, {1, "Lv02"}};
  for (const auto& [level, look] : steps) {
    game->m_jpBowlCtrl->SetBowlBotPic(level);
    d.run(0.5);
    EXPECT_EQ(pot(), std::string("GoldenPot_") + look) << level;
  }
}

TEST_F(Mirrowen, TheFreeGameEndsOnItsPanel) {
  enter();
  spin("free");
  reach(BowlRound::WAIT_START_CLICK);
  d.tap("SlotBar/StartBtn");
  reach(BowlRound::FREE_EXIT);
  const bowl::Play& play = game->m_Client->play;
  EXPECT_EQ(digitsOf(d.read("Free Win/Panel/Amount")), play.m_iFreeAccumulateWin);
  // The panel's number of spins must match the requests the server has counted.
  EXPECT_EQ(digitsOf(d.read("Free Win/Panel/Spins")), server.count("game<20"));
  visit.picture("free_end");
}

}  // namespace
