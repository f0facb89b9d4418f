#pragma once

#include "engine/engine.h"
#include "games/table/common/roulette_table/rules/room.h"

// A point of the ball's way, from the middle of the wheel, with the pocket of 0 straight above.
struct RL_BallPathData {
  Vec3 v3Path, v3Scale;  // it is larger while it jumps
  int sound = 0;         // of a knock; 0: none
};

// The ball's recorded ways: one round the rim, and 29 from there down into the pocket of 0. Turned by a number's angle
// they serve that number.
class RL_XmlData {
 public:
  using Path = std::vector<RL_BallPathData>;

  void loadBallPath();
  static Path loadXml(std::string_view document);  // throws for a malformed one

  const Path& circling() const { return _ballPathDataList.front(); }
  const Path& stopPath(const roulette_table::Draw&) const;
  size_t changeIndex(Vec3 stopBegins) const;  // where the ball leaves the circle: just before the nearest point

 private:
  std::vector<Path> _ballPathDataList;
};
