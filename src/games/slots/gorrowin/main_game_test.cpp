#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/gorrowin/odds_item_mgr.h"
#include "games/slots/gorrowin/reel_ctrl.h"
#include "games/slots/gorrowin/rules/records.h"

namespace {

using enum GR_Protocol::SymbolID;

struct Gorrowin : testing::Test, LocalSlot {
  Gorrowin() : LocalSlot("gorrowin") {
    d.until([this] { return d.canTap("Offer/Board/Close"); });
    d.tap("Offer/Board/Close");
    d.run(1.5);
  }
  std::deque<uint8_t> shown(int reel) const { return dynamic_cast<GR_ReelCtrl&>(reels.reel(reel)).shown(); }
};

TEST_F(Gorrowin, SymbolsAndBlanksAlwaysTakeTurns) {
  const auto check = [this] {
    for (int reel = 0; reel < reels.reels(); ++reel)
      for (size_t place = 1; place < 5; ++place)
        EXPECT_NE(shown(reel)[place - 1] == SPACE, shown(reel)[place] == SPACE);
  };
  for (const int32_t key : {GR_Protocol::NoKey, GR_Protocol::Bar1, GR_Protocol::NoKey}) {
    d.step(2);
    d.tap("TotalPlay/MinusBtn");
    spin(key);
    for (int i = 0; i < 5; ++i) d.run(0.05), check();
    playOut();
    EXPECT_TRUE(shows(round.play.m_vecReelMatrix));
    check();
  }
}

TEST_F(Gorrowin, TheCountGoesRoundAndStaysForTheStrips) {
  EXPECT_EQ(round.Link->count.now, 10000);
  spin();
  playOut();
  EXPECT_EQ(round.Link->count.now, 2);
}

TEST_F(Gorrowin, TheLastReelRacesFromTenTimesTheBet) {
  forge(GR_Protocol::MAINGAME_SPIN, 0, GR_MainGameSpinAck{999, {BAR1, BAR1, BAR1, SPACE}, {0, 15, 999, 1, 999, SPACE}});
  spin();
  d.until([this] { return d.canTap("MainGroup/Spin") || d.canTap("MainGroup/Stop"); }, 2);
  playOut();
  spin(GR_Protocol::Bar1);
  d.until([this] { return d.sees("Reels/Race"); });
  d.run(4);
  EXPECT_TRUE(reels.reel(3).isMoving() && !reels.reel(2).isMoving());
  EXPECT_FALSE(d.canTap("MainGroup/Spin") || d.canTap("MainGroup/Stop"));
  playOut();
  EXPECT_FALSE(d.sees("Reels/Race"));
}

TEST_F(Gorrowin, ARespinLandsTheSameLineAgain) {
  spin(GR_Protocol::Bar1_Respin);
  reach(SlotRound::SHOW_RESULT);
  const std::deque<uint8_t> first = shown(0);
  d.until([this] { return reels.reel(0).isMoving(); });
  EXPECT_FALSE(reels.reel(3).isMoving());
  d.until([this] { return d.read("Machine/Counter/Number") == "2"; });
  playOut();
  EXPECT_EQ(shown(0), first);
}

TEST_F(Gorrowin, ThePayTableFollowsTheBetAndLightsTheHighMultipliers) {
  GR_OddsItemMgr& table = *scene::one<GR_OddsItemMgr>();
  const Image& x15 = *table.m_arrSpecialSymbol[X15 - X2]->m_arrSymbol[0];
  EXPECT_EQ(d.read("Lines/Line 0/Number"), "1500");
  EXPECT_FALSE(table.UpdateOddsView(999, true));
  EXPECT_EQ(x15.color.r, 0);
  EXPECT_TRUE(table.UpdateOddsView(1000, true));
  EXPECT_EQ(x15.color.r, 1);
  EXPECT_EQ(d.read("Lines/Line 5/Number"), "300000");
}

TEST_F(Gorrowin, TheExtraBetCoversTheFirstReelWhileItIsOn) {
  d.tap("TotalPlay/ExtraBet/Box/Off");
  EXPECT_EQ(d.read("Specials/Limit"), "1500");
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 150);
  spin();
  playOut();
  EXPECT_EQ(round.play.m_iTotalBet, 100);
  EXPECT_TRUE(d.sees("Reels/Wild"));
  d.tap("TotalPlay/ExtraBet/Box/On");
  spin();
  playOut();
  EXPECT_FALSE(d.sees("Reels/Wild"));
}

TEST_F(Gorrowin, SomeRefusalsAreToldByTheirName) {
  forge(GR_Protocol::MAINGAME_SPIN, -21);
  spin();
  d.run(2);
  EXPECT_TRUE(tells("Something went wrong. Please try again.\n(MUSTHITBY_JP_GET_WIN_WRONG_STATUS)"));
  EXPECT_TRUE(reels.isSpinFinish());
}

}  // namespace
