#include <gtest/gtest.h>

#include "games/slots/aubrith/rules/ring.h"

using namespace aubrith;

TEST(Aubrith, TheRingHasALampForEachOutcome) {
  EXPECT_EQ(lampsOf(FeverProtocol::BONUS_SYMBOL_NEXT), (std::vector{0, 14}));
  EXPECT_EQ(lampsOf(FeverProtocol::BONUS_SYMBOL_EXIT), (std::vector{5, 9, 19, 23}));
  const size_t counts[] = {4, 7, 6, 4, 3, 2, 2};
  for (int32_t symbol = 0; symbol < 7; ++symbol) EXPECT_EQ(lampsOf(symbol).size(), counts[symbol]) << symbol;
}
