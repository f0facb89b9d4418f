/*
 * Tests a set of fifteen cells in a bench scene: the order and grouping of their stops, a spin of
 * some while the others are held, and the brake. The fixture writes down each cell as it comes to
 * rest, and stops() returns those that rested within a set time.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/slots/common/cells/cell_reel.h"

namespace {

struct Cells : testing::Test {
  const slot::Face face{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 1, 2, 3};
  Driver d{"reel_bench/Cells"};
  CellSet& cells = *scene::one<CellSet>();
  std::string rested;

  Cells() {
    d.run(1.2);
    cells.rests.set([this](int cell) { rested += text::number(cell) + " "; });
  }
  // A symbol counts only if it lies exactly in its place; 255 means that none does.
  uint8_t shown(int cell) const {
    const Slot_SymbolCtrl& place = cells.cell(cell);
    for (uint8_t symbol = 0; symbol < 13; ++symbol)
      if (place.image().picture == cells.picture(symbol) && place.object().pos() == Vec3{}) return symbol;
    return 255;
  }
  std::string stops(std::vector<int32_t> order, int together) {
    cells.m_vecStopOrder = std::move(order), cells.m_iStopTogether = together;
    rested.clear();
    cells.Stop(face);
    // Two and a half stop times take in the turns at 0, 1 and 2, but not a fourth.
    d.run(cells.m_fReelStopTime * 2.5f);
    return rested;
  }
};

TEST_F(Cells, StopInAnyOrderAndInGroups) {
  const struct {
    std::vector<int32_t> order;
    int together;
    std::string afterThreeTurns;
  } cases[] = {{{}, 3, "0 1 2 3 4 5 6 7 8 "}, {{}, 1, "0 1 2 "}, {{0, 3, 6, 7, 8}, 1, "0 3 6 "}};
  for (const auto& each : cases) {
    cells.Clear();
    EXPECT_TRUE(cells.Spin());
    d.run(0.5);
    EXPECT_EQ(stops(each.order, each.together), each.afterThreeTurns);
    d.run(5);
    // An order of five cells leaves ten spinning, so only the cases without an order finish.
    EXPECT_EQ(cells.isSpinFinish(), each.order.empty());
  }
  EXPECT_TRUE(cells.isSpinning(1)) << "the order leaves it out";
  cells.StopSingle(1, {9});
  d.run(0.5);
  EXPECT_EQ(shown(1), 9);
}

TEST_F(Cells, SomeSpinAgainWhileTheOthersAreHeld) {
  cells.SetEndFace(slot::Face(15, 7));
  // These lie in columns 1 and 4. If the still columns took their turns, cell 13 would come too
  // late for stops().
  EXPECT_TRUE(cells.spinReels({4, 13}));
  EXPECT_FALSE(cells.Spin());
  d.run(0.5);
  EXPECT_EQ(stops({}, 3), "4 13 ") << "a column without a turning cell takes no time";
  for (int cell = 0; cell < cells.reels(); ++cell)
    EXPECT_EQ(shown(cell), cell == 4 || cell == 13 ? face[size_t(cell)] : 7) << cell;
}

TEST_F(Cells, BrakeOntoTheirSymbol) {
  cells.endBy(CellReel::Brake);
  for (const bool isNearWin : {false, true}) {
    cells.Clear();
    cells.Spin();
    d.run(0.53);
    d.picture("reel_bench_cells.png");
    cells.reel(6).SpeedUp(isNearWin);
    const double from = Clock::now();
    cells.StopAllNow(face);
    d.until([this] { return !cells.reel(6).isMoving(); }, 5);
    // By the default times a brake lasts a little over 0.4 or 3 s, as it runs on to a whole
    // symbol, and settling adds 0.12 s.
    EXPECT_NEAR(Clock::now() - from, isNearWin ? 3.2 : 0.6, 0.2);
    // Cell 6 of the face holds 7.
    EXPECT_EQ(shown(6), 7);
    EXPECT_TRUE(d.until([this] { return cells.isSpinFinish(); }, 1));
  }
}

}  // namespace
