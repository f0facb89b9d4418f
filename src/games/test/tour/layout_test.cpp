#include "games/test/layout.h"

#include <gtest/gtest.h>

namespace {

TEST(Lobby, CanBeReadAndReached) {
  if (!std::getenv("LAYOUT")) GTEST_SKIP() << "only with LAYOUT";
  GameVisit visit({"all"}, {"all"});
  Layout(visit, "lobby").explore(600);
}

}  // namespace
