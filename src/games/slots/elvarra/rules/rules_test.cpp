#include <gtest/gtest.h>

#include <algorithm>

#include "games/slots/elvarra/rules/records.h"
#include "games/slots/elvarra/rules/reel_face.h"

using namespace elvarra;

static slot::Face scattersOn(const std::vector<int>& reels) {
  slot::Face face(slot::kCells, Elvarra_Protocol::Fan);
  for (const int reel : reels) face[size_t(reel * slot::kRows + 1)] = Elvarra_Protocol::Scatter;
  return face;
}

TEST(Elvarra, ScattersCallWhileThreeCanStillCome) {
  struct Case {
    std::vector<int> reels;
    int called, listens;
  };
  for (const Case& c : {Case{{0, 3, 4}, 3, 4}, {{3, 4}, 0, -1}, {{0, 4}, 1, -1}, {{0, 1}, 2, 2}, {{2, 4}, 1, -1}}) {
    const slot::Face face = scattersOn(c.reels);
    EXPECT_EQ(std::ranges::count(landingsOf(face), Landing::Scatter), c.called) << testing::PrintToString(c.reels);
    EXPECT_EQ(listensFrom(face), c.listens) << testing::PrintToString(c.reels);
  }
}
