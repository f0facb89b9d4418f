/*
 * Replays shoes written as letters and compares the roads as rows of text. One helper packs the
 * letters into the bytes that the constructor reads, the other draws a road's cells by row, so
 * expected values look like the board itself. The tests cover reading a byte, ties, one long shoe,
 * the next marks and the width of the bead road.
 */
#include "games/table/common/roads/roads.h"

#include <gtest/gtest.h>

#include <string>

namespace {

using namespace table;

// A and B are the sides, t a tie.
Roads roadsOf(std::string_view shoe, int beadRows = 6) {
  std::vector<int8_t> history;
  for (const char c : shoe) history.push_back(RoadEntry{c == 't' ? 2 : c - 'A'}.packed());
  return Roads(history, beadRows);
}

// Row by row; a cell with ties shows their number in place of its mark.
std::vector<std::string> drawn(const Road& road, std::string_view signs) {
  std::vector<std::string> rows(size_t(road.rows()));
  for (size_t i = 0; i < road.cells().size(); ++i) {
    const RoadCell& cell = road.cells()[i];
    std::string& row = rows[i % rows.size()];
    if (!cell.isUsed()) continue;
    // Cells come in order of columns, so a row is never longer than the column at hand; the
    // padding fills the places that the row skipped.
    row.resize(i / rows.size(), '.');
    // One character for each cell, so the drawing holds for up to nine ties.
    row += cell.number ? char('0' + cell.number) : signs[size_t(cell.value)];
  }
  while (!rows.empty() && rows.back().empty()) rows.pop_back();
  return rows;
}
using Rows = std::vector<std::string>;

TEST(Roads, AByteIsReadWithoutItsSign) {
  const RoadEntry entry = RoadEntry::of(int8_t(0b10'1101'01));
  EXPECT_EQ(entry.result, 2);
  EXPECT_EQ(entry.number, 13);
  EXPECT_TRUE(entry.banker && !entry.player);
  // The two top bits give 3. Even asking for the latest cell would create one, so an empty list
  // shows that the round left the big road alone.
  EXPECT_EQ(Roads({int8_t(0xC0)}).road[Roads::Big].cells().size(), 0u) << "no result";
}

// Ties before any win wait in the first cell and stay when the win arrives: "ttAtA" gives 3 on the
// first A.
TEST(Roads, TiesStayOnTheLastWin) {
  for (const auto& [shoe, rows] : std::vector<std::pair<std::string, Rows>>{
           {"tt", {"2"}}, {"ttAtAB", {"3B", "A"}}, {"AttAt", {"2", "1"}}, {"tB", {"1"}}})
    EXPECT_EQ(drawn(roadsOf(shoe).road[Roads::Big], "AB"), rows) << shoe;
  // Waiting ties don't use up the cell; the first win still goes to place 0.
  EXPECT_EQ(roadsOf("tt").road[Roads::Big].placeFor(1), 0);
}

// Worked out by hand. Runs: A8 B6 A1 B2 A2 B1. A mark repeats the pattern (=) or breaks it (x).
TEST(Roads, AWholeShoe) {
  const Roads roads = roadsOf("AAAtAAAAABBBBBBttABBAAB");
  // The eight As turn right at the bottom, which blocks the Bs after five; the sixth B stands one
  // column further right and shows its two ties.
  EXPECT_EQ(drawn(roads.road[Roads::Big], "AB"), (Rows{"ABABAB", "AB.BA", "1B", "AB", "AB2", "AAA"}));
  // The second to sixth B each repeat, as runs of one to five differ from eight. The A after them
  // breaks, six against eight.
  EXPECT_EQ(drawn(roads.road[Roads::BigEye], "x="), (Rows{"=x=", "=x=", "=x", "=x", "="}));
  EXPECT_EQ(drawn(roads.road[Roads::Small], "x="), (Rows{"x=x", "..x", "..x"}));
  EXPECT_EQ(drawn(roads.road[Roads::Cockroach], "x="), (Rows{"=x=x"}));
  EXPECT_EQ(roads.wins, (std::array{11, 9, 3}));
  EXPECT_EQ(roads.sinceTie, 6);
}

// Equal columns of two make a longer run break and a new column repeat; with three and two it
// turns round. Small needs a third column, so it has no mark yet.
TEST(Roads, HintsAreOppositeAndComeWithTheColumns) {
  const Roads roads = roadsOf("AABB");
  EXPECT_EQ(roads.nextMark(Roads::BigEye, 1), Roads::kBreaks);
  EXPECT_EQ(roads.nextMark(Roads::BigEye, 0), Roads::kRepeats);
  EXPECT_EQ(roads.nextMark(Roads::Small, 0), std::nullopt);
  EXPECT_EQ(roadsOf("AAABB").nextMark(Roads::BigEye, 1), Roads::kRepeats);
}

TEST(Roads, BeadsKeepRoomForTheNext) {
  // 41 beads leave one place in the seventh column; the 42nd fills it, and an eighth is counted
  // for the next.
  EXPECT_EQ(roadsOf(std::string(41, 'A')).road[Roads::Bead].columnsToShow(), 7);
  EXPECT_EQ(roadsOf(std::string(42, 'A')).road[Roads::Bead].columnsToShow(), 8);
  // Ties take beads like wins do: 84 in rows of 7 fill 12 columns, plus one free.
  EXPECT_EQ(roadsOf(std::string(84, 't'), 7).road[Roads::Bead].columnsToShow(), 13);
  EXPECT_EQ(roadsOf("ABt").road[Roads::Bead].placeFor(0), 3);
}

}  // namespace
