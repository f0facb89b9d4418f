#include "games/slots/common/trucks/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/common/rules/rows_from_top.h"

namespace trucks {

std::vector<uint8_t> LocalResult() {
  std::vector<uint8_t> cells;
  for (int cell = 0; cell < slot::kCells; ++cell)
    cells.push_back(uint8_t(eng::Random::global().range(0, cell < 3 || cell > 11 ? Scatter : Scatter + 1)));
  return cells;
}

SpinWins localWins(const std::vector<uint8_t>& face, const Game& game) {
  constexpr uint32_t kWin = 500;
  SpinWins wins{std::vector<LineInfo>(2 * kLines), {0, 0}, 0};
  for (size_t line = 0; line < kLines; ++line) {
    LineSymbols symbols;
    std::vector<uint8_t> cells;
    for (int reel = 0; reel < slot::kReels; ++reel) {
      cells.push_back(slot::from_top::cellOf(reel * slot::kRows + game.lines[line][reel] - '0'));
      symbols[size_t(reel)] = face.at(cells.back());
    }
    const Ends ends = runsOf(symbols, game.leastRun);
    const auto enter = [&](size_t entry, int from, int end) {
      if (from == end) return;
      wins.m_vecLineInfo[entry] = {{cells.begin() + from, cells.begin() + end},
                                   symbols[entry < kLines ? 0 : slot::kReels - 1],
                                   1,
                                   uint8_t(end - from),
                                   kWin};
      wins.m_uiWin += kWin;
    };
    enter(line, 0, ends.left);
    enter(kLines + line, slot::kReels - ends.right, slot::kReels);
  }
  return wins;
}

}  // namespace trucks
