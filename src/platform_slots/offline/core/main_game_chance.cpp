/*
 * Fills the board of a spin, either from reel strips or cell by cell from weights. Both forms of
 * get_spin_result first ask the virtual dev-mode hook for a forced board and draw at random only
 * when it returns an empty one. Boards are indexed by reel, then by row, and go into the block
 * that the win check reads later.
 */
#include "platform_slots/offline/core/main_game_chance.h"

namespace VyrnSlotGame {

// Uses the first strip set and no dev mode; at() throws when a game has no set.
LS_Grid LS_MainGameChance::get_init_reel(const std::vector<LS_Grid>& strip_sets, int reel_length) const {
  return _get_spin_result_from_reel(strip_sets.at(0), reel_length);
}

void LS_MainGameChance::get_spin_result(LS_MainReelInfo& block, const LS_Grid& strips, int reel_length,
                                        int dev_mode) const {
  block.reel_data = _get_dev_spin_result(dev_mode);
  if (block.reel_data.empty()) block.reel_data = _get_spin_result_from_reel(strips, reel_length);
}

void LS_MainGameChance::get_spin_result(LS_MainReelInfo& block, const std::vector<WeightTable>& tables, int reel_length,
                                        int dev_mode) const {
  block.reel_data = _get_dev_spin_result(dev_mode);
  if (block.reel_data.empty()) block.reel_data = _get_spin_result_from_weight(tables, reel_length);
}

LS_Grid LS_MainGameChance::_get_spin_result_from_reel(const LS_Grid& strips, int reel_length) const {
  LS_Grid board(strips.size(), LS_List(reel_length));
  for (size_t reel = 0; reel < strips.size(); ++reel) {
    const int length = int(strips[reel].size());
    if (length == 0) throw eng::Error("a reel strip is empty");
    const int stop = m_random.range(0, length);
    // The strip is a ring: with 10 symbols, a stop at 8 and 4 rows, the places read are 8, 9, 0
    // and 1. An empty strip had to be refused above, since the remainder would divide by zero.
    for (int row = 0; row < reel_length; ++row) board[reel][row] = strips[reel][(stop + row) % length];
  }
  return board;
}

LS_Grid LS_MainGameChance::_get_spin_result_from_weight(const std::vector<WeightTable>& tables, int reel_length) const {
  LS_Grid board;
  for (const WeightTable& table : tables) {
    LS_List weights;
    for (const auto& [symbol, weight] : table) weights.push_back(weight);
    // Each cell is a draw of its own, so a symbol can repeat within a reel whatever its neighbours
    // are. The weights keep the order of the table, which lets the drawn index pick the symbol.
    for (int& symbol : board.emplace_back(reel_length)) symbol = table[drawIndex(m_random, weights)][0];
  }
  return board;
}

// The forced boards are 5 by 5 whatever the game's size, filled with symbol 10. Mode 1 sets three
// fever symbols across the middle row, mode 2 sets wilds on the second and third reels, and mode 9
// leaves the filler alone.
LS_Grid LS_MainGameChance::_get_dev_spin_result(int dev_mode) const {
  if (dev_mode != 1 && dev_mode != 2 && dev_mode != 9) return {};
  LS_Grid board(5, LS_List(5, 10));
  if (dev_mode == 1) board[0][2] = board[1][2] = board[2][2] = 2;
  if (dev_mode == 2) board[1][2] = board[2][2] = 1;
  return board;
}

LS_Grid LS_MainGameChance::randomBoard(int reels, int rows, int least_symbol, int most_symbol) const {
  LS_Grid board(reels, LS_List(rows));
  for (LS_List& reel : board)
    for (int& symbol : reel) symbol = drawBetween(m_random, least_symbol, most_symbol);
  return board;
}

}  // namespace VyrnSlotGame
