/*
 * Plays whole rounds through the buttons and checks what the player sees and how long it takes.
 * The local server is told the result before each spin; then the tests wait for a state of the
 * round and read labels, sounds and objects. The fixture starts each test at rest, ready for a
 * spin.
 */
#include <gtest/gtest.h>

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/slots/common/long_symbols/rules/local_server.h"
#include "games/slots/pommeral/main_game.h"

namespace {

// The whole slot against its local server, whose total bet is 48.
struct Pommeral : testing::Test {
  static constexpr int32_t kBet = 48;
  // Members are set up in the order they are declared, so the driver has to come before the two
  // that are looked up in its scene.
  Driver d{"pommeral"};
  Ref<Pommeral_MainGame> game = scene::one<Pommeral_MainGame>();
  // A cast to a reference throws if the link has another kind of server, so a wrong setup fails
  // here.
  long_symbols::LongLocalServer& server =
      dynamic_cast<long_symbols::LongLocalServer&>(*scene::one<GameLink>()->localServer());

  Pommeral() { reach(BowlRound::WAIT_SPIN_CLICK); }
  double reach(BowlRound::State state, double limit = 120) {  // how long it took
    const double from = Clock::now();
    EXPECT_TRUE(d.until([this, state] { return game->m_stu == state; }, limit)) << enumName(state);
    const double took = Clock::now() - from;
    d.step(2);
    return took;
  }
  void spinTo(int32_t win) {
    server.m_iTotalWin = win;
    d.until([&] { return d.canTap("SlotBar/SpinBtn"); }, 1);
    d.tap("SlotBar/SpinBtn");
    // Returns once the bar shows the win, so a time measured by reach after this leaves out the
    // turning reels.
    d.until([&] { return d.read("SlotBar/Win/Label") == text::number(win, "N0"); });
  }
  std::string pot() { return scene::one<Pommeral_GravonaMgr>()->golden_Pot->current()->animation; }
  int32_t tierShown() {
    for (int32_t tier = 0; tier < 4; ++tier)
      if (d.sees("Big Win/Shade/Tier " + std::to_string(tier + 1))) return tier;
    return -1;
  }
};

TEST_F(Pommeral, AWinRainsCoinsAndClimbsToItsTier) {
  // The first two wins lie on either side of the shower's limit: 8 × 48 is 384, so 383 brings no
  // coins and 384 brings five seconds of them. From 480 the celebration joins in, and higher tiers
  // take longer to climb.
  const struct {
    int32_t win, tier;
    double secs;
  } cases[] = {{8 * kBet - 1, -1, 0.5}, {8 * kBet, -1, 5.3},  {10 * kBet, 0, 5.3},
               {20 * kBet, 1, 7.9},     {30 * kBet, 2, 10.1}, {50 * kBet, 3, 12.6}};
  for (const auto& c : cases) {
    spinTo(c.win);
    EXPECT_EQ(game->glod_x8->activeSelf(), c.win >= 8 * kBet);
    EXPECT_NEAR(reach(BowlRound::WAIT_SPIN_CLICK), c.secs, 0.6) << c.win;
    EXPECT_EQ(tierShown(), c.tier);
    EXPECT_FALSE(game->glod_x8->activeSelf());
  }
  d.run(1);
  EXPECT_EQ(d.read("Big Win/Shade/Amount"), "2,400");
  d.picture("pommeral_super_win.png");
}

TEST_F(Pommeral, SkipEndsTheShowerAndThenTheClimb) {
  spinTo(50 * kBet);
  d.run(0.2);
  d.tap("SlotBar/SkipBtn");
  EXPECT_LT(reach(BowlRound::SHOW_YOU_WIN), 0.2);
  d.run(0.2);
  d.tap("SlotBar/SkipBtn");
  EXPECT_EQ(tierShown(), 3);
  EXPECT_EQ(d.read("Big Win/Shade/Amount"), "2,400");
  // The skipped climb leaves the 0.2 seconds that follow a win and the two seconds that showYouWin
  // adds after a skip.
  EXPECT_NEAR(reach(BowlRound::WAIT_SPIN_CLICK), 2.3, 0.2);
  EXPECT_TRUE(plexaslib::SoundManager::Instance().GetMusicIsPlaying());
}

TEST_F(Pommeral, SkipIsStillOfferedToWhoEndsAutoSpin) {
  server.m_iTotalWin = 50 * kBet;
  // Holding the button, rather than tapping it, brings up the panel for auto spin.
  d.press("SlotBar/SpinBtn");
  d.run(1.2);
  d.release();
  d.tap("SlotBar/AutoSpinPanel/Spin1Btn");
  reach(BowlRound::SHOW_YOU_WIN);
  d.run(0.5);
  d.tap("SlotBar/AutoSpinBtn");
  d.step();
  EXPECT_FALSE(d.canTap("SlotBar/SpinBtn"));
  d.tap("SlotBar/SkipBtn");
  EXPECT_EQ(tierShown(), 3);
}

TEST_F(Pommeral, TheLineBetGildsTheAnimals) {
  const auto isGolden = [&](int32_t animal) {
    // The golden picture of an animal lies five places after its plain one. At the first bet
    // animal 2 is golden, and each rise gilds the one before it.
    return game->m_SpStorage->ChangeSprite(animal + 5) == game->m_SpStorage->m_vecSymbol[size_t(animal)];
  };
  EXPECT_TRUE(isGolden(2) && !isGolden(1));
  d.tap("SlotBar/Play/Positive");
  EXPECT_TRUE(isGolden(1) && !isGolden(0));
  d.run(1);
  d.tap("SlotBar/Play/Positive");
  EXPECT_TRUE(isGolden(0));
  // This is 2.5 seconds after the first change but 1.5 after the second, so the bar is still large
  // only if the second change started the time again.
  d.run(1.5);
  EXPECT_TRUE(d.sees("Bar/Large")) << "two seconds after the last change";
  d.picture("pommeral_bar.png");
  d.run(0.6);
  EXPECT_FALSE(d.sees("Bar/Large"));
  d.tap("TopBar/InfoBtn");
  d.run(1);
  d.picture("pommeral_info.png");
}

TEST_F(Pommeral, ThePotFillsByOneLevelASpinAndIsEmptyAfterTheEggs) {
  // The server is two levels ahead from the start, yet the pot may climb only one a spin: Lv02
  // first, then Lv03.
  server.m_iBowlLv = 2;
  for (const char* level : {"GoldenPot_Lv02", "GoldenPot_Lv03"}) {
    spinTo(10);
    d.run(3);
    EXPECT_EQ(pot(), level);
  }
  server.m_bisJP = true;
  d.tap("SlotBar/SpinBtn");
  reach(BowlRound::JP_END);
  EXPECT_EQ(d.read("Jackpot Win/Win/Amount"), "4000");
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "4,200");
  EXPECT_TRUE(d.sees("Jackpots/Mini/Sparks"));
  EXPECT_FALSE(d.sees("Jackpots/Grand/Sparks"));
  d.tap("SlotBar/TakeBtn");
  reach(BowlRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(pot(), "GoldenPot_Lv01");
  EXPECT_FALSE(d.sees("Jackpots/Mini/Sparks"));
}

TEST_F(Pommeral, TheLowestLevelOffersThreeModes) {
  server.m_bisFreeGame = true;
  // One free spin is enough to reach the end, where the title counts 01.
  server.m_iFreeTotalTimes = 1;
  game->m_SlotBar->m_iLines = 88;  // 48 lines have no choice
  d.tap("SlotBar/SpinBtn");
  reach(BowlRound::WAIT_SELECT);
  // The cards need time to drop before the picture is taken and the fourth is tried.
  d.run(2.5);
  d.picture("pommeral_choice.png");
  EXPECT_FALSE(d.canTap("Mode 4/Card"));
  d.tap("Mode 3/Card");
  reach(BowlRound::FREE_EXIT);
  EXPECT_EQ(d.read("Title/Words/Played"), "01");
  EXPECT_EQ(d.read("Big Win/Shade/Amount"), "2,100");
}

}  // namespace
