#include "framework/game/cheat/cheat_panel_test.h"
#include "games/arcade/common/lamp_ring/test/ring_visit.h"
#include "games/arcade/plovett/stage.h"
#include "games/arcade/plovett/state_betting.h"

namespace lamp_ring {
namespace {

using PlovettTable = RingVisit;

TEST_F(PlovettTable, AFieldThatIsHeldTakesBetAfterBet) {
  d.press("Figure 3/Field 2");
  d.run(0.95);
  d.release();
  const int64_t held = digitsOf(d.read("Figure 3/Field 2/Stake"));
  EXPECT_TRUE(held == 60 || held == 70) << held;
  d.tap("ChipBar/Row/Double"), d.tap("Sides/Field Tie"), d.tap("ChipBar/Row/Undo");
  EXPECT_EQ(digitsOf(d.read("ChipBar/Row/TotalBet/Label")), 2 * held);
  picture("bets", 0.6);

  betAndAskFor(MAIN_PRIZE_NORMAL);
  picture("flag", 1.2);
  EXPECT_TRUE(d.sees("Marks/Mark 08") && d.sees("Marks/Mark 20"));
  picture("run", 3);
  waitToSee("Normal/Odds");
  picture("car", 1.3);
  EXPECT_EQ(d.read("Normal/Odds"), "x" + text::number(prize().m_vecPrizeItemList[0].m_iOdds));
  EXPECT_EQ(d.read("Jackpot/Number"), text::number(prize().m_iBonusValue * 10));
  waitFor(RoundLink::GAME_STATE_SETTLE);
  picture("result", 2);
}

TEST_F(PlovettTable, ARoundThatOpensDuringTheResultIsSatOut) {
  server.fault("game>5", "delay", "10");
  waitFor(RoundLink::GAME_STATE_SETTLE);
  waitFor(RoundLink::GAME_STATE_WAIT);
  waitToSee("Wait/Words");
  picture("wait", 1);
  waitFor(RoundLink::GAME_STATE_BETTING);
  EXPECT_EQ(message(), "");
}

TEST(PlovettAlone, EveryKindOfPrizeInTurnEndsOnItsLampsAndItsSide) {
  Driver d("plovett");
  Join& join = *scene::one<Join>();
  scene::one<Pvt_StateBetting>()->m_isRateCheatMode = true;
  const Pvt_Stage& stage = *scene::one<Pvt_Stage>();
  const auto waitFor = [&](RoundLink::EM_GAME_STATE stu) { return d.until([&] { return join.m_iStu == stu; }, 60); };
  const Label& title = *stage.AwardSpeShowEffect->m_spawTitleText;
  ASSERT_TRUE(waitFor(RoundLink::GAME_STATE_SETTLE));
  EXPECT_FALSE(join.data.m_prizeInfo.isSpecial());
  for (int key = MAIN_PRIZE_HIGH_ODDS; key <= MAIN_PRIZE_BONUS; ++key) {
    ASSERT_TRUE(waitFor(RoundLink::GAME_STATE_BETTING));
    ASSERT_TRUE(d.until([&] { return title.object().active(); }, 60));
    d.run(key == MAIN_PRIZE_SAME_PEOPLE ? 0.55 : 1.2);
    d.picture(text::format("plovett_show_kind_{0:D2}.png", {key}));
    ASSERT_TRUE(waitFor(RoundLink::GAME_STATE_SETTLE));

    const PrizeInfo& prize = join.data.m_prizeInfo;
    for (int lamp = 0; lamp < kLamps; ++lamp)
      EXPECT_EQ(stage.ring->lampAt(lamp).m_sptBg->color.r == 1,
                std::ranges::count(prize.m_vecPrizeItemList, lamp, &PrizeItem::m_cPrizePosition) > 0)
          << key << ", lamp " << lamp;
    EXPECT_EQ(stage.ring->m_wheelHnd_Bar->m_vecSptReel[1]->picture,
              scene::one<Emblems>()->m_vecBaccarat[size_t(prize.m_cBaccaratPrize)]);
    d.run(1);
    EXPECT_EQ(title.color.a, 0);
    ASSERT_TRUE(d.until([&] { return title.color.a == 1; }, 10));
  }
}

TEST(PlovettAlone, TheTestersPanelForcesTheNextDraw) {
  const Testers testers;
  Driver d("plovett");
  d.run(3);
  Testers::choose(d, "all yellow");
  const Join& join = *scene::one<Join>();
  ASSERT_TRUE(d.until([&] { return join.round.isDrawn(); }, 20));
  EXPECT_EQ(join.data.m_prizeInfo.m_cPrizeType, MAIN_PRIZE_ALL_YELLOW);
}

}  // namespace
}  // namespace lamp_ring
