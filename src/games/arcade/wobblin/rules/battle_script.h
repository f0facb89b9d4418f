#pragma once

#include "games/arcade/wobblin/rules/draw.h"

// A fight, written around the outcome that the server has drawn.
namespace wobblin {

// One side's attacks in a row. The last turn is the winner's, and only its last attack brings the other side down.
struct BattleTurn {
  bool isHeros = false;
  std::vector<int> attacks;  // places in that side's list
};

// The lists say how much each attack takes of the other side's hit points.
std::vector<BattleTurn> writeBattle(const Numbers& hero, const Numbers& enemy, bool heroWins, const Roll&);

}  // namespace wobblin
