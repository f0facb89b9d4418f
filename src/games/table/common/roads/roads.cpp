/*
 * Rebuilds the five scoreboards by replaying a shoe round by round. Each round gets a bead; a win
 * also extends the big road and its list of runs, from which the derived roads take their marks,
 * while a tie only raises the count on the latest win. Places are worked out from two cursors, one
 * for a repeated value and one for the head of the next column.
 */
#include "games/table/common/roads/roads.h"

#include <algorithm>

namespace table {

RoadEntry RoadEntry::of(int8_t byte) {
  // Shifting a negative int8_t would carry its sign along and give a negative result.
  const auto b = uint8_t(byte);
  return {b >> 6, (b >> 2) & 15, (b & 1) != 0, (b & 2) != 0};
}

RoadCell& Road::at(int cell) {
  // Growing may move the cells, so a reference from here holds only until the next growth.
  if (size_t(cell) >= m_cells.size()) m_cells.resize(size_t(cell) + 1);
  return m_cells[size_t(cell)];
}

RoadCell& Road::latest() { return at(m_iPreHisCount); }

int Road::placeFor(int value) const { return value == m_last ? m_iNextSameHisCount : m_iNextHead; }

RoadCell& Road::add(int value) {
  const int cell = m_iPreHisCount = placeFor(value);
  // Only the value is written: ties counted in cell 0 before the first win stay there.
  at(cell).value = m_last = value;
  // At the bottom, or above a cell taken by an earlier run, the run goes right. With six rows,
  // eight equal values fill 0 to 5, then 11 and 17.
  const bool turns = (cell + 1) % m_rows == 0 || isUsed(cell + 1);
  m_iNextSameHisCount = cell + (turns ? m_rows : 1);
  if (isUsed(m_iNextHead)) m_iNextHead += m_rows;
  // The larger count is kept, because a new column may begin left of an earlier run's tail.
  m_columns = std::max(m_columns, m_iNextSameHisCount / m_rows + 2);
  return at(cell);
}

RoadCell& Road::append() {
  // Both cursors move together, so placeFor() gives the next bead whatever the value.
  m_iNextSameHisCount = ++m_iNextHead;
  m_columns = m_iNextHead / m_rows + 1;
  return at(m_iNextHead - 1);
}

Roads::Roads(const std::vector<int8_t>& history, int beadRows) : rounds(int(history.size())) {
  road[Bead] = Road(beadRows);
  for (const int8_t byte : history) {
    const RoadEntry entry = RoadEntry::of(byte);
    RoadCell& bead = road[Bead].append();
    // Without a result the bead stays empty but keeps its place, and the round still counts in
    // rounds.
    if (entry.result > RoadEntry::kTie) continue;
    bead = {entry.result, entry.number, entry.banker, entry.player};
    ++wins[size_t(entry.result)];
    bankerFlags += entry.banker;
    playerFlags += entry.player;
    sinceTie = entry.result == RoadEntry::kTie ? 0 : sinceTie + 1;

    if (entry.result == RoadEntry::kTie)
      ++road[Big].latest().number;
    else
      addWin(entry.result);
    // Comes after addWin(), so a win's flags land on its own cell; a tie's join those of the win
    // before it.
    road[Big].latest().banker |= entry.banker;
    road[Big].latest().player |= entry.player;
  }
}

void Roads::addWin(int side) {
  // The derived marks come first, as nextMark() must see the runs without this win.
  for (const Kind kind : {BigEye, Small, Cockroach})
    if (const auto mark = nextMark(kind, side)) road[kind].add(*mark);
  road[Big].add(side);
  if (m_vecPBrecord.empty() || m_vecPBrecord.back().result != side) m_vecPBrecord.push_back({side, 0});
  ++m_vecPBrecord.back().length;
}

// The last column is compared with the one that stands one, two or three before it. While they are equally long a
// longer run breaks the pattern, and a new column repeats it; otherwise it is the other way round.
std::optional<int> Roads::nextMark(Kind derived, int side) const {
  // BigEye needs 2 runs, Small 3, Cockroach 4. After AABB, BigEye compares 2 with 2: another B
  // breaks, an A repeats. After AAABB it is 3 against 2, and another B repeats.
  const size_t back = size_t(derived) + 2;
  if (m_vecPBrecord.size() < back) return {};
  const Column& last = m_vecPBrecord.back();
  const bool areEqual = m_vecPBrecord[m_vecPBrecord.size() - back].length == last.length;
  return (side == last.result) == areEqual ? kBreaks : kRepeats;
}

}  // namespace table
