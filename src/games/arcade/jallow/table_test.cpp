#include "framework/game/cheat/cheat_panel_test.h"
#include "games/arcade/common/lamp_ring/quest/quest_stage.h"
#include "games/arcade/common/lamp_ring/test/ring_visit.h"

namespace lamp_ring {
namespace {

using JallowTable = RingVisit;
using JallowTesters = TestersVisit;

TEST_F(JallowTesters, ButtonsQueueTheScriptsOfAFightUntilPlayIsPressed) {
  EXPECT_FALSE(d.sees("Buttons/Play"));
  d.key("f6");
  picture("testers", 0.2);
  for (const char* label : {"In", "MonkeyMad", "ScratchR", "ScratchL", "MadRewind", "EnemyGray"})
    d.tap(std::string("Buttons/") + label);
  EXPECT_FALSE(scene::find("Fight/Base"));
  d.tap("Buttons/Play");
  for (const char* sight : {"Base/Wind", "Base/VS", "Right/Mad", "Left/Scratch 1", "Left/Scratch 2"})
    ASSERT_TRUE(d.until([&] { return bool(scene::find(sight)); }, 10)) << sight;
  playQueue();
  EXPECT_EQ(fight().Enemy->m_sptBody->material, fight().m_gray);
  d.tap("Buttons/Stop");
  EXPECT_FALSE(scene::find("Fight/Base"));
}

TEST_F(JallowTesters, TheBonusThatTheyAskForMayComeThroughTheDoor) {
  for (int round = 0; round < 12; ++round, nextRound()) {
    Testers::choose(d, "bonus");
    d.tap("Figure 1/Field 1"), d.tap("ChipBar/Row/Confirm");
    waitFor(RoundLink::GAME_STATE_PLAY);
    ASSERT_EQ(prize().m_cPrizeType, MAIN_PRIZE_BONUS);
    if (!prize().isBattle()) break;
  }
  ASSERT_TRUE(d.until([] { return bool(scene::find("Lamp Door/Open")); }, 30));
  picture("door", 0.4);
  waitToSee("Awards/Special/Card");
  nextRound();
}

TEST_F(JallowTable, TheRingShowsTheBetsAndTheOddsCanBeLookedUp) {
  picture("bets");
  betAndAskFor(MAIN_PRIZE_NORMAL);
  d.run(1.1);
  EXPECT_TRUE(d.sees("Marks/Mark 01") && d.sees("Marks/Mark 13"));
  EXPECT_FALSE(d.sees("Marks/Mark 02"));
  picture("run");
  d.press("ChipBar/Row/Odds");
  picture("odds", 0.4);
  EXPECT_TRUE(d.sees("Sides/Field Tie"));
  d.run(1.6);
  EXPECT_FALSE(d.sees("Sides/Field Tie") || d.sees("ChipBar/Row/Odds"));
  d.release();
}

TEST(JallowAlone, APrizeThroughTheCaveBringsTheMadFight) {
  Driver d("jallow");
  const MerryLightHnd& ring = *scene::one<MerryLightHnd>();
  for (const auto& [position, index] : {std::pair(2, 2), {3, 4}, {14, 15}, {15, 17}, {23, 25}})
    EXPECT_EQ(ring.getRealLightIndex(position), index);
  for (const std::string sight : {"Lamp Cave/Open", "Left/Scratch 2", "Base/WinPanel", "Awards/Special"}) {
    ASSERT_TRUE(d.until([&] { return bool(scene::find(sight)); }, 40)) << sight;
    d.run(0.35);
    d.picture("jallow_show_" + sight.substr(0, 4) + ".png");
  }
  EXPECT_TRUE(ring.lampAt(8).m_goResult->activeSelf() && ring.lampAt(7).m_goResult->activeSelf());
}

}  // namespace
}  // namespace lamp_ring
