#pragma once

#include <string>
#include <vector>

#include "games/table/stud/rules/protocol.h"
#include "net/wire/serializer.h"

// What the commands carry, in the order of the wire; those of the server come behind a result. Lists are by seat.
// Amounts are in the game's units, each worth m_iRatio credits.
namespace stud {

using Ints = std::vector<int32_t>;
using Cards = std::vector<int8_t>;

struct LobbyInfo {  // a level of stakes
  int32_t m_iLobbyNo = 0, m_iBase = 0, m_iMaxRoom = 0;
  int32_t m_iPer = 0;                        // what the house draws of a win, in tenths of a percent
  int32_t m_iLowLimit = 0, m_iMaxLimit = 0;  // of one bet or raise
  int32_t m_iBringMin = 0, m_iBringMax = 0;  // who may sit down holds so much, and less than the second
  int32_t m_iZezuRaruLimit = 0;              // nobody plays for more in one hand
  int32_t m_iBetUnit = 0;
  Ints m_vTimeSet;  // seconds to act, by turn
  int32_t m_iMapUpLimit = 0;
  uint8_t m_cZezuRaruRound = 0;  // from this betting round on, less two, anybody may show hand
  std::string m_sInfo;
  FIELDS(m_iLobbyNo, m_iBase, m_iMaxRoom, m_iPer, m_iLowLimit, m_iMaxLimit, m_iBringMin, m_iBringMax, m_iZezuRaruLimit,
         m_iBetUnit, m_vTimeSet, m_iMapUpLimit, m_cZezuRaruRound, narrow(m_sInfo))
};

struct ZEZURARU_JOIN_LOBBY_COMPLETE {
  int32_t m_iVersion = 0, m_iRatio = 1;
  double m_dMoney = 0;
  int32_t m_iCredit = 0;
  std::vector<LobbyInfo> m_vLobbyList;
  uint8_t m_cIsOpen = 0;
  int32_t m_iOpenStartTime1 = 0, m_iOpenEndTime1 = 0, m_iOpenStartTime2 = 0, m_iOpenEndTime2 = 0;
  uint8_t m_cEnableNoEightCard = 0;  // other than 0: the pack begins with the nines
  FIELDS(m_iVersion, m_iRatio, m_dMoney, m_iCredit, m_vLobbyList, m_cIsOpen, m_iOpenStartTime1, m_iOpenEndTime1,
         m_iOpenStartTime2, m_iOpenEndTime2, m_cEnableNoEightCard)
};

struct WideName {
  std::string text;
  FIELDS(wide(text))
};
struct NarrowName {
  std::string text;
  FIELDS(narrow(text))
};

struct ZEZURARU_GAME_INFO_ACK {
  int32_t m_iLobbyNo = 0;  // a place in the list of levels
  std::string m_sBroadNo;  // the hand's number, in decimal digits
  int32_t m_iRoomID = 0, m_iPeople = 0;
  int32_t m_iSortID = 0;  // the player's own seat
  Ints m_vIconNo, m_vNameNo, m_iBringCoin;
  std::vector<WideName> m_vStoreID;
  std::vector<NarrowName> m_vUserName;
  FIELDS(m_iLobbyNo, narrow(m_sBroadNo), m_iRoomID, m_iPeople, m_iSortID, m_vIconNo, m_vNameNo, m_iBringCoin,
         m_vStoreID, m_vUserName)
};

struct ZEZURARU_1ST_CARD_ACK {
  Cards m_vGet1StCard;
  int8_t m_cSelfOpe = kHidden;  // the player's hole card
  uint8_t m_cNowCall = kNobody;
  FIELDS(m_vGet1StCard, m_cSelfOpe, m_cNowCall)
};

struct ZEZURARU_NEXT_CARD {  // the second open card, and the third
  Ints m_vBet;
  Cards m_vGetCard;
  uint8_t m_cNowCall = kNobody;
  FIELDS(m_vBet, m_vGetCard, m_cNowCall)
};

struct ZEZURARU_4TH_CARD {
  Ints m_vBet;
  int8_t m_vGet4THCard = kHidden;  // the player's own
  uint8_t m_cCardType = PRIZE_NONE;
  FIELDS(m_vBet, m_vGet4THCard, m_cCardType)
};

struct ZEZURARU_ROLL_REQ {
  uint8_t m_cNowCall = kNobody;
  int32_t m_iCallBet = 0;  // what it takes to stay in
  FIELDS(m_cNowCall, m_iCallBet)
};

struct ZEZURARU_ROLL_ACK {
  uint8_t m_cPlayerAct = PLAYER_ACT_NONE;
  int32_t m_iBet = 0;
  FIELDS(m_cPlayerAct, m_iBet)
};

struct ZEZURARU_ROLL_UPDATA {
  uint8_t m_cLastCall = 0, m_cPlayerAct = PLAYER_ACT_NONE;
  int32_t m_iCallBet = 0, m_iRaiseBet = 0;  // that were added to call, and to raise
  int32_t m_iTotalBet = 0;
  uint8_t m_cNowCall = kNobody;  // kNobody: the turn's betting is over
  FIELDS(m_cLastCall, m_cPlayerAct, m_iCallBet, m_iRaiseBet, m_iTotalBet, m_cNowCall)
};

struct ZEZURARU_4TH_ROLL_UPDATA {
  Cards m_cChoseCard;
  ZEZURARU_ROLL_UPDATA update;
  FIELDS(m_cChoseCard, update)
};

struct ZEZURARU_4TH_CHOSE_CARD_UPDATA {
  Cards m_cChoseCard;            // that were turned up; kHidden: not yet
  uint8_t m_cNowCall = kNobody;  // the first to act, once all have chosen
  FIELDS(m_cChoseCard, m_cNowCall)
};

struct ZEZURARU_SETTLE {
  Ints m_vBet;
  Cards m_vSelfOpe;  // the hidden cards of those who show them
  std::vector<uint8_t> m_vWinner, m_vZezuRaru;
  Ints m_vWinLose, m_vWinValue, m_vWinPerValue;  // the second with the house's draw, which is the third
  std::vector<uint8_t> m_vCardType;              // PRIZE_NONE: no hand was shown
  int32_t m_iTotalBet = 0;
  uint8_t m_cIsShowCard = 0;
  FIELDS(m_vBet, m_vSelfOpe, m_vWinner, m_vZezuRaru, m_vWinLose, m_vWinValue, m_vWinPerValue, m_vCardType, m_iTotalBet,
         m_cIsShowCard)
};

struct ZEZURARU_SHOWCARD_ACK {
  uint8_t m_cWhichOne = 0;
  int8_t m_cCard = kHidden;
  FIELDS(m_cWhichOne, m_cCard)
};

struct ZEZURARU_RECOVER_INFO {
  uint8_t m_cNeedRecover = 0;  // 1: the server still plays a hand of the player's to its end
  int32_t m_iRoomID = 0;
  std::string m_sGameNo;
  int32_t m_iWaitTime = 0;
  std::string m_sMessage;
  FIELDS(m_cNeedRecover, m_iRoomID, narrow(m_sGameNo), m_iWaitTime, narrow(m_sMessage))
};

struct ZEZURARU_CHARGE_ACK {
  int32_t m_iFailResult = 0, m_iBet = 0, m_iCredit = 0;
  double m_dMoney = 0;
  FIELDS(m_iFailResult, m_iBet, m_iCredit, m_dMoney)
};

}  // namespace stud
