#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace table {

// One round of a shoe, as the servers pack it into a byte.
struct RoadEntry {
  static constexpr int kTie = 2;  // 0 and 1 are the two sides; 3 is no result
  int result = 0, number = 0;
  bool banker = false, player = false;  // the two flags: pairs, or a suited tie

  static RoadEntry of(int8_t byte);
  int8_t packed() const { return int8_t(result << 6 | number << 2 | int(player) << 1 | int(banker)); }
};

struct RoadCell {
  int value = -1;  // a result; in a derived road kBreaks or kRepeats. -1: no mark
  int number = 0;  // of a bead; in the big road its ties
  bool banker = false, player = false;
  bool isUsed() const { return value >= 0 || number > 0; }
};

// Cells that are numbered down each column. Equal values run down, and to the right where they can't; another value
// begins a new column.
class Road {
 public:
  explicit Road(int rows = 6) : m_rows(rows) {}
  RoadCell& add(int value);
  RoadCell& append();             // in the next cell whatever it holds, as beads are
  int placeFor(int value) const;  // where add() would put it
  RoadCell& latest();             // which carries the ties; before the first mark, the cell that it will take

  const std::vector<RoadCell>& cells() const { return m_cells; }
  int rows() const { return m_rows; }
  int columnsToShow() const { return m_columns; }  // with room for what comes next

 private:
  bool isUsed(int cell) const { return size_t(cell) < m_cells.size() && m_cells[size_t(cell)].isUsed(); }
  RoadCell& at(int cell);

  std::vector<RoadCell> m_cells;
  int m_rows, m_columns = 0, m_last = -1;
  int m_iNextSameHisCount = 0, m_iNextHead = 0, m_iPreHisCount = 0;
};

// The five scoreboards of a shoe, drawn anew from its whole history.
struct Roads {
  enum Kind : uint8_t { BigEye, Small, Cockroach, Big, Bead };
  static constexpr int kBreaks = 0, kRepeats = 1;  // the pattern that a derived road looks at
  struct Column {
    int result, length;
  };

  explicit Roads(const std::vector<int8_t>& history = {}, int beadRows = 6);
  std::optional<int> nextMark(Kind derived, int side) const;  // what a win of that side would add; none: too early

  std::array<Road, 5> road;
  std::vector<Column> m_vecPBrecord;  // the big road's runs
  std::array<int, 3> wins{};          // by result
  int bankerFlags = 0, playerFlags = 0, rounds = 0, sinceTie = 0;

 private:
  void addWin(int side);
};

}  // namespace table
