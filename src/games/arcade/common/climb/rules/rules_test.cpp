/*
 * Tests the rules of a race without any scene: which bets win, what they pay, which draws are
 * refused, how a path is replayed, and what the fake server deals. The path test also reads the
 * motion tables that two game folders ship, so a change to those files can fail it. The expected
 * values are written out by hand or follow from the order of the places.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/assets/asset.h"
#include "engine/engine.h"
#include "games/arcade/common/climb/rules/fake_server.h"
#include "games/arcade/common/climb/rules/motion_table.h"

namespace climb {
namespace {

TEST(ClimbDraw, EveryPairOfWinnersAndFreeMonkeysWins) {
  struct Case {
    Numbers rank, free;
    std::string wins;
  };
  // Two winners make one pair, a free monkey makes three, and two free ones make all six pairs of
  // four. In the last case the leading 0 ends the list, so monkey 5 is not free.
  for (const Case& c : std::vector<Case>{{{5, 2}, {}, "2-5 "},
                                         {{4, 1}, {6}, "1-4 1-6 4-6 "},
                                         {{1, 4}, {5, 2}, "1-2 1-4 1-5 2-4 2-5 4-5 "},
                                         {{6, 3}, {0, 5}, "3-6 "}}) {
    const Draw draw{c.rank, {}, {}, {}, 0, c.free, BET_ID_BACCARAT_TIE};
    std::string wins;
    for (int id = 0; id < kPairs; ++id) wins += draw.wins(id) ? pairText(id) + " " : "";
    EXPECT_EQ(wins, c.wins);
    EXPECT_TRUE(draw.wins(idOf(draw.first(), draw.second())));
  }
}

TEST(ClimbDraw, TheBonusMultipliesPairsAndNoSideBet) {
  const Numbers odds(kBets, 20);
  const Draw draw{{2, 1}, {}, {}, {}, 3, {}, BET_ID_BACCARAT_TIE};
  // 100 * 20 * 3 for the pair; the tie below pays 9 * 100 from its fixed odds and ignores the
  // bonus.
  EXPECT_EQ(draw.pays(BET_ID_MAIN_1_2, 100, odds), 6000);
  EXPECT_EQ(draw.pays(BET_ID_BACCARAT_TIE, 100, odds), 900);
  EXPECT_EQ(draw.pays(BET_ID_BACCARAT_BANK, 100, odds), 0);
}

TEST(ClimbDraw, MonkeysThatDoNotRunAreRefused) {
  // In turn: one winner only, the same monkey twice, a winner 7, an eagle's victim 9, and a free
  // monkey 8.
  for (const Draw& draw : std::vector<Draw>{{{1}, {}, {}, {}, 0, {}, 15},
                                            {{3, 3}, {}, {}, {}, 0, {}, 15},
                                            {{1, 7}, {}, {}, {}, 0, {}, 15},
                                            {{1, 2}, {}, {}, {9}, 0, {}, 15},
                                            {{1, 2}, {}, {}, {}, 0, {3, 8}, 15}})
    EXPECT_THROW(draw.check(), Error) << draw.drawToString();
}

TEST(ClimbTables, APathIsPlayedTickByTickAndAnEventHoldsIt) {
  Paths paths;
  paths.fill(pathIn(Json::parse(R"({"number7": [[2.5, 3], [1, 0], [4, 2]]})"), 7));
  TableReader lanes(paths);
  lanes.GameBegin();
  std::vector<float> heights;
  for (int tick = 0; tick < 7; ++tick) {
    lanes.m_bIsHaveEventNow = tick == 2;
    lanes.Y_dis_UPdate();
    heights.push_back(lanes.m_fCurrentY[0]);
  }
  // The third tick is held by the event and repeats 5. A segment of 0 ticks still moves once, from
  // 7.5 to 8.5, and the last segment moves once although it names 2 ticks.
  EXPECT_EQ(heights, (std::vector<float>{2.5f, 5, 5, 7.5f, 8.5f, 12.5f, 12.5f}));
}

// Whichever paths meet in a race, they then arrive in the order of their places.
TEST(ClimbTables, AllPathsToAPlaceArriveBeforeAllToTheNext) {
  for (const char* game : {"drizzet", "drizzet_single"}) {
    // By place, pooled over all four tables, because a race may combine paths from different ones.
    std::array<std::vector<int>, 3> ticks;
    for (int number = 0; number < kTables; ++number) {
      const Json table = Json::parse(Bundle::folder(game)->read(text::format("motion_{0}.json", {number})));
      for (int place = 0; place < 3; ++place)
        for (int32_t id = pathsOf(place).first; id <= pathsOf(place).last; ++id) {
          Paths paths;
          paths[0] = pathIn(table, id);
          TableReader lanes(paths);
          lanes.GameBegin();
          int tick = 0;
          for (; lanes.m_fCurrentY[0] < kArriveHeight; ++tick) {
            // Stops a path that never gets to the arrival height from looping forever.
            ASSERT_LT(tick, 2000) << id;
            lanes.Y_dis_UPdate();
          }
          ticks[size_t(place)].push_back(tick);
        }
    }
    // The slowest winner is at least three ticks ahead of the fastest second, and below, the
    // slowest second at least five ahead of the fastest of the rest.
    EXPECT_LT(std::ranges::max(ticks[0]) + 2, std::ranges::min(ticks[1]));
    EXPECT_LT(std::ranges::max(ticks[1]) + 4, std::ranges::min(ticks[2]));
  }
}

TEST(ClimbFakeServer, ATesterGetsTheRaceThatWasAskedFor) {
  fakeServer server;
  server.m_bShowEagle = true;
  for (int round = 0; round < 20; ++round) {
    const Draw draw = server.fakeGameResultData();
    EXPECT_TRUE(isMonkey(draw.eagle()) && !std::ranges::count(draw.winners(), draw.eagle()) && !draw.hasZanqui());
  }
  server.m_bShowBonus = server.m_bShowFreeBoth = true;
  server.m_vecWinnersOfBothFree = {2, 4};
  for (int round = 0; round < 20; ++round) {
    const Draw draw = server.fakeGameResultData();
    const Numbers winners = draw.winners();
    EXPECT_EQ(idOf(draw.first(), draw.second()), BET_ID_MAIN_2_4);
    // winners() is sorted, so a monkey that was drawn twice would stand next to itself.
    EXPECT_TRUE(winners.size() == 4 && std::ranges::adjacent_find(winners) == winners.end());
    // The eagle is still asked for from the first loop, but gives way to the bonus and the free
    // monkeys.
    EXPECT_TRUE(draw.m_iBonusOdds >= 3 && draw.m_iBonusOdds <= 5 && draw.eagle() == Draw::kNoEagle);
  }
  // The bonus and free flags are still set here, so this one has to override them.
  server.m_bNoWin = true;
  EXPECT_FALSE(server.fakeGameResultData().hasZanqui());
}

}  // namespace
}  // namespace climb
