/*
 * Builds a five-by-five board for a tester's mode, either fixed or random with fever symbols put
 * on the first reels.
 */
#include "platform_slots/offline/tessily/chance.h"

#include "platform_slots/offline/core/main_game_check.h"

namespace VyrnSlotGame {

LS_Grid LS_qebTessilys_Chance::_get_dev_spin_result(int dev_mode) const {
  const auto withFeverSymbols = [this](int reels) {
    LS_Grid board = randomBoard(5, 5, 10, 20);
    // Rows 1 to 3 are the ones that the check counts, so a fever symbol in row 0 or 4 would have
    // no effect.
    for (int reel = 0; reel < reels; ++reel)
      board[reel][drawBetween(m_random, 1, 3)] = LS_MainGameCheck::fever_symbol_id;
    return board;
  };
  if (dev_mode < 1 || dev_mode > 14) return {};
  const LS_List full{19, 10, 10, 10, 19}, none(5, 19);
  switch (dev_mode) {
    case 1:
    case 12:
      return withFeverSymbols(3);
    case 13:
      return withFeverSymbols(5);
    case 4:
      return {
          {19, 19, 18, 10, 19}, {19, 17, 10, 16, 19}, {19, 10, 17, 11, 19}, {19, 12, 15, 2, 19}, {19, 15, 11, 16, 19}};
    case 6:
      return {full, full, {19, 19, 10, 2, 19}, none, none};
    // Symbol 10 fills the three counted rows of the first three reels: 3 x 3 x 3 = 27 ways.
    case 7:
      return {full, full, full, none, none};
    case 8:
      return {full, full, full, {19, 19, 10, 19, 19}, none};
    case 9:
      return {full, full, full, full, none};
    case 10:
      return {{19, 19, 2, 19, 19}, {19, 11, 2, 11, 19}, none, none, none};
    default:
      return withFeverSymbols(0);
  }
}

}  // namespace VyrnSlotGame
