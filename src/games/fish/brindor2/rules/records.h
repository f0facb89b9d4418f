#pragma once

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/rules/records.h"

// The commands between the game and its server, and their records in wire order.
namespace BD2 {

ENUM_CLASS(G2U, uint8_t, BRINDOR2_G2U_JOIN_LOBBY_COMPLETE = 0, BRINDOR2_G2U_GAME_INFO_ACK = 1,
           BRINDOR2_G2U_PLAYER_UPDATE = 10, BRINDOR2_G2U_SCRIPT_UPDATE = 11, BRINDOR2_G2U_BULLET_UPDATE = 12,
           BRINDOR2_G2U_BLAST_UPDATE = 13, BRINDOR2_G2U_SHOOT_ACK = 20, BRINDOR2_G2U_CHARGE_FAILED = 21,
           BRINDOR2_G2U_BLAST_ACK = 30)
ENUM_CLASS(U2G, uint8_t, BRINDOR2_U2G_GAME_INFO_REQ = 1, BRINDOR2_U2G_SHOOT_REQ = 20, BRINDOR2_U2G_BLAST_REQ = 30,
           BRINDOR2_U2G_CHEAT_REQ = 100)

enum EM_JOIN_ERROR : int32_t {
  PLAYER_JOINROOM_SUCCESS,
  PLAYER_JOINROOM_ERR_ROOMID,
  PLAYER_JOINROOM_ROOM_IS_FULL,
  PLAYER_JOINROOM_ALREADY_IN_ROOM,
  PLAYER_JOINROOM_ALL_ROOM_IS_FULL,
  PLAYER_JOINROOM_CLIENT_VERSION_INVALID
};
enum EM_BET_ERROR : int32_t {
  BET_RESULT_SUCCESS,
  BET_RESULT_NOMONEY,
  BET_RESULT_TOTAL_BET_LIMIT,
  BET_RESULT_GATE_LIMIT,
  BET_RESULT_NO_BET
};
constexpr int32_t BLAST_REFUSED = -2;  // it is read, and nothing happens

// Of a script update: the stage and its groups, or more groups for the one that runs.
enum ScriptUpdate : int32_t { REPLACES, APPENDS };

// Places are the shooter's: from where their cannon turns, as if they sat below.
struct pX06_BulletInfo {
  int8_t m_cPlayerID = 0, m_cGunID = 0;
  int32_t m_iBet = 0;
  int8_t m_cSetLastFishID = 0;  // what they have last picked to lock on
  int32_t m_vIredSerialID = -1;
  int32_t m_iLocationX = 0, m_iLocationY = 0, m_iBulletID = 0;
  int8_t m_cBulletProperty = 0;
  int32_t m_iStartLocationX = 0, m_iStartLocationY = 0;  // of a drill or a bomb
  int8_t m_cCrabUseNumber = 0;                           // the bombs that were thrown before
  int32_t m_iCrabLastTimes = 0;                          // the walls that a drill may still hit
  FIELDS(m_cPlayerID, m_cGunID, m_iBet, m_cSetLastFishID, m_vIredSerialID, m_iLocationX, m_iLocationY, m_iBulletID,
         m_cBulletProperty, m_iStartLocationX, m_iStartLocationY, m_cCrabUseNumber, m_iCrabLastTimes)
};

// A shot as it is asked for: the same, with the bullet's number last and without the drill's walls.
struct ShootRequest {
  pX06_BulletInfo shot;
  FIELDS(shot.m_cPlayerID, shot.m_cGunID, shot.m_iBet, shot.m_cSetLastFishID, shot.m_vIredSerialID, shot.m_iLocationX,
         shot.m_iLocationY, shot.m_cBulletProperty, shot.m_iStartLocationX, shot.m_iStartLocationY,
         shot.m_cCrabUseNumber, shot.m_iBulletID)
};

struct pX06_HitFishInfo {
  int32_t m_iMainScriptID = 0, m_iGroupIndexID = 0, m_iLineID = 0;
  int32_t m_vIredIndexID = 0;  // its type
  int8_t m_cFishKind = 0;      // FishFeatureType
  int8_t m_cFishSpecialID = 0;
  int32_t m_vIredNowHitIndexID = 0;                  // its place on the line
  int32_t m_vIredAliveNum = 0, m_vIredSerialID = 0;  // how many of its type are on the screen; its number
  FIELDS(m_iMainScriptID, m_iGroupIndexID, m_iLineID, m_vIredIndexID, m_cFishKind, m_cFishSpecialID,
         m_vIredNowHitIndexID, m_vIredAliveNum, m_vIredSerialID)
  bool isValid() const;
};

struct BlastRequest {
  int8_t m_cPlayerID = 0;
  int32_t m_iBulletID = 0;
  int8_t m_cBulletType = 0;
  std::vector<pX06_HitFishInfo> m_vecHitFishInfo;
  FIELDS(m_cPlayerID, m_iBulletID, m_cBulletType, m_vecHitFishInfo)
  bool isValid() const;  // the server answers no other
};

struct pX06_DieFishInfo {
  int32_t m_vIredIndexID = 0, m_vIredNowDieNowWin = 0, m_vIredNowOdds = 0, m_vIredSerialID = 0;  // -1: only hit
  FIELDS(m_vIredIndexID, m_vIredNowDieNowWin, m_vIredNowOdds, m_vIredSerialID)
};

struct pX06_BlastResultInfo {
  int8_t m_cPlayerID = 0;
  int32_t m_iBet = 0, m_iBulletID = 0;
  int8_t m_cBulletProperty = 0;
  int32_t m_iPlayerState = 0;                // the special weapon that the seat holds from now on
  int32_t m_iRushTime = 0, m_iRushOdds = 0;  // of the flame: milliseconds, and odds, that this hit adds
  std::vector<pX06_DieFishInfo> m_vecDieFishInfo;
  FIELDS(m_cPlayerID, m_iBet, m_iBulletID, m_cBulletProperty, m_iPlayerState, m_iRushTime, m_iRushOdds,
         m_vecDieFishInfo)
};

struct pX06_MainScriptInfo {
  int32_t m_iMainScriptID = 0;  // 0: the table is between two stages
  int32_t m_iMainScriptFrame = 0, m_iMainScriptSceneID = 0;
  std::vector<int32_t> m_iSubScriptID, m_iSubScriptTimeRec;  // groups that were added, and when
  ScriptStatusID m_cNowScriptState{}, m_cNextScriptState{};
  FIELDS(m_iMainScriptID, m_iMainScriptFrame, m_iMainScriptSceneID, m_iSubScriptID, m_iSubScriptTimeRec,
         m_cNowScriptState, m_cNextScriptState)
};

struct pX06_ThemeSettings : fish::ThemeSetting {
  FIELDS(m_iRatio, m_OddsIndex, m_iMaxGate, m_iMinGate, m_vecBetTable, m_vecFishOddsTableSmallMin,
         m_vecFishOddsTableSmallMax, m_vecFishOddsTableBigMin, m_vecFishOddsTableBigMax)
};

struct GameInfoAck {
  int32_t m_iRoomID = 0, m_iPlayerMax = 0;
  int8_t m_cPlayerID = 0;
  std::vector<pX06_MainScriptInfo> m_vecMainScript;
  std::vector<fish::PlayerInfo> m_vecPlayerInfo;
  std::vector<int32_t> m_vecDieFishSerialID;
  FIELDS(m_iRoomID, m_iPlayerMax, m_cPlayerID, m_vecMainScript, m_vecPlayerInfo, m_vecDieFishSerialID)
};

struct ShootAck {
  int32_t m_iBet = 0, m_iCredit = 0;
  pX06_BulletInfo m_sBulletInfo;
  FIELDS(m_iBet, m_iCredit, m_sBulletInfo)
};

// A bullet's number on the wire: the digits of its room, its seat, and a count that goes round after 999.
constexpr int32_t BulletIDOf(int32_t room, int32_t seat, int32_t count) { return (room * 10 + seat) * 1000 + count; }
// In the code by which the game knows it. The end of a flame has the number 0.
constexpr int32_t SerialOf(int32_t bulletID) { return bulletID == 0 ? 0 : bulletID % 1000 + 1; }

}  // namespace BD2
