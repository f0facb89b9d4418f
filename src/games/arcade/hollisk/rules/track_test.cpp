#include "games/arcade/hollisk/rules/track.h"

#include <gtest/gtest.h>

namespace hollisk {
namespace {

TEST(HolliskTrack, KeepsTheOthersBehindTheSecond) {
  EXPECT_EQ(spaced({-850, -700, -690, -600, -660, -30}), (std::array<float, 6>{-850, -700, -650, -600, -650, -30}));
  Random random(3);
  for (int i = 0; i < 50; ++i) {
    const auto places = drawFinish(random, -21);
    EXPECT_EQ(places[0], kFinishX);
    EXPECT_GE(places[1], -790);
    for (size_t place = 2; place < places.size(); ++place) EXPECT_GE(places[place], places[1] + 50);
  }
}

TEST(HolliskTrack, FormsGroupsOfThreeAroundTheForemost) {
  EXPECT_EQ(fightGroups({4800, 4700, 4650, 4600, 4000, 3500}, 0),
            (std::array<Fighter, 6>{{{1, 0}, {1, 1}, {1, 2}, {2, 0}, {3, 0}, {4, 0}}}));
}

TEST(HolliskTrack, TellsWhoLeadsByStateThenByPlace) {
  const auto all = [](State state, std::array<Vec2, 6> pos) {
    Runners runners;
    for (size_t i = 0; i < runners.size(); ++i) runners[i] = {state, pos[i]};
    return runners;
  };
  const std::array<Vec2, 6> kPlaces{{{5, 9}, {8, 3}, {1, 4}, {7, 1}, {1, 8}, {6, 6}}};
  EXPECT_EQ(firstTwoOf(all(State::Fight, kPlaces)), (std::array{1, 3}));
  EXPECT_EQ(firstTwoOf(all(State::Turn_2, kPlaces)), (std::array{3, 1}));
  Runners runners = all(State::Stop, kPlaces);
  EXPECT_EQ(firstTwoOf(runners), (std::array{2, 4})) << "of equals the lower number";
  runners[0].state = runners[2].state = runners[4].state = State::Sprint;
  EXPECT_EQ(firstTwoOf(runners), (std::array{5, 3}));
  EXPECT_EQ(leaderOf(all(State::Sprint, kPlaces)), 2);
}

TEST(HolliskRecords, OnlyAnUsableRaceIsTaken) {
  const GameResult good{{{6, 1, 5}, {}, {}}, 1, 0};
  EXPECT_NO_THROW(good.check());
  EXPECT_EQ(good.winners().GetHorseTxt(), "1 - 6");
  EXPECT_EQ(good.SumOdds(), 5);
  EXPECT_FALSE(good.IsOddsBingo(0));
  for (const GameResult& bad :
       {GameResult{{{1, 2, 5}}}, GameResult{{{7, 2, 5}, {}, {}}}, GameResult{{{2, 2, 5}, {}, {}}},
        GameResult{{{1, 2, 5}, {}, {}}, 1, 7}, GameResult{{{1, 2, 6}, {}, {}}}})
    EXPECT_THROW(bad.check(), Error);
}

}  // namespace
}  // namespace hollisk
