#include <gtest/gtest.h>

#include "engine/core/text.h"
#include "games/arcade/mobrel/rules/bets.h"
#include "games/arcade/mobrel/rules/ring_run.h"

namespace mobrel {
namespace {

TEST(MobrelRun, SlowsDownByItsStepsAndRestsOnTheLamp) {
  const RingRun::Pace pace{0.5f, 20, 5, {{0.2f, 3, false}, {0.4f, 2, true}}};
  for (const int stop : {2, 0, 27, 13}) {
    RingRun run(kLamps);
    run.play(pace, 9.4f);
    for (int i = 0; i < 100; ++i) run.update(0.02f);
    EXPECT_EQ(run.state(), RingRun::Cruise);
    run.stopOn(stop, true);
    const int laps = int(run.place()) / kLamps;
    while (run.state() != RingRun::Stop) run.update(0.02f);
    EXPECT_EQ(run.lamp(), run.onRow(stop - 5));
    EXPECT_EQ(int(run.place()) / kLamps, laps + 1);
    while (run.running()) run.update(0.02f);
    EXPECT_EQ(run.lamp(), stop);
    EXPECT_TRUE(run.beShowFrame());
  }
}

TEST(MobrelRun, ARowWithoutAWholeLapStopsAtItsNextChance) {
  RingRun run(kBonusMonkeys);
  run.play({0, 10, 3, {{0.1f, 3}}}, 5);
  run.update(0.04f);  // to 5.4
  run.stopOn(2, false);
  while (run.state() != RingRun::Stop) run.update(0.01f);
  EXPECT_FLOAT_EQ(run.place(), 6);
  while (run.running()) run.update(0.01f);
  EXPECT_FLOAT_EQ(run.place(), 9);
}

TEST(MobrelRun, SlowsDownForMoreThanALap) {
  RingRun run(kBonusMonkeys);
  run.play({0, 10, 9, std::vector(9, RingRun::Step{0.1f, 1})}, 0);
  run.update(0.01f);
  run.stopOn(3, false);
  while (run.state() != RingRun::Stop) run.update(0.01f);
  const float from = run.place();
  for (int i = 0; i < 55; ++i) run.update(0.01f);
  EXPECT_NEAR(run.place(), from + 5.5f, 0.01f);
  while (run.running()) run.update(0.01f);
  EXPECT_EQ(run.place(), from + 9);
  EXPECT_EQ(run.lamp(), 3);
}

TEST(MobrelBets, AreRefusedForTheirReason) {
  const Cmd_JoinedLobbyComplete table{
      .m_iRatio = 2, .m_iMaxBet = 200, .m_iMinBet = 5, .m_iMaxLineBet = 30, .m_iMaxGate = 5000, .m_iMinGate = 100};
  struct {
    int32_t bet;
    int64_t money;
    BetRefusal refusal;
  } constexpr kCases[] = {{30, 300, BetRefusal::None},        {30, 299, BetRefusal::NoCoins},
                          {45, 1000, BetRefusal::AboveMax},   {35, 1000, BetRefusal::OutOfLimits},
                          {0, 1000, BetRefusal::OutOfLimits}, {5, 10001, BetRefusal::OutOfLimits},
                          {5, 199, BetRefusal::OutOfLimits}};
  for (const auto& [bet, money, refusal] : kCases) EXPECT_EQ(refusalOf(bet, money, table), refusal) << bet << money;
  EXPECT_EQ(highestLevel(1000, table), 5);  // 30 on a field
  EXPECT_EQ(highestLevel(100, table), 1);
  EXPECT_EQ(highestLevel(49, table), -1);
  for (const auto& [wanted, level] : {std::pair{3, 3}, {4, 0}, {-1, 3}}) EXPECT_EQ(levelFor(wanted, 3), level);
  EXPECT_EQ(levelFor(2, -1), -1);
}

TEST(MobrelBets, AWinsLevelGoesByTheTotalBet) {
  using enum WinLevel;
  for (const auto& [win, level] : {std::pair{0, None},
                                   {1, Some},
                                   {119, Some},
                                   {120, Symbol},
                                   {239, Symbol},
                                   {240, YouWin},
                                   {399, YouWin},
                                   {400, BigWin},
                                   {599, BigWin},
                                   {600, MegaWin}})
    EXPECT_EQ(winLevel(win, 20), level) << win;
}

TEST(MobrelRoll, NamesTheLampsOfItsFreeRuns) {
  RollAck roll;
  for (auto& reel : roll.m_sChanceInsideSym) reel.m_cInSym = {SYMBOL_JOKER, SYMBOL_OWL};
  roll.m_sChanceOutsideSym[0] = Str_ChanceOutside::of(kLampX4);
  for (const int lamp : {9, 7, 4, 2, 20, 15}) roll.m_sChanceOutsideSym.push_back(Str_ChanceOutside::of(lamp));
  EXPECT_TRUE(roll.freeLamps(0, 0).empty());
  roll.m_sFeverData[0] = {1, 3, 7};
  roll.check(0);
  EXPECT_EQ(roll.freeLamps(0, 0), (std::vector{9, 7, 4, 2}));
  EXPECT_EQ(roll.freeLamps(0, 1), (std::vector{20, 15}));
  EXPECT_TRUE(roll.freeLamps(0, 2).empty());
  EXPECT_TRUE(roll.freeLamps(1, 0).empty());
  roll.m_sChanceOutsideSym[0] = Str_ChanceOutside::of(kLampX6);
  EXPECT_EQ(roll.freeLamps(0, 0).size(), 6);

  const auto refuses = [&roll](auto&& spoil) {
    RollAck other = roll;
    spoil(other);
    EXPECT_ANY_THROW(other.check(0));
  };
  refuses([](RollAck& r) { r.m_sChanceOutsideSym[0].m_cOutSym[7] = 29; });
  refuses([](RollAck& r) { r.m_sChanceInsideSym[2].m_cInSym = {SYMBOL_JOKER, SYMBOL_JOKER}; });
  refuses([](RollAck& r) { r.m_sChanceWinInfo.m_sWhereIsOdds.pop_back(); });
}

}  // namespace
}  // namespace mobrel
