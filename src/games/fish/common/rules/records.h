#pragma once

#include <bit>
#include <optional>

#include "engine/core/geometry.h"
#include "games/fish/common/rules/amounts.h"
#include "net/wire/serializer.h"

// The commands between a shooter and its server, and their records in wire order. Every command of the server but
// SHOOT_ACK and FORCE_LEAVE_GAME begins with a 32-bit result; after one that is not 0 nothing follows.
namespace fish {

using Va2::Serialization::narrow;

ENUM_CLASS(ENUM_C2S_PROTOCOL, uint8_t, BD2PLUS_C2S_ROOM_LIST_REQ = 1, BD2PLUS_C2S_GAME_INFO_REQ = 2,
           BD2PLUS_C2S_SHOOT_REQ = 20, BD2PLUS_C2S_BLAST_REQ = 30, BD2PLUS_C2S_LEAVE_ROOM_REQ = 102)
ENUM_CLASS(ENUM_S2C_PROTOCOL, uint8_t, BD2PLUS_S2C_JOIN_LOBBY_COMPLETE = 0, BD2PLUS_S2C_ROOM_LIST_ACK = 1,
           BD2PLUS_S2C_GAME_INFO_ACK = 2, BD2PLUS_S2C_PLAYER_UPDATE = 10, BD2PLUS_S2C_SCRIPT_UPDATE = 11,
           BD2PLUS_S2C_BULLET_UPDATE = 12, BD2PLUS_S2C_BLAST_UPDATE = 13, BD2PLUS_S2C_SUPPLY_FISH = 14,
           BD2PLUS_S2C_SHOOT_ACK = 20, BD2PLUS_S2C_CHARGE_FAILED = 21, BD2PLUS_S2C_BLAST_ACK = 30,
           BD2PLUS_S2C_FORCE_LEAVE_GAME = 101, BD2PLUS_S2C_LEAVE_ROOM_ACK = 102)

ENUM_CLASS(MatchResult, int32_t, JOIN_ROOM_SUCCESS, ERROR_ROOM_ID, ERROR_ROOM_IS_FULL, ERROR_ALREADY_IN_ROOM,
           ERROR_HAS_NOT_EMPTY_ROOM, ERROR_CLIENT_VERSION_INVALID, ERROR_WRONG_PASSWORD, ERROR_FAILED_CREATE_ROOM)

struct OddsRange {
  int32_t min = 0, max = 0;
  bool operator==(const OddsRange&) const = default;
};

struct ThemeSetting {
  int32_t m_iRatio = 0, m_OddsIndex = 0, m_iMaxGate = 0, m_iMinGate = 0;
  std::vector<int32_t> m_vecBetTable;
  std::vector<int32_t> m_vecFishOddsTableSmallMin, m_vecFishOddsTableSmallMax;  // by fish kind
  std::vector<int32_t> m_vecFishOddsTableBigMin, m_vecFishOddsTableBigMax;
  int8_t m_cRoomMatch = 0;  // above 0: the player picks a table
  FIELDS(m_iRatio, m_OddsIndex, m_iMaxGate, m_iMinGate, m_vecBetTable, m_vecFishOddsTableSmallMin,
         m_vecFishOddsTableSmallMax, m_vecFishOddsTableBigMin, m_vecFishOddsTableBigMax, m_cRoomMatch)

  Amounts amounts() { return Amounts::of(m_iMaxGate, m_iMinGate, m_vecBetTable); }
  std::optional<OddsRange> Odds(int32_t fishKind) const;  // from the tables that are in force
};

struct RoomData {
  int32_t m_ID = 0, m_Num = 0, m_MaxNum = 0;
  FIELDS(m_ID, m_Num, m_MaxNum)
  Amounts amounts() { return {}; }
};

struct GameInfoReq {  // -1 as the room: any; as the password: the player opens the table
  int32_t roomNo = -1, roomPassword = -1;
  FIELDS(roomNo, roomPassword)
};

struct MainScriptInfo {
  std::string m_MainScriptName;
  int32_t m_MainScriptFrame = 0;  // milliseconds
  int32_t m_MainScriptSceneID = 0;
  FIELDS(narrow(m_MainScriptName), m_MainScriptFrame, m_MainScriptSceneID)

  Amounts amounts() { return {}; }
  bool Has(std::string_view word) const { return m_MainScriptName.find(word) != std::string::npos; }
  float Seconds() const { return float(m_MainScriptFrame) * 0.001f; }
};

struct PlayerInfo {
  int8_t m_PlayerID = 0;
  std::string m_UserName;
  int8_t m_GunID = 0;
  int32_t m_Bet = 0;
  int8_t m_SetLastFishID = 0;
  double m_Money = 0;
  int32_t m_Credit = 0, m_WinTotal = 0, m_RushTotalOdds = 0;
  FIELDS(m_PlayerID, narrow(m_UserName), m_GunID, m_Bet, m_SetLastFishID, m_Money, m_Credit, m_WinTotal,
         m_RushTotalOdds)
  Amounts amounts() { return Amounts::of(m_Bet, m_Credit, m_WinTotal); }
};

template <class Player, class Script = MainScriptInfo>
struct GameInfoOf {
  int32_t m_iRoomID = 0, m_iPlayerMax = 0;
  int8_t m_iPlayerID = 0;
  std::vector<Script> m_vecMainScript;
  std::vector<Player> m_vecPlayerInfo;
  std::vector<int16_t> m_vecDeathFishSID;
  int32_t m_iGamePassword = 0;
  FIELDS(m_iRoomID, m_iPlayerMax, m_iPlayerID, m_vecMainScript, m_vecPlayerInfo, m_vecDeathFishSID, m_iGamePassword)

