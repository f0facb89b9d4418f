#pragma once

#include "framework/game/core/bet_results.h"
#include "net/wire/serializer.h"

// The numbers and records of the points table: five seats against a banker. A request has the number of its reply.
// Amounts are credits, times milliseconds. Awaited seats count from 1 on the wire, all others from 0.
namespace Quibb9 {

struct Q9_Protocol : bet_result::Tables {
  static constexpr int32_t kGameID = 3509;
  static constexpr const char* kGameName = "PX_Quibb9";
  static constexpr int kSeats = 5, kBanker = kSeats, kFaces = 4, kTestValues = 12;
  static constexpr int kRisk = 5;  // a stake is charged so many times: the most that it can lose

  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,
    JOIN_ROOM = 1,
    PLAYER_UPDATE = 5,  // as a request: an emote
    GAME_BETTING = 10,
    GAME_BET = 11,
    CHANGE_SEAT = 12,
    BET_UPDATE = 15,
    GAME_STOP_BETTING = 20,
    GAME_CALL = 21,
    GAME_CALL_UPDATE = 25,
    GAME_DRAWING = 30,
    CHEAT = 100
  };

  enum ActType : int32_t { None, Call, Fold };
  enum BetType : int32_t { Normal = 1, Final = 2 };
  enum RoomErrorCode : int32_t {
    JOINROOM_SUCCESS,
    JOINROOM_ERR_ROOMID,
    JOINROOM_ROOM_IS_FULL,
    JOINROOM_ALREADY_IN_ROOM,
    JOINROOM_ALL_ROOM_IS_FULL,
    JOINROOM_CLIENT_VERSION_INVALID,
    JOINROOM_ROOM_PASSWORD_ERROR,
    JOINROOM_ROOM_USED_ERROR
  };
  static const char* joinErrorId(int32_t);  // of the text; {0} is the code
};

enum PokeType : int32_t { Normal, ThreePeople, Straight, Straight_Flush, Three, God8, God9 };
inline bool isNatural(int32_t type) { return type == God8 || type == God9; }

// A card is suit * 13 + rank, from the ace: spade, heart, diamond, club.
inline constexpr uint8_t kNoCard = 255;
using Cards = std::vector<uint8_t>;

struct ThemeSetting {
  int32_t m_iMoneyRatio = 0, m_iMinGate = 0, m_iMaxGate = 0, m_iBetTime = 0, m_iIdleRound = 0;
  std::vector<int32_t> m_BetLevelList, m_OddsTableList;
  int32_t m_iWaterRate = 0;  // of 100 that are won
  FIELDS(m_iMoneyRatio, m_iMinGate, m_iMaxGate, m_iBetTime, m_iIdleRound, m_BetLevelList, m_OddsTableList, m_iWaterRate)
};

struct PlayerInfo {
  int32_t m_iSeatID = -1;
  std::string m_sName;
  int32_t m_iBet = 0;
  double m_dMoney = 0;
  int32_t m_iCredit = 0, m_iWinTotal = 0;
  uint8_t m_iFace = 0;  // 1 to 4; 0: none
  FIELDS(m_iSeatID, utf8(m_sName), m_iBet, m_dMoney, m_iCredit, m_iWinTotal, m_iFace)
};

struct Hand {
  Cards cards;
  int32_t type = Normal, points = 0, odds = 0;
  FIELDS(cards, type, points, odds)
};

struct PlayerCallInfo {
  int32_t m_iSeatID = -1;
  std::string m_sName;
  int32_t m_iAct = 0;
  Cards m_PlayerPoke;  // three; the last is none until it is drawn, and all are none while they are secret
  int32_t m_iPokeType = 0, m_iPokerPoint = 0, m_iOdds = 0;
  FIELDS(m_iSeatID, utf8(m_sName), m_iAct, m_PlayerPoke, m_iPokeType, m_iPokerPoint, m_iOdds)
};

struct PlayerDrawInfo {
  int32_t m_iSeatID = -1;
  std::string m_sName;
  int32_t m_iBet = 0, m_iWinAmt = 0, m_iWaterAmt = 0, m_iBackAmt = 0;
  int32_t m_iExtraBet = 0;  // lost beyond the stake
  int32_t totalWin() const { return m_iWinAmt - m_iBet - m_iExtraBet; }
  FIELDS(m_iSeatID, utf8(m_sName), m_iBet, m_iWinAmt, m_iWaterAmt, m_iBackAmt, m_iExtraBet)
};

}  // namespace Quibb9
