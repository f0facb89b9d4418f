#pragma once

#include <string>
#include <vector>

#include "games/table/ludmire/rules/protocol.h"
#include "net/wire/serializer.h"

// What the commands carry, in the order of the wire. Amounts are credits, each worth mRatio of the player's money.
namespace ludmire {

using Bytes = std::vector<uint8_t>;

struct Cmd_JoinedLobbyCompleted {
  uint16_t mVersion = 0;
  uint32_t mRatio = 1;
  double mMoney = 0;
  uint32_t mCredit = 0;
  uint32_t mMinCredit = 0, mMaxCredit = 0;         // who may bet holds so much
  uint32_t mBetTime = 0, mSettleTime = 0;          // ms to hold or to guess, and to choose after a win; 0: any time
  std::vector<uint32_t> mOddsTable1, mOddsTable2;  // by prize, the lowest first
  uint32_t mOddsGate = 0;                          // the bet from which the second one counts
  uint32_t mPassBonus = 0, mPoolBonus = 0;         // stakes that open the double-up's two prizes
  uint32_t mRecover = 0;
  FIELDS(mVersion, mRatio, mMoney, mCredit, mMinCredit, mMaxCredit, mBetTime, mSettleTime, mOddsTable1, mOddsTable2,
         mOddsGate, mPassBonus, mPoolBonus, mRecover)
};

struct Cmd_GameInfoReq {
  uint16_t mVersion = 1;
  FIELDS(mVersion)
};

struct Cmd_GameInfoAck {
  int16_t mStatus = 0;
  uint16_t mRoomID = 0;
  uint32_t mMinBet = 0, mMaxBet = 0;
  uint32_t mMinBetForKioskJP = 0, mMinBetForLocalJP = 0;
  uint32_t mKioskJPMin = 0, mKioskJPMax = 0, mLocalJPMin = 0, mLocalJPMax = 0;
  uint32_t mMaxDoubleBet = 0, mMaxDoubleWin = 0;  // both are already too much
  FIELDS(mStatus, mRoomID, mMinBet, mMaxBet, mMinBetForKioskJP, mMinBetForLocalJP, mKioskJPMin, mKioskJPMax,
         mLocalJPMin, mLocalJPMax, mMaxDoubleBet, mMaxDoubleWin)
};

struct Cmd_GameStartReq {
  uint32_t mBet = 0;
  FIELDS(mBet)
};

struct Cmd_GameStartAck {
  std::string mGameID;
  Bytes mCard, mHold;  // mHold: what the server would keep
  uint32_t mBet = 0, mWin = 0, mKioskJP = 0, mLocalJP = 0;
  uint8_t mCardType = CT_NONE, mWinJP = 0;
  FIELDS(narrow(mGameID), mCard, mHold, mBet, mWin, mKioskJP, mLocalJP, mCardType, mWinJP)
};

struct Cmd_GameSettleReq {
  Bytes mHold;
  FIELDS(mHold)
};

struct Cmd_GameSettleAck {
  Bytes mCard, mHold;
  uint32_t mBet = 0, mWin = 0, mKioskJP = 0, mLocalJP = 0;  // mWin: without the jackpots
  uint32_t mPassBonus = 0, mPoolBonus = 0;                  // what the double-up's prizes are worth now
  uint8_t mCardType = CT_NONE, mWinJP = 0;
  FIELDS(mCard, mHold, mBet, mWin, mKioskJP, mLocalJP, mPassBonus, mPoolBonus, mCardType, mWinJP)
};

struct Cmd_GameTakeReq {
  uint32_t mWin = 0, mBonusWin = 0;
  uint8_t mGetDupCard = 0;
  FIELDS(mWin, mBonusWin, mGetDupCard)
};

struct Cmd_GameTakeAck {
  int16_t mStatus = 0;
  uint32_t mKioskJPMin = 0, mKioskJPMax = 0, mLocalJPMin = 0, mLocalJPMax = 0;
  uint8_t mCard = 0;
  FIELDS(mStatus, mKioskJPMin, mKioskJPMax, mLocalJPMin, mLocalJPMax, mCard)
};

struct Cmd_GameDoubleReq {
  uint32_t mBetValue = 0;
  uint8_t mType = SEL_NORMAL, mBet = SMALL;
  FIELDS(mBetValue, mType, mBet)
};

struct Cmd_GameDoubleAck {
  uint8_t mCard = 0, mDouble = 0, mWinPool = 0, mWinCount = 0;
  uint32_t mWinValue = 0;  // 0: the guess was wrong
  uint32_t mPassBonus = 0, mPoolBonus = 0;
  FIELDS(mCard, mDouble, mWinPool, mWinCount, mWinValue, mPassBonus, mPoolBonus)
};

struct Cmd_GameDoubleCardAck {
  Bytes mCards;  // the newest first
  FIELDS(mCards)
};

struct Cmd_ErrorAck {
  uint32_t mResult = 0;
  FIELDS(mResult)
};

struct Cmd_CheatkeyReq {
  int32_t mCheatKey = 0;
  FIELDS(mCheatKey)
};
using Cmd_CheatkeyAck = Cmd_CheatkeyReq;  // the same key

}  // namespace ludmire
