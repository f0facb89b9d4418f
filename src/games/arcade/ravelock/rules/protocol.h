#pragma once

#include "net/wire/serializer.h"

// The commands of the hunt, and what they carry. Amounts are credits.
namespace ravelock {

using Numbers = std::vector<uint32_t>;

enum Protocol : uint8_t {
  RAVEL_G2U_JOIN_LOBBY_COMPLETE = 0,  // result, ThemeInfo
  RAVEL_G2U_JOIN_ROOM_ACK = 1,
  RAVEL_G2U_UPDATE_BET_STATE = 2,  // of all players: bet ids, amounts, how many have one there
  RAVEL_G2U_ROLL_ACK = 3,
  RAVEL_G2U_GAME_BETTING = 11,
  RAVEL_G2U_GAME_PREPARE_DRAWING = 12,
  RAVEL_G2U_GAME_DRAWING = 13,
  RAVEL_G2U_GAME_RESULTING = 14,
  RAVEL_U2G_JOIN_ROOM_REQ = 1,  // whether the server chooses the room, its number
  RAVEL_U2G_ROLL_REQ = 2,       // whether it is the last one, round, total, bet ids, amounts
  RAVEL_U2G_FINISH_EATING = 3   // round
};

enum BetResult : int32_t {
  BET_RESULT_SUCCESS,
  BET_RESULT_NOMONEY,
  BET_RESULT_TOTAL_BET_LIMIT,
  BET_RESULT_SINGLE_BET_LIMIT,
  BET_RESULT_NO_BET
};

constexpr int kFoods = 8, kFishes = 4, kItems = 13, kPaths = 3;

enum BetId : uint32_t {  // foods have the same numbers as results
  BET_ID_FISH_CLOWN,
  BET_ID_FISH_ANGEL,
  BET_ID_FISH_LION,
  BET_ID_FISH_MONK,
  BET_ID_SHELL_CRAB,
  BET_ID_SHELL_LOBSTER,
  BET_ID_SHELL_AMMONITE,
  BET_ID_SHELL_TURTLE,
  BET_ID_TYPEFISH,
  BET_ID_TYPESHELL,
  BET_ID_SHARK_SILVER,
  BET_ID_SHARK_GOLDEN,
  BET_ID_SHARK_KING
};

enum ResultShark : uint32_t {  // the last two bring the silver one along
  RESULT_SHARK_NONE,
  RESULT_SHARK_SILVER,
  RESULT_SHARK_GOLDEN,
  RESULT_SHARK_KING,
  RESULT_SHARK_GOLDENPLUS,
  RESULT_SHARK_KINGPLUS
};

constexpr uint32_t groupOf(uint32_t food) { return food < kFishes ? BET_ID_TYPEFISH : BET_ID_TYPESHELL; }
constexpr bool isPlus(uint32_t shark) { return shark >= RESULT_SHARK_GOLDENPLUS; }
constexpr uint32_t kindOf(uint32_t shark) { return isPlus(shark) ? shark - 2 : shark; }  // 1 silver, 2 golden, 3 king
constexpr uint32_t itemOf(uint32_t shark) { return BET_ID_SHARK_SILVER + kindOf(shark) - 1; }  // not for none

struct ThemeInfo {
  uint32_t mBetTime = 0, mRatio = 1;
  int32_t mMinGate = 0, mMaxGate = 0, mMinBet = 0, mMaxBet = 0, mIdleRound = 0;
  Numbers mVecMinBet, mVecMaxBet;  // of foods, groups and sharks; after the join of each bet id

  void AdjustVecMinMaxBet();  // throws unless there is one for each kind
  std::string GetInfoString() const;
  FIELDS(mBetTime, mRatio, mMinGate, mMaxGate, mMinBet, mMaxBet, mIdleRound, mVecMinBet, mVecMaxBet)
};

struct Round {  // of the past
  int32_t food = 0, shark = 0;
};

struct JoinRoomAck {
  std::vector<int32_t> mHsTableFish, mHsTableShark;  // the newest first
  int32_t mPrevFish = -1, mPrevShark = -1;
  Numbers mOddsTable, mRollCountTable;
  FIELDS(mHsTableFish, mHsTableShark, mPrevFish, mPrevShark, mOddsTable, mRollCountTable)
};

struct RollAck {
  int32_t mTotalBet = 0;
  Numbers mListBetID, mListBetAmount;
  int32_t mResult = 0, mIsFinal = 0;
  FIELDS(mTotalBet, mListBetID, mListBetAmount, mResult, mIsFinal)
};

struct GameBetting {
  uint32_t mRoundNo = 0, mBackGroundPicNo = 0;
  int32_t mFrameNum = 0;
  Numbers mListFishPathNo, mOddsTable, mRollCountTable;

  void check() const;
  FIELDS(mRoundNo, mBackGroundPicNo, mFrameNum, mListFishPathNo, mOddsTable, mRollCountTable)
};

struct GameDrawing {
  uint32_t mResultFish = 0, mResultShark = 0, mOddsKingShark = 0, mOddsGoldenShark = 0, mOddsSilverShark = 0;
  int32_t mFrameNum = 0;

  void check();  // an unknown shark is none
  uint32_t oddsOfShark() const;
  FIELDS(mResultFish, mResultShark, mOddsKingShark, mOddsGoldenShark, mOddsSilverShark, mFrameNum)
};

struct BetState {
  Numbers mCommonListBetID, mCommonListBetAmount, mCommonListBetPlayerNum;
  FIELDS(mCommonListBetID, mCommonListBetAmount, mCommonListBetPlayerNum)
};

struct GameResult {
  uint32_t mTotalWin = 0;
  std::vector<std::string> mListRankName;
  Numbers mListRankWin;
  BetState mBets;
  FIELDS(mTotalWin, wide(mListRankName), mListRankWin, mBets)
};

// Where a food is when the round comes on show: the server moves them by 24 frames a second, each 88 behind the one
// before it.
int startPoint(int32_t frameNum, int32_t secondsGone, int food, int framesPerPoint);

}  // namespace ravelock
