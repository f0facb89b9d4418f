#include "platform_slots/offline/bubbles/chance.h"

#include <numeric>

#include "platform_slots/offline/bubbles/game.h"

namespace VyrnSlotGame {
namespace {

constexpr int kForcedReels = 5, kForcedRows = 10;

// Reels of one symbol each; those of 0 stay as they are.
LS_Grid stacked(const LS_List& symbols, LS_Grid board = LS_Grid(kForcedReels)) {
  for (size_t reel = 0; reel < symbols.size(); ++reel)
    if (symbols[reel]) board[reel].assign(kForcedRows, symbols[reel]);
  return board;
}

}  // namespace

LS_Grid LS_BubbleChance::_get_dev_spin_result(int dev_mode) const {
  switch (dev_mode) {
    case 5:
    case 9:
    case 23:
    case 25:
      return stacked({10, 10, 10, 10, 10});
    case 7:
      return stacked({10, 10, 10, 11, 11});
    case 8:
      return stacked({10, 10, 10, 10, 11});
    case 32:
      return stacked({10, 11, 10, 10, 11});
    case 55: {
      LS_Grid board = stacked({10, 11, 12, 13, 14});
      board[1][6] = board[2][6] = board[3][6] = LS_MainGameCheck::fever_symbol_id;
      return board;
    }
  }
  if (dev_mode < 1 || dev_mode > 31) return {};

  LS_Grid board = randomBoard(kForcedReels, kForcedRows, 10, 17);
  if (dev_mode == 1 || dev_mode == 3) {
    LS_List reels(drawBetween(m_random, 3, kForcedReels));
    std::iota(reels.begin(), reels.end(), drawBetween(m_random, 0, kForcedReels - int(reels.size())));
    return marked(board, reels);
  }
  if (dev_mode == 10) {
    const int first = drawBetween(m_random, 0, 2);
    return marked(board, {first, first + 1});
  }
  if (dev_mode == 30) return marked(stacked({10}, board), {1, 2, 3});
  if (dev_mode == 31) return marked(stacked({0, 10, 0, 10}, board), {0, 2, 4});
  if (dev_mode >= 17 && dev_mode <= 21) board[dev_mode - 17].assign(kForcedRows, LS_BubbleGame::m1_symbol_id);
  return board;
}

LS_Grid LS_BubbleChance::marked(LS_Grid board, const LS_List& reels) const {
  for (const int reel : reels) board[reel][drawBetween(m_random, 1, 7)] = LS_MainGameCheck::fever_symbol_id;
  return board;
}

}  // namespace VyrnSlotGame
