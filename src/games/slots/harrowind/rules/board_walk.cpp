/*
 * Works out a move on the board walk: it advances the lion, uses up the mark on the square and
 * turns the landing into a prize. The object keeps position, marks and multiple between moves, so
 * moves must be made in order on one object.
 */
#include "games/slots/harrowind/rules/board_walk.h"

#include <algorithm>
#include <utility>

namespace Harrowind {

using enum Define::BoardItem;

// An item for each of the 24 squares, 0 where there is none; landing on square 22 pays them all.
static const std::vector<int32_t> kAllPrizes{0, 0, 0, 2, 3, 4, 5, 0, 1, 0, 2, 3, 0, 5, 1, 0, 0, 1, 0, 4, 4, 5, 0, 0};

const std::vector<uint32_t>& BoardWalk::usualBoard() {
  static const std::vector<uint32_t> board = [] {
    std::vector<uint32_t> squares(Define::kSquares);
    squares[8] = squares[12] = BONUS2_SUPRIZE;
    squares[18] = BONUS2_QUESTION;
    return squares;
  }();
  return board;
}

CMD_BonusLionSpinAck BoardWalk::move(int steps, int32_t totalBet, const Draw& draw) {
  constexpr int kAllPrizesAt = 22, kBack = 5, kDoublesUpTo = 9, kGiftOdds = 15;
  const auto worth = [&](int32_t item) {
    return item == BONUS2_ITEM_NONE ? 0 : usualOdds().m_bonusLionOdds.at(size_t(item - 1)) * multiple * totalBet;
  };
  // A move past the end stops on the last square, 23, which brings nothing.
  position = std::min(position + steps, Define::kSquares - 1);
  CMD_BonusLionSpinAck ack{.m_moveSteps = uint8_t(steps)};
  const uint32_t square = std::exchange(board.at(size_t(position)), BONUS2_ITEM_NONE);  // its mark is used up
  if (square == BONUS2_SUPRIZE && position <= kDoublesUpTo) {
    ack.m_getItem = BONUS2_ODDS_X2;
    multiple = 2;
  } else if (square == BONUS2_SUPRIZE) {
    ack.m_getItem = BONUS2_GIVE_MONEY;
    ack.m_itemWin = kGiftOdds * totalBet;
  } else if (position == kAllPrizesAt) {
    ack.m_getItem = BONUS2_YELLOW_DISK;
    ack.m_itemList = kAllPrizes;
    for (const int32_t item : kAllPrizes) ack.m_itemWin += worth(item);
  } else if (!isOver()) {
    ack.m_beTransfer = square == BONUS2_QUESTION;
    // The question on 18 leads back to 13. The mark there is not looked at; a prize is drawn
    // instead.
    if (ack.m_beTransfer) position = std::max(position - kBack, 0);
    // The draw must stay below 1: 0 gives item 1 and 0.99 gives item 5.
    ack.m_getItem = BONUS2_TREASURE_BOX + int32_t(Define::kPrizes * draw());
    ack.m_itemWin = worth(ack.m_getItem);
  }
  ack.m_finalPosition = uint8_t(position);
  return ack;
}

}  // namespace Harrowind
