/*
 * Plays whole rounds of the game against a test server, with steps that the shared EggBowlVisit
 * supplies. A test enters, spins a named result, runs on to a state of the round and then looks at
 * texts, visible objects and pictures. Settings and faults must reach the server before the step
 * they are to affect.
 */
#include "engine/ui/input_source.h"
#include "games/slots/common/egg_bowl/round_test.h"
#include "games/slots/talquin/main_game.h"

namespace {

struct Talquin : EggBowlVisit {
  Talquin() : EggBowlVisit("talquin") {}
};

TEST_F(Talquin, TheSecondLevelWinsItsMiniWithoutEggs) {
  enter();
  EXPECT_EQ(goldenSymbols(), 4);
  EXPECT_FLOAT_EQ(panelScale(), 0.5f);
  tap("Gold Level/Minus", 3);
  d.run(1);
  // Three taps lead from four golden symbols to one, and the jackpot panel grows from half to full
  // size.
  EXPECT_EQ(goldenSymbols(), 1);
  EXPECT_FLOAT_EQ(panelScale(), 1);
  visit.picture("level");
  spin("eggs");
  reach(BowlRound::JP_END);
  EXPECT_FLOAT_EQ(panelScale(), 0.5f);
  EXPECT_EQ(server.count("game<30"), 1);
  EXPECT_FALSE(d.sees("Eggs/Egg 1/Shell"));
  EXPECT_EQ(d.read("Jackpot Win/Panel/Amount"), "1,888");
  visit.picture("mini");
  takeAndRest();
  EXPECT_FALSE(d.sees("Mask/Cloth"));
}

TEST_F(Talquin, TheThreeWinningChicksStayBright) {
  enter();
  spin("eggs");
  reach(BowlRound::JP_END);
  std::vector<int32_t> bright;
  for (const Ref<EggBowlJpEgg>& egg : game->m_JpEft->object().below<EggBowlJpEgg>()) {
    EXPECT_TRUE(egg->GetEggIsOpen());
    if (egg->m_imgChicken->color.r == 1) bright.push_back(egg->GetChickenNum());
  }
  // This checks two things at once: that exactly three chicks are bright, and that they bear the
  // number of the jackpot won.
  EXPECT_EQ(bright, std::vector(3, game->m_Client->pick.m_iJpWinType));
  takeAndRest();
}

TEST_F(Talquin, WithoutASharedJackpotThePanelStaysOpen) {
  // The mode is set before entering; the panel then keeps scale 1 instead of the 0.5 seen in the
  // first test.
  server.tell("set JackpotMode 0");
  enter();
  visit.play("lose");
  EXPECT_FLOAT_EQ(panelScale(), 1);
  visit.picture("panel");
  d.tap("TopBar/InfoBtn");
  d.run(1);
  EXPECT_EQ(d.read("Pays/Pay 01/Odds 1"), "1000");
  EXPECT_EQ(d.read("Pays/Scatter/Odds 3"), "10");
  visit.picture("info");
}

TEST_F(Talquin, ASpinThatCouldNotBeChargedStopsOnTheSubstituteFace) {
  enter();
  server.fault("game>10", "drop");
  spin("lose");
  d.run(0.5);
  std::string nines;
  for (int i = 0; i < 15; ++i) nines += "0e000000";
  // After sixteen zero bytes comes the size, 0f00, which is 15 with the low byte first, and then
  // fifteen four-byte values of 14.
  server.push("game", egg_bowl::CHARGE_FAILED, std::string(32, '0') + "0f00" + nines);
  reach(BowlRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(game->m_WheelMgr->m_vecReel[4]->symbolAt(ColumnReel::Bottom), egg_bowl::Nine);
  EXPECT_EQ(server.count("game<13"), 0);
}

TEST_F(Talquin, EachHighWinHasItsOwnFire) {
  enter();
  Tqn_ShowWin& show = *scene::one<Tqn_ShowWin>();
  show.ShowWin(1, 1500);
  d.run(2.2);
  EXPECT_EQ(d.read("Big Win/Amount"), "1,500");
  EXPECT_FALSE(d.sees("Big Win/Left/String/Fuse"));
  visit.picture("fireworks");
  // Press and release get a frame of their own, so that the game sees both.
  for (const bool isDown : {true, false}) {
    input::push(0, {640, 300}, isDown);
    d.step();
  }
  EXPECT_FALSE(d.sees("Big Win/Amount")) << "the player wants to see the reels";
  show.ShowWin(2, 5000);
  d.run(0.7);
  // The string burns from its high numbers down: after 0.7 seconds both parts 16 are gone and Left
  // 15 is still there.
  EXPECT_FALSE(d.sees("Big Win/Left/String/Right 16"));
  EXPECT_FALSE(d.sees("Big Win/Left/String/Left 16"));
  EXPECT_TRUE(d.sees("Big Win/Left/String/Left 15"));
  d.run(6.4);
  EXPECT_FALSE(d.sees("Big Win/Left/String/Fuse"));
}

}  // namespace
