/*
 * Turns a draw into a path for each lane and walks the lanes along them tick by tick. SetTable
 * picks the paths, TableReader takes them over, and each Y_dis_UPdate adds one step to every lane
 * still climbing.
 */
#include "games/arcade/common/climb/rules/motion_table.h"

#include <algorithm>
#include <cmath>

#include "engine/engine.h"

namespace climb {

Path pathIn(const Json& table, int32_t pathId) {
  const Json segments = table["number" + text::number(pathId)];
  Path path;
  for (int i = 0; i < segments.count(); ++i)
    path.push_back({float(segments.at(i).at(0).number()), int32_t(std::nearbyint(segments.at(i).at(1).number()))});
  return path;
}

Paths SetTable(const Draw& draw, const std::vector<Json>& tables) {
  Paths paths;
  for (size_t lane = 0; lane < paths.size(); ++lane) {
    const Numbers& rank = draw.m_vecMonkeyRank;
    // Lane 0 belongs to monkey 1. A monkey missing from the rank gets place rank.size(), which
    // fails the next check.
    const auto place = size_t(std::ranges::find(rank, int32_t(lane + 1)) - rank.begin());
    if (place < std::min({rank.size(), draw.m_vecMonkeyTable.size(), draw.m_vecMonkeyPath.size()}))
      if (const auto table = size_t(draw.m_vecMonkeyTable[place]); table < tables.size())
        paths[lane] = pathIn(tables[table], draw.m_vecMonkeyPath[place]);
    // Stands in for a draw that gave no usable path; adding the lane keeps monkeys from sharing
    // one. Needs at least one table.
    if (paths[lane].empty()) paths[lane] = pathIn(tables.at(0), pathsOf(int(place)).first + int32_t(lane));
  }
  return paths;
}

TableReader::TableReader(Paths paths) {
  for (size_t i = 0; i < paths.size(); ++i) m_lanes[i].path = std::move(paths[i]);
}

void TableReader::Y_dis_UPdate() {
  if (std::ranges::count(m_lanes, true, &Lane::m_bIsArriveEnd) > 1) m_bIsGameBegin = false;
  if (!m_bIsGameBegin || m_bIsHaveEventNow) return;
  for (size_t i = 0; i < m_lanes.size(); ++i) {
    Lane& lane = m_lanes[i];
    if (lane.m_iMoveIndex >= lane.path.size()) return;  // so a path ends with a segment that is never reached
    // Once set, the flag stays, and the lane stops where it is.
    lane.m_bIsArriveEnd |= m_fCurrentY[i] >= kArriveHeight;
    if (!lane.m_bIsArriveEnd && !lane.isReleased) step(i);
  }
}

void TableReader::step(size_t i) {
  Lane& lane = m_lanes[i];
  // A segment of 3 ticks gives 3 steps, and the 4th call loads the next. The index then already
  // points past the current segment, hence the - 1 below.
  if (--lane.ticksLeft <= 0) lane.ticksLeft = lane.path[lane.m_iMoveIndex++].ticks;
  m_iMoveIndexShowOnScreen[i] = int(lane.m_iMoveIndex) - 1;
  m_fCurrentY[i] += lane.path[lane.m_iMoveIndex - 1].step;
}

}  // namespace climb
