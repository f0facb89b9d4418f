#pragma once

#include "engine/core/json.h"
#include "games/arcade/common/climb/rules/records.h"

namespace climb {

constexpr int32_t kTables = 4;
constexpr float kArriveHeight = 9600;

// The paths of every table that lead to a place: 0 is the winner's.
struct PathIds {
  int32_t first, last;
};
constexpr PathIds pathsOf(int place) {
  return place == 0 ? PathIds{1, 10} : place == 1 ? PathIds{11, 20} : PathIds{31, 147};
}

struct Segment {
  float step = 0;  // a tick
  int32_t ticks = 0;
};
using Path = std::vector<Segment>;
using Paths = std::array<Path, kMonkeys>;  // by monkey

// A table is a JSON object of paths: {"number17": [[2.5, 3], [1, 0]], ...}. None for one that it lacks.
Path pathIn(const eng::Json& table, int32_t pathId);

// The server's choice. A monkey for whom it names nothing that is there gets a path that leads to its place.
Paths SetTable(const Draw&, const std::vector<eng::Json>& tables);

// Replays the six paths, a hundred ticks to the second. Lanes are the monkeys' numbers less one.
class TableReader {
 public:
  explicit TableReader(Paths = {});

  void GameBegin() { m_bIsGameBegin = true; }
  void Y_dis_UPdate();
  void release(size_t lane) { m_lanes.at(lane).isReleased = true; }  // the eagle or the cloud has it now
  bool isReleased(size_t lane) const { return m_lanes.at(lane).isReleased; }
  bool isRunning() const { return m_bIsGameBegin; }

  bool m_bIsHaveEventNow = false;  // all stand still
  std::array<float, kMonkeys> m_fCurrentY{};
  std::array<int, kMonkeys> m_iMoveIndexShowOnScreen{};  // the segment of the last step

 private:
  struct Lane {
    Path path;
    size_t m_iMoveIndex = 0;  // of the next segment
    int32_t ticksLeft = 0;
    bool m_bIsArriveEnd = false, isReleased = false;
  };
  void step(size_t lane);

  std::array<Lane, kMonkeys> m_lanes;
  bool m_bIsGameBegin = false;
};

}  // namespace climb
