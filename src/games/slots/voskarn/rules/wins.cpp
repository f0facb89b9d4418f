#include "games/slots/voskarn/rules/wins.h"

#include <algorithm>

namespace voskarn {

using enum Vkrn_Protocol::SymbolID;

static int reachOf(const slot::Face& face, const pX51_LineInfo& win) {
  return std::clamp(win.m_iWinLines, 0, int(face.size()) / slot::kRows) * slot::kRows;
}

std::vector<int> cellsOf(const slot::Face& face, const pX51_LineInfo& win) {
  std::vector<int> cells;
  for (int cell = 0; cell < reachOf(face, win); ++cell) {
    const uint8_t symbol = face[size_t(cell)];
    if (symbol == win.m_cSymbolIndex || (symbol == Wild && win.m_cSymbolIndex != Scatter)) cells.push_back(cell);
  }
  return cells;
}

int scatterReels(const slot::Face& face) {
  int reels = 0;
  for (int cell = 0; cell < int(face.size()); ++cell)
    if (face[size_t(cell)] == Scatter && cell / slot::kRows == reels) ++reels;
  return reels;
}

std::vector<int> chainedScatters(const slot::Face& face) { return cellsOf(face, {Scatter, scatterReels(face)}); }

std::vector<int> moneyBags(const slot::Face& face) {
  std::vector<int> cells;
  for (int cell = 0; cell < int(face.size()); ++cell)
    if (face[size_t(cell)] == MoneyBag && (cell < slot::kRows || cell >= int(face.size()) - slot::kRows))
      cells.push_back(cell);
  return cells;
}

bool reachesWild(const slot::Face& face, const pX51_LineInfo& win) {
  return std::count(face.begin(), face.begin() + reachOf(face, win), Wild) > 0;
}

pX51_GameSetting usualOdds() {
  return {{{100, 10, 5},
           {100, 15, 5},
           {100, 15, 10},
           {100, 15, 10},
           {200, 20, 10},
           {200, 30, 15},
           {300, 35, 20},
           {300, 55, 30},
           {800, 100, 35},
           {800, 100, 35},
           {1000, 100, 50},
           {0, 0, 0},
           {50, 10, 5}}};
}

}  // namespace voskarn
