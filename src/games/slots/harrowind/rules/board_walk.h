#pragma once

#include "games/slots/harrowind/rules/utility.h"

namespace Harrowind {

// The server's side of the board walk: where the lion stands, and what each landing brings. Amounts grow with the bet,
// and with the doubled odds once those are won.
struct BoardWalk {
  std::vector<uint32_t> board = std::vector<uint32_t>(Define::kSquares);  // questions and surprises; else 0
  int32_t position = 0, multiple = 1;

  bool isOver() const { return position == Define::kSquares - 1; }
  CMD_BonusLionSpinAck move(int steps, int32_t totalBet, const Draw&);  // all but the total

  static const std::vector<uint32_t>& usualBoard();
};

}  // namespace Harrowind
