/*
 * Checks that the odds table follows when the bar lowers the bet.
 */
#include "games/test/game_test.h"

namespace {

struct DunmossBet : GameTest {};

TEST_F(DunmossBet, ThatTheBarHasLoweredIsTheTablesToo) {
  const auto bet = [this] { return digitsOf(d.read("SlotBar/TotalPlay/Label")); };
  const auto pays = [this] { return digitsOf(d.read("Odds Table/View/Fixed/Row 1/Value")); };
  const int64_t rich = bet(), paid = pays();
  // Losing one bet of these one and a half leaves too little for another, so the bar has to lower
  // it.
  server.tell("money " + std::to_string(rich * 3 / 2));
  visit.play("lose");
  d.run(1);
  ASSERT_LT(bet(), rich);
  EXPECT_EQ(pays(), paid * bet() / rich);
}

}  // namespace
