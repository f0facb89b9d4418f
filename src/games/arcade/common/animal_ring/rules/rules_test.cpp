/*
 * Checks the ring arithmetic, the rotation, the prize totals, the win bands and the wire format of
 * the records. The rotation test drives the state machine step by step without a stage, while the
 * others compare single results with values worked out by hand.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "backend/core/message.h"
#include "games/arcade/common/animal_ring/rules/ring.h"
#include "games/arcade/common/animal_ring/rules/rotation.h"

namespace animal_ring {
namespace {

TEST(AnimalRing, ARunEndsOnEveryTargetFromWhereTheLastOneEnded) {
  for (const auto& [kind, speed] : {std::pair{RatateObjControl::Forward, 6}, {RatateObjControl::Reversion, 9}}) {
    RatateObjControl run;
    run.SetInitial({{{0, float(speed), 0, -2}, {4, 0.1f, -0.4f, 0}}}, kind, speed, 4);
    // One object serves all 240 rounds, so each run starts from the angle where the last one
    // stopped. As 7 and 24 share no factor, every 24 rounds visit all 24 slots.
    for (int round = 0; round < 10 * AnimalMaxNum; ++round) {
      const float target = float(onRing(round * 7 + round / AnimalMaxNum) * kSlotAngle);
      run.SetVirtualPlay();
      // Round 0 is released before its first step and later rounds during the ramp or the hold.
      // The target 0 has no effect, since a held run doesn't reach lockOnto.
      for (int step = 0; step < round * 3; ++step) run.RunRotateObject(0);
      ASSERT_TRUE(run.isPlay()) << "it holds until it is released";
      run.SetPlay(round % 2);
      // The longest run, at speed 6 with a slow release, needs about 340 steps.
      for (int step = 0; step < 400; ++step) run.RunRotateObject(target);
      ASSERT_FALSE(run.isPlay()) << round;
      // The remainder treats 359.995 and 0 as neighbours, which a plain difference would not.
      ASSERT_NEAR(std::remainder(run.GetAllRotateAngle() - target, 360), 0, 0.01) << round;
    }
  }
}

TEST(AnimalRing, JumpersBeginAtThePointerAndAreNeverGold) {
  const Stop stop{5, 2};
  EXPECT_EQ(stop.pointAngle(), 285);
  EXPECT_EQ(stop.winner(), 21);
  Colors colors(AnimalMaxNum, COLOR_GREEN);
  colors[1] = colors[3] = colors[5] = colors[9] = COLOR_RED;  // before dish 3 stands the golden zebra
  // Dishes 5, 9 and 1 face models 2 - 5, 2 - 9 and 2 - 1, folded to 21, 17 and 1. Dish 3 faces 23,
  // which is gold and left out.
  EXPECT_EQ(stop.jumpersOfColor(colors, COLOR_RED), (std::vector{21, 17, 1}));
  EXPECT_EQ(stop.jumpersOfAnimal(ANIMAL_LION), (std::vector{0, 19, 7}));
}

TEST(AnimalRing, LevelUpsCountMoreEachTimeAndUnknownPrizesAreNotSpun) {
  std::vector<int> totals;
  for (const lucky::Spin spin : lucky::spinsOf({{1, 0}, {5, 0}, {9, 0}, {-1, 0}, {5, 0}, {3, 0}}))
    totals.push_back(spin.total);
  // Types 9 and -1 leave no spin; the two level-ups add 50 and 100, and the closing exit repeats
  // 162.
  EXPECT_EQ(totals, (std::vector{2, 52, 152, 162, 162}));
}

TEST(AnimalRing, WinBandsEndAt99And499Credits) {
  for (const auto& [tenths, band] : {std::pair{0, GameData::NoWin},
                                     {990, GameData::YouWin},
                                     {991, GameData::BigWin},
                                     {4990, GameData::BigWin},
                                     {4991, GameData::MegaWin}})
    EXPECT_EQ(GameData{.m_iTotalWin = tenths}.band(), band) << tenths;
}

TEST(AnimalRing, RecordsOnTheWire) {
  using namespace std::string_literals;
  // The s suffix keeps the zero bytes inside the literal; a plain C string would end at the first
  // one.
  const backend::Frame drawing{4,
                               "\4\5\2\3\1\x28\0\0\0\2\7"
                               "\0\0\0"
                               "\1\0"
                               "\6\7\1\3\x0c\0\0\0"
                               "\0"
                               "\0\0"s};
  const auto prize = backend::Message(drawing).read<PrizeInfo>();
  EXPECT_EQ(prize.m_resultOdds, 40);
  EXPECT_EQ(prize.history(), (HistoryItem{PRIZE_FREE_RUN, 3, 1, POKER_PRIZE_JOKER, 7, 0, 0, 0, 1}));
  EXPECT_EQ(betIndex(prize.winners().at(0).animal, prize.winners().at(0).color), 11);

  std::vector<int64_t> bets(kBets);
  bets[0] = 5, bets[14] = 7;
  EXPECT_EQ(backend::bytesOf(BetInfo::of(bets)),
            "\x0c\0\5"s + std::string(47, 0) + "\3\0"s + std::string(8, 0) + "\7\0\0\0"s);
}

}  // namespace
}  // namespace animal_ring
