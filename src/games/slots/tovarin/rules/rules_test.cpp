/*
 * Pins down rules of Tovarin with tables of expected values: how symbols fall into emptied places,
 * how medals turn symbols wild and back, and how a spin's answer is laid out in bytes and its
 * lines read as wins. A changed rule shows up as a differing row.
 */
#include <gtest/gtest.h>

#include "games/slots/tovarin/rules/cascade.h"
#include "games/slots/tovarin/rules/local_server.h"

namespace tovarin {
namespace {

using enum Tovarin_Protocol::Symbol;

TEST(TovarinCascade, SymbolsFallIntoTheFreePlaces) {
  constexpr int up = kAbove;
  // All eight patterns of a reel, row 0 on top. With the middle gone, row 1 takes the symbol of
  // row 0, and row 0 is filled from above. The delays follow no single step (0.3, 0.2, 0.1 in one
  // pattern, 0.3 throughout in another), so each is written out.
  const struct {
    std::array<bool, 3> isLeft;
    std::array<Fall, 3> falls;
  } cases[] = {{{true, true, true}, {Fall{0, 0}, {1, 0}, {2, 0}}},
               {{true, true, false}, {Fall{up, 0.3f}, {0, 0.2f}, {1, 0.1f}}},
               {{true, false, true}, {Fall{up, 0.3f}, {0, 0.2f}, {2, 0}}},
               {{true, false, false}, {Fall{up, 0.3f}, {up, 0.2f}, {0, 0.1f}}},
               {{false, true, true}, {Fall{up, 0.3f}, {1, 0}, {2, 0}}},
               {{false, true, false}, {Fall{up, 0.3f}, {up, 0.3f}, {1, 0.3f}}},
               {{false, false, true}, {Fall{up, 0.3f}, {up, 0.2f}, {2, 0}}},
               {{false, false, false}, {Fall{up, 0.3f}, {up, 0.3f}, {up, 0.3f}}}};
  for (const auto& each : cases) {
    const auto falls = fallOf(each.isLeft);
    for (size_t row = 0; row < 3; ++row) {
      EXPECT_EQ(falls[row].from, each.falls[row].from) << testing::PrintToString(each.isLeft) << row;
      EXPECT_FLOAT_EQ(falls[row].delay, each.falls[row].delay) << testing::PrintToString(each.isLeft) << row;
    }
  }
}

TEST(TovarinCascade, MedalsMakeOneFriendWildAfterTheOther) {
  const struct {
    int medals;
    std::array<uint8_t, 4> symbols;
  } cases[] = {{0, {0, 1, 2, 3}}, {1, {12, 1, 2, 3}}, {3, {12, 13, 2, 3}}, {5, {12, 13, 2, 3}}, {6, {12, 13, 14, 3}}};
  // With 1, 3 and 6 medals one, two and three symbols are wild, and 5 still gives two. Symbol 3
  // stays itself, and plain has to undo each change.
  for (const auto& each : cases)
    for (uint8_t symbol = 0; symbol < 4; ++symbol) {
      EXPECT_EQ(withMedals(symbol, each.medals), each.symbols[symbol]) << each.medals;
      EXPECT_EQ(plain(each.symbols[symbol]), symbol);
    }
}

TEST(TovarinRecords, ASpinHasItsFieldsInWireOrder) {
  auto command = commandOf(10, 0, pX21_SpinAck{2, 60, {9}, {0, 1}, {{6, 60, {1, 0}}}});
  // Numbers take four bytes, lowest first. A list leads with its length in two bytes, so {9}
  // becomes 1, 0, 9, 0, 0, 0; the flags of a line take one byte each.
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 2, 0, 0, 0, 60, 0, 0, 0, 1, 0,  9, 0, 0, 0, 2, 0, 0,
                                   0, 0, 0, 1, 0, 0, 0, 1, 0,  6, 0, 0, 0, 60, 0, 0, 0, 2, 0, 1, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
  const auto wins = winsOf({{6, 60, {1, 1, 1, 0, 0}}, {0, 0, {1, 1, 1, 1, 1}}, {15, 5, {1, 1, 1, 0, 0}}});
  ASSERT_EQ(wins.size(), 1u) << "a line that wins nothing, and one that the game does not have";
  EXPECT_EQ(wins[0].m_vec_ucLinePosition, (std::vector<uint8_t>{0, 1, 7})) << "bottom, bottom, middle";
}

}  // namespace
}  // namespace tovarin
