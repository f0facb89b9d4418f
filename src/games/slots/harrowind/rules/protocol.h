/*
 * Holds the command numbers, the enumerations and the line tables that the rules and records of
 * Harrowind build on. Many enumerators serve as arithmetic or as places in an odds table, so their
 * order and their first value matter as much as their names. The tables number the cells reel by
 * reel, three to a reel, from the top row down.
 */
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace Harrowind {

// Harrowind's commands. A request and its answer have the same number, and neither has a head or a counter.
struct Protocol {
  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,
    MAIN_SPIN = 1,
    MAIN_SETTLE = 2,
    FEVER_SPIN = 8,
    FEVER_SETTLE = 9,
    BONUS_XMAS_ODDS = 21,
    BONUS_XMAS_SPIN = 23,
    BONUS_XMAS_SETTLE = 24,
    BONUS_KITCHEN_SPIN = 31,
    BONUS_KITCHEN_SETTLE = 32,
    BONUS_LION_START_INFO = 41,
    BONUS_LION_SPIN = 42,
    BONUS_LION_SETTLE = 43,
    DEBUG_CHEAT = 50
  };
  static constexpr int32_t kGameID = 3205;
  static constexpr const char* kGameName = "PX_Harrowind";
};

// Harrowind's numbers and tables.
struct Define {
  // The three bonus rounds stand in the same order as their cheats, because the local server turns
  // one into the other by an offset.
  enum PrizeType : int32_t {
    PRIZE_NOWIN,
    PRIZE_WIN,
    PRIZE_FREE_GAME,
    PRIZE_FEVER_GAME,
    PRIZE_BONUS_XMAS,
    PRIZE_BONUS_LION,
    PRIZE_BONUS_KITCHEN,
    PRIZE_ALL_SAME,
    PRIZE_JP1,
    PRIZE_JP2,
    PRIZE_JP3
  };
  // Pictures run from 1 to 7, and their odds lie at symbol - 1. The value 0 is free to mean that
  // there is no symbol.
  enum Symbol : uint8_t {
    SYMBOL_LION = 1,
    SYMBOL_XMAS_TREE,
    SYMBOL_BULL,
    SYMBOL_CHICKEN,
    SYMBOL_MASK,
    SYMBOL_LOVE,
    SYMBOL_LAMP,
    SYMBOL_BONUS,
    SYMBOL_JP,  // on no reel
    SYMBOL_WILD
  };
  // Items 1 to 7 find their odds at item - 1; the exit has none.
  enum SpinTableItem : int32_t {
    BONUS1_RING = 1,
    BONUS1_PIPE,
    BONUS1_SLIVER_BRICK,
    BONUS1_HAT,
    BONUS1_MEDAL,
    BONUS1_GLOVE,
    BONUS1_SOCKS,
    BONUS1_EXIT
  };
  // Only items 1 to 5 have odds. The question and the surprise are also the marks that lie on the
  // board.
  enum BoardItem : int32_t {
    BONUS2_ITEM_NONE,
    BONUS2_TREASURE_BOX,
    BONUS2_INGOT,
    BONUS2_JADE,
    BONUS2_COIN,
    BONUS2_RED_ENVELOP,
    BONUS2_TRANS_MOVE,
    BONUS2_GIVE_MONEY,
    BONUS2_ODDS_X2,
    BONUS2_QUESTION,
    BONUS2_SUPRIZE,
    BONUS2_YELLOW_DISK
  };
  enum Food : int32_t {
    BONUS3_UNKNOWN,  // a covered dish
    BONUS3_CHIKEN,
    BONUS3_STEAK,
    BONUS3_PIZZA,
    BONUS3_CAKE,
    BONUS3_BREAD,
    BONUS3_BAD_CHIKEN
  };
  enum ChargeResult : int32_t {
    CODE_SUCCESS,
    CODE_BASE_SERVER_CHARGE_FAILED,
    CODE_MONEY_NOT_ENOUGH_BET,
    CODE_MONEY_OVER_MAX_GATE,
    CODE_MONEY_UNDER_MIN_GATE,
    CODE_MONEY_OVER_DOUBLE_MAX_GATE
  };
  // The main game is 0, so a recovery left at its defaults joins there.
  enum RecoverState : int32_t {
    RECOVER_MAIN_GAME,
    RECOVER_FREE_GAME,  // there are none
    RECOVER_FEVER_GAME,
    RECOVER_BONUS_XMAS,
    RECOVER_BONUS_LION,
    RECOVER_BONUS_KITCHEN
  };
  enum SpinTableStep : int32_t { RECOVER_BONUS1_ODDS_REQ = 1, RECOVER_BONUS1_SPIN_TIMES_REQ, RECOVER_BONUS1_SPIN_REQ };
  // The fever keys run against the order of the symbols: 7 stands for the lamp, symbol 7, and 13
  // for the lion, symbol 1.
  enum Cheat : int32_t {
    CHEAT_NO_WIN = -1,
    CHEAT_MAIN_SLOT_WIN = 0,
    CHEAT_FEVER_LAMP = 7,
    CHEAT_FEVER_LOVE,
    CHEAT_FEVER_MASK,
    CHEAT_FEVER_CHICKEN,
    CHEAT_FEVER_BULL,
    CHEAT_FEVER_XMAS,
    CHEAT_FEVER_LION,
    CHEAT_BONUS_XMAS,
    CHEAT_BONUS_LION,
    CHEAT_BONUS_KITCHEN,
    // Not for the server:
    ON_OFF_AUTO_BONUS = 65534,  // bonus games go on without Start
    SHOW_HIDE_LOG_WINDOW
  };

  // A spin costs nine line bets, though eighteen readings can win.
  static constexpr int32_t SLOT_LINES = 9, kCells = 15;
  static constexpr int32_t kGifts = 7, kPrizes = 5, kFoods = 6;  // of the spin table, the board walk and the oven
  static constexpr int32_t kSquares = 24, kDishes = 5, kLongestMove = 9;

  using Cells = std::array<uint8_t, 5>;
  // Lines 10 to 18 are the first nine, read from the right.
  static constexpr std::array<Cells, 18> LINE_DEF = [] {
    // A cell is 3 * reel + row, so {0, 4, 8, 10, 12} goes down from the top left to the bottom of
    // the middle reel and up again. The nine entries not listed start as zeros.
    std::array<Cells, 18> all{{{1, 4, 7, 10, 13},
                               {0, 3, 6, 9, 12},
                               {2, 5, 8, 11, 14},
                               {0, 4, 8, 10, 12},
                               {2, 4, 6, 10, 14},
                               {0, 3, 7, 11, 14},
                               {2, 5, 7, 9, 12},
                               {1, 5, 7, 9, 13},
                               {1, 3, 7, 11, 13}}};
    for (size_t line = 0; line < SLOT_LINES; ++line)
      for (size_t step = 0; step < 5; ++step) all[line + SLOT_LINES][step] = all[line][4 - step];
    return all;
  }();
  // Each an X over three neighbouring reels.
  static constexpr std::array<Cells, 3> FEVER_PATTERN{{{0, 2, 4, 6, 8}, {3, 5, 7, 9, 11}, {6, 8, 10, 12, 14}}};
};

}  // namespace Harrowind
