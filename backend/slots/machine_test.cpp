#include "machine.h"

#include <gtest/gtest.h>

namespace backend {
namespace {

// Low, High, a piece of High, Coin, Wild, Double wild, Scatter, blank.
constexpr std::string_view signs = "LHhCWDS.";

Machine machineWith(std::vector<Line> lines) {
  return {.lines = std::move(lines),
          .pays = {{0, {2, 5, 10}}, {1, {1, 10, 20, 100}}, {3, {7, 7, 7}}, {4, {50, 60, 70}}, {6, {2, 10, 50}}},
          .wilds = {4, 5},
          .alone = {3},
          .factors = {{5, 2}},
          .countsAs = {{2, 1}},
          .scatter = 6};
}

Face rowOf(std::string_view symbols) {
  Face face;
  for (char sign : symbols) face.push_back({int(signs.find(sign))});
  return face;
}

}  // namespace

TEST(Machine, ALinePaysItsBestRun) {
  const struct {
    const char* row;
    int fromLeft, bothWays;
  } cases[] = {{"LL.LL", 0, 0},   {"LLL..", 2, 2},   {"HH...", 1, 1},   {"..LLL", 0, 2},     {"HHLLL", 1, 3},
               {"LLLLL", 10, 10}, {"WHhW.", 20, 20}, {"WWWL.", 50, 50}, {"WWWHH", 100, 100}, {"WWWWW", 70, 70},
               {"LDDL.", 20, 20}, {"CWC..", 0, 0},   {"CCCW.", 7, 7},   {"WWS..", 0, 0},     {"S.S.S", 20, 20}};
  Machine machine = machineWith(linesOf({"00000"}));
  for (auto& c : cases) {
    machine.paysFromRightToo = false;
    EXPECT_EQ(evaluate(machine, rowOf(c.row), 3, 30).total, 3 * c.fromLeft) << c.row;
    machine.paysFromRightToo = true;
    EXPECT_EQ(evaluate(machine, rowOf(c.row), 3, 30).total, 3 * c.bothWays) << c.row;
  }
}

TEST(Machine, AHitNamesItsLineAndCells) {
  const Face face = stripsOf(signs, {"H..", ".H.", "..H", "...", "H.."});
  const Win win = evaluate(machineWith(linesOf({"11111", "01210"})), face, 1, 2);
  ASSERT_EQ(win.hits.size(), 1u);
  EXPECT_EQ(win.hits[0].line, 1);
  EXPECT_EQ(win.hits[0].cells, (std::vector<Cell>{{0, 0}, {1, 1}, {2, 2}}));
  EXPECT_FALSE(win.takesPart({4, 0}));
}

TEST(Machine, WaysMultiplyAndScattersMayHaveToChain) {
  Machine machine = machineWith({});
  const Face face = stripsOf(signs, {"LLS", "LWH", "DS.", "S..", "..S"});
  Win win = evaluate(machine, face, 1, 10);
  EXPECT_EQ(win.scatters, 4);
  EXPECT_EQ(win.total, 2 * 2 * 2 * 2 + 10 * 10) << "two by two ways, doubled; four scatters";
  machine.scattersChain = true;
  EXPECT_EQ(evaluate(machine, face, 1, 10).scatters, 1);
  machine.scatterWilds = {4};
  EXPECT_EQ(evaluate(machine, face, 1, 10).scatterWin, 10 * 50);
}

TEST(Machine, NoWindowShowsTwoSymbolsThatAreKeptApart) {
  const Machine machine{.strips = {stripOf({5, 4, 2, 2}, 7, {2, 3})}};
  ASSERT_EQ(machine.strips[0].size(), 13u);
  Chance chance(1);
  int seen = 0;
  for (int i = 0; i < 300; ++i) {
    const Face face = draw(machine, chance);
    ASSERT_LE(countOf(face, 2) + countOf(face, 3), 1);
    seen += countOf(face, 2);
  }
  EXPECT_NEAR(seen, 300 * 6 / 13, 30);
}

}  // namespace backend
