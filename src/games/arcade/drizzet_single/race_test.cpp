#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/arcade/common/climb/board/single_link.h"
#include "games/arcade/common/climb/race/bot_panels.h"
#include "games/arcade/common/climb/race/monkey_game_ctrl.h"

namespace {

using namespace climb;

struct Race {
  std::string name;
  Draw draw;
  double seconds;  // from the start to the second arrival
};

void PrintTo(const Race& race, std::ostream* to) { *to << race.name; }

struct DrizzetRace : testing::TestWithParam<Race> {};

TEST_P(DrizzetRace, EndsAsItWasDrawnWhateverHappensOnTheWay) {
  const Draw& draw = GetParam().draw;
  Driver d("drizzet_single");
  ASSERT_TRUE(d.until([&] { return d.canTap("Panels/Tie"); }, 2));
  d.tap("Panels/Tie"), d.tap("Panels/Bank"), d.tap("ChipBar/Row/Confirm");
  d.run(0.2);
  scene::one<SingleLink>()->draw = draw;

  MonkeyGameCtrl& race = *scene::one<MonkeyGameCtrl>();
  double started = 0, crossed = 0;
  race.started.add([&] { started = Clock::now(); });
  race.crossed.add([&] { crossed = Clock::now(); });
  const auto heightOf = [&](int32_t monkey) { return race.m_MonkeyCtrl[size_t(monkey - 1)]->height(); };
  ASSERT_TRUE(d.until([&] { return started > 0 && heightOf(draw.first()) >= kArriveHeight; }, 60));
  EXPECT_LT(heightOf(draw.second()), kArriveHeight);
  ASSERT_TRUE(d.until([&] { return d.sees("Result/Table"); }));
  EXPECT_NEAR(crossed - started, GetParam().seconds, 0.5);

  for (int32_t monkey = 1; monkey <= kMonkeys; ++monkey)
    EXPECT_EQ(heightOf(monkey) >= kArriveHeight, monkey == draw.first() || monkey == draw.second()) << monkey;
  for (int id = 0; id < kPairs; ++id)
    EXPECT_EQ(race.m_BotPanelAllHnd->panel(id).m_goPointer->activeSelf(), draw.wins(id)) << pairText(id);
  EXPECT_EQ(d.sees("Bets/Bet 16/Light"), draw.wins(BET_ID_BACCARAT_TIE));
  if (draw.m_iBonusOdds) EXPECT_EQ(d.read("Special/Bonus/Number 1"), "x" + text::number(draw.m_iBonusOdds));
  if (draw.freeMonkeys().size() == 2) d.picture("drizzet_single_finish.png");
}

const Numbers kRank{3, 1, 2, 6, 5, 4}, kPaths{10, 11, 33, 40, 41, 147}, kTableIds{3, 0, 1, 2, 3, 0};

INSTANTIATE_TEST_SUITE_P(
    , DrizzetRace,
    testing::Values(Race{"Plain", {kRank, kPaths, kTableIds, {}, 0, {}, 15}, 14.4},
                    Race{"EagleFliesPast", {kRank, kPaths, kTableIds, {0}, 0, {}, 16}, 14.4},
                    Race{"EagleStrikes", {kRank, kPaths, kTableIds, {2}, 0, {}, 17}, 14.4 + 2.85},
                    Race{"Bonus", {kRank, kPaths, kTableIds, {}, 4, {}, 15}, 14.4 + 2.5 + 6.2},
                    Race{"FreeMonkey", {kRank, kPaths, kTableIds, {}, 0, {5}, 15}, 14.4 + 2.5 + 6.2 + 9},
                    Race{"Everything", {kRank, kPaths, kTableIds, {4}, 5, {6, 2}, 16}, 14.4 + 2.5 + 13.6 + 9 + 2.85},
                    Race{"UnknownPaths", {kRank, {25, 999}, {7, 1, 1}, {}, 0, {}, 15}, 14.4}),
    [](const auto& info) { return info.param.name; });

}  // namespace
