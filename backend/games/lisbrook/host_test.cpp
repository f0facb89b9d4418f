#include <gtest/gtest.h>

#include "backend/core/visitor.h"
#include "games/slots/common/shells/rules/records.h"

namespace backend::lisbrook {

TEST(LisbrookHost, AShellWhoseSettlingWasLostStaysOpenAndTheNextCanBePicked) {
  House house{1};
  Visitor player{house, games().at(0)};
  int32_t counter = 0;
  player.seat->host().deal("free");
  ASSERT_EQ(player.ask(shells::MAIN_SPIN, 1, ++counter).i32(), 0);
  ASSERT_EQ(player.ask(shells::MAIN_SETTLE, ++counter).i32(), 0);
  for (const int32_t shell : {3, 1}) {
    ASSERT_EQ(player.ask(shells::BONUS_SPIN, shell, ++counter).i32(), 0) << shell;
    player.join();
  }
  EXPECT_EQ(player.ask(shells::FREE_SPIN, ++counter).i32(), 0);
}

}  // namespace backend::lisbrook
