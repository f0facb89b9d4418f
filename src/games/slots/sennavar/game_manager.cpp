/*
 * Reads the reply's pairs as cells and bubbles, finds the seen cells under a bubble and gives each
 * cell its place round the reels' middle.
 */
#include "games/slots/sennavar/game_manager.h"

#include "games/slots/sennavar/bet_data.h"
#include "games/slots/sennavar/bubble_features.h"
#include "games/slots/sennavar/bubble_system.h"
#include "games/slots/sennavar/reels.h"
#include "platform_slots/host/main_game_host.h"
#include "platform_slots/host/special_game_agent.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_GameManager)

namespace QEB_GAME_EX {

std::vector<G121_Cell> G121_Cell::listOf(const Json& pairs) {
  std::vector<G121_Cell> cells;
  for (const Strip& pair : rowsOf(pairs)) cells.push_back({pair.at(0), pair.at(1)});
  return cells;
}

std::vector<G121_BubbleData> G121_BubbleData::listOf(const Json& smallPairs, const Json& bigPairs) {
  // Small ones come first, and a pair outside the five by ten cells is left out.
  std::vector<G121_BubbleData> all;
  for (const Sort sort : {Small, Big})
    for (const G121_Cell cell : G121_Cell::listOf(sort == Small ? smallPairs : bigPairs))
      if (cell.isOnReels()) all.push_back({cell, sort});
  return all;
}

std::vector<G121_Cell> G121_BubbleData::covered() const {
  std::vector<G121_Cell> cells;
  const int side = sort == Big ? 2 : 1;
  // A big one at {4, 8} reaches reel 5 and row 9, so just {4, 8} itself is returned.
  for (int i = 0; i < side * side; ++i)
    if (const G121_Cell under{cell.reel + i % side, cell.row + i / side}; under.isSeen()) cells.push_back(under);
  return cells;
}

Vec3 G121_GameManager::anchorOf(G121_Cell cell, G121_BubbleData::Sort sort) const {
  const float shift = sort == G121_BubbleData::Big ? 0.5f : 0;
  // A big one's middle lies half a cell right and down: at {2, 4} it is (0.5, 0) cells, a small
  // one's (0, 0.5).
  return {(float(cell.reel) + shift - (G121_Cell::kReels - 1) / 2.f) * m_CellSize.x,
          ((G121_Cell::kRows - 1) / 2.f - float(cell.row) - shift) * m_CellSize.y};
}

bool G121_GameManager::isInFreeGame() const { return gameHost().GetSpecialGameAgent()->CheckSpecialGameIsExecuting(0); }

}  // namespace QEB_GAME_EX