  Amounts amounts() { return Amounts::of(m_vecPlayerInfo); }
  int32_t ownBet() const {  // 0: not told
    for (const Player& player : m_vecPlayerInfo)
      if (player.m_PlayerID == m_iPlayerID) return player.m_Bet;
    return 0;
  }
  template <class Other>  // for a game whose players' records are longer
  GameInfoOf<Other> With(std::vector<Other> players) const {
    return {m_iRoomID,          m_iPlayerMax,      m_iPlayerID,    m_vecMainScript,
            std::move(players), m_vecDeathFishSID, m_iGamePassword};
  }
};
using GameInfo = GameInfoOf<PlayerInfo>;

struct ShootReq {
  int32_t m_BulletCode = 0, m_Bet = 0;
  int16_t m_tapX = 0, m_tapY = 0, m_FishSID = 0;  // fish -1: a free shot
  FIELDS(m_BulletCode, m_Bet, m_tapX, m_tapY, m_FishSID)
};
struct BulletInfo : ShootReq {  // another player's
  Amounts amounts() { return Amounts::of(m_Bet); }
};

// Two words that a hit's request carries and that the server hands back unread. What they mean is the game's business.
struct HitData {
  enum Form { Heading, Whole };  // two floats, or two whole numbers
  int32_t m_BulletX = 0, m_BulletY = 0;
  FIELDS(m_BulletX, m_BulletY)

  static HitData Of(eng::Vec2 heading) {
    return {std::bit_cast<int32_t>(heading.x), std::bit_cast<int32_t>(heading.y)};
  }
  eng::Vec2 heading() const { return {std::bit_cast<float>(m_BulletX), std::bit_cast<float>(m_BulletY)}; }
};

struct BlastReq {
  int32_t m_BulletCode = 0;
  std::vector<int16_t> m_vecFishSID;
  HitData m_Hit{};
  FIELDS(m_BulletCode, m_vecFishSID, m_Hit)
};

struct DieResult {
  int16_t m_FishNowOdds = 0, m_FishSID = 0;
  FIELDS(m_FishNowOdds, m_FishSID)
};

struct BlastResultInfo {
  int32_t m_BulletCode = 0, m_Bet = 0;
  int8_t m_PlayerState = 0;  // the cannon type of the bonus that begins, or goes on
  int32_t m_RushTime = 0;    // these two mean what that bonus says
  int16_t m_RushOdds = 0;
  std::vector<DieResult> m_DieResultList;
  HitData m_Hit{};
  FIELDS(m_BulletCode, m_Bet, m_PlayerState, m_RushTime, m_RushOdds, m_DieResultList, m_Hit)

  Amounts amounts() { return Amounts::of(m_Bet); }
  int32_t Odds() const;  // of all its dead
  int32_t Win() const { return m_Bet * Odds(); }
};

struct ChargeFailed {
  int32_t reason = 0, refund = 0, unused = 0, bulletCode = 0;
  FIELDS(reason, refund, unused, bulletCode)
};

template <class Kind>
struct SupplyFishInfoOf {
  int8_t m_MoveType = 0, m_PathType = 0, m_PathSpeed = 0;
  Kind m_FishID = 0;  // the marked kinds begin at 128
  int16_t m_FishSID = 0;
  int32_t m_StartTime = 0;  // milliseconds
  int8_t m_FishCount = 0, m_FishInterval = 0;
  int16_t m_StartX = 0, m_StartY = 0, m_StartDirX = 0, m_StartDirY = 0;
  FIELDS(m_MoveType, m_PathType, m_PathSpeed, m_FishID, m_FishSID, m_StartTime, m_FishCount, m_FishInterval, m_StartX,
         m_StartY, m_StartDirX, m_StartDirY)

  Amounts amounts() { return {}; }
  template <class Other>  // for a game whose kinds are wider
  SupplyFishInfoOf<Other> As() const {
    return {m_MoveType,  m_PathType,     m_PathSpeed, Other(m_FishID), m_FishSID,   m_StartTime,
            m_FishCount, m_FishInterval, m_StartX,    m_StartY,        m_StartDirX, m_StartDirY};
  }
};
using SupplyFishInfo = SupplyFishInfoOf<uint8_t>;

// For the log.
std::string ToString(const ThemeSetting&);
std::string ToString(const RoomData&);
std::string ToString(const MainScriptInfo&);
std::string ToString(const PlayerInfo&);
std::string ToString(const GameInfo&);
std::string ToString(const ShootReq&);
std::string ToString(const BulletInfo&);
std::string ToString(const BlastReq&, HitData::Form = HitData::Heading);
std::string ToString(const DieResult&);
std::string ToString(const BlastResultInfo&, HitData::Form = HitData::Heading);
std::string ToString(const SupplyFishInfo&);
template <class T>
std::string ToString(const std::vector<T>& records) {
  std::string all;
  for (const T& record : records) all += ToString(record);
  return all;
}

}  // namespace fish
