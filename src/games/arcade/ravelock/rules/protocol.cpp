/*
 * Checks and reshapes what the server sends before the table uses it. Limits by kind become limits
 * by bet id, drawings are tested before their numbers serve as indices, and a frame count becomes
 * a place on a food's loop.
 */
#include "games/arcade/ravelock/rules/protocol.h"

#include <algorithm>

#include "engine/engine.h"

namespace ravelock {

void ThemeInfo::AdjustVecMinMaxBet() {
  constexpr size_t kKinds = 3;
  // Both lists are tested before either is changed, so a throw leaves them as they came. Call it
  // once for each pair received: a second call would take the first three of the thirteen for the
  // three kinds.
  if (mVecMinBet.size() < kKinds || mVecMaxBet.size() < kKinds) throw Error("a room without limits for every bet");
  for (Numbers* limits : {&mVecMinBet, &mVecMaxBet}) {
    const Numbers ofKind = std::exchange(*limits, {});
    for (uint32_t id = 0; id < kItems; ++id)
      limits->push_back(ofKind[id < BET_ID_TYPEFISH ? 0 : id < BET_ID_SHARK_SILVER ? 1 : 2]);
  }
}

std::string ThemeInfo::GetInfoString() const {
  std::string lists[2];
  for (size_t id = 0; id < mVecMinBet.size(); ++id) {
    lists[0] += text::number(mVecMinBet[id]) + ", ";
    lists[1] += text::number(mVecMaxBet.at(id)) + ", ";
  }
  return text::format(
      "\n=====Ravel_ThemeInfo=====\nBetTime:{0}\nRatio:{1}\nMinGate:{2}\nMaxGate:{3}\nMinBet:{4}\nMaxBet:{5}\n"
      "IdleRound:{6}\nVecMinBet:{7}\nVecMaxBet:{8}\n=========================",
      {mBetTime, mRatio, mMinGate, mMaxGate, mMinBet, mMaxBet, mIdleRound, lists[0], lists[1]});
}

void GameBetting::check() const {
  if (mListFishPathNo.size() < kFoods || mOddsTable.size() != kItems || mRollCountTable.size() != kItems)
    throw Error("a round whose lists are too short");
}

void GameDrawing::check() {
  if (mResultFish >= kFoods) throw Error("there is no such food");
  // Comes before oddsOfShark(), whose table has four entries: kindOf(5) is 3, but kindOf(6) would
  // be 4.
  if (mResultShark > RESULT_SHARK_KINGPLUS) mResultShark = RESULT_SHARK_NONE;
}

uint32_t GameDrawing::oddsOfShark() const {
  const std::array<uint32_t, 4> odds{0, mOddsSilverShark, mOddsGoldenShark, mOddsKingShark};
  return odds[kindOf(mResultShark)];
}

int startPoint(int32_t frameNum, int32_t secondsGone, int food, int framesPerPoint) {
  constexpr int kFramesPerSecond = 24, kBetweenFoods = 88, kLoop = 1800;
  if (framesPerPoint == 0) return 0;
  // Frame 100, 2 seconds gone, food 7: 100 + 48 + 616 = 764, at 12 frames a point that is point
  // 63.
  return (frameNum + kFramesPerSecond * secondsGone + kBetweenFoods * food) % kLoop / framesPerPoint;
}

}  // namespace ravelock
