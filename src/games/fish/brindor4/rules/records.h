#pragma once

#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/common/rules/level_records.h"

// This game's commands and their records in wire order. Each of the server's begins with a 32-bit result, except the
// end of a wheel.
namespace Brindor4::Network {

using fish::narrow;

ENUM_CLASS(C2S_PROTOCOL, uint8_t, Theme_Setting_Req = 1, Game_Setting_Req = 3, Shoot_Req = 20, Blast_Req = 30,
           Blast_Wheel_Start_Req = 31, Blast_Wheel_End_Req = 32, EVENT_INFO_REQ = 70, EVENT_PUZZLE_INFO_REQ = 71,
           EVENT_PUZZLE_FINISH_REQ = 72, EVENT_JP_SETTING_REQ = 73, EVENT_JP_REWARD_REQ = 74,
           EVENT_JP_WINNER_LIST_REQ = 75, Debug_Cheat_Key = 100, Debug_Error_Msg = 104)

ENUM_CLASS(S2C_PROTOCOL, uint8_t, JOIN_LOBBY_COMPLETE = 0, Theme_Setting_Ack = 1, Game_Setting_Ack = 3,
           User_Join_Or_Leave = 4, Broadcast_Player = 10, Broadcast_Level = 11, Broadcast_Shoot = 12,
           Broadcast_Blast = 13, SUPPLY_SPECIFIC_FISHES = 14, SUPPLY_PATH_FISHES = 15, SUPPLY_GROUP_FISHES = 16,
           SUPPLY_ODDS_FISH = 17, SYNC_ODDS_FISH = 18, Shoot_Ack = 20, Charge_Failed = 21, Blast_Ack = 30,
           Blast_Wheel_Start_Ack = 31, Blast_Wheel_End_Ack = 32, EVENT_INFO_ACK = 70, EVENT_PUZZLE_INFO_ACK = 71,
           EVENT_PUZZLE_FINISH_ACK = 72, EVENT_JP_SETTING_ACK = 73, EVENT_JP_REWARD_ACK = 74,
           EVENT_JP_WINNER_LIST_ACK = 75, EVENT_JP_BROADCAST = 76, EVENT_JP_NOTIFY = 77, EVENT_JP_BLAST_HIT_JP_ACK = 78,
           Broadcast_Message = 105)

ENUM_CLASS(JOIN_ROOM_RESULT, int32_t, SUCCESS, ERR_ROOMID, ROOM_IS_FULL, ALREADY_IN_ROOM, ALL_ROOM_IS_FULL,
           CLIENT_VERSION_INVALID, ROOM_PASSWORD_ERROR, ROOM_USED_ERROR)

// Places travel as thousandths.
struct NetVector {
  static constexpr float SAMPLES = 1000;
  int32_t x = 0, y = 0;
  FIELDS(x, y)

  static NetVector Of(eng::Vec2 v) { return {int32_t(v.x * SAMPLES), int32_t(v.y * SAMPLES)}; }
  eng::Vec2 place() const { return {float(x) / SAMPLES, float(y) / SAMPLES}; }
};

// --- the room

struct OddsData : fish::OddsRange {
  FIELDS(min, max)
};

struct ThemeSettingPacket {
  int32_t ratio = 0, maxGate = 0, minGate = 0;
  std::vector<int32_t> betTable;
  std::vector<OddsData> oddsTable;  // by fish type
  std::vector<int32_t> gunFireRateTable;
  FIELDS(ratio, maxGate, minGate, betTable, oddsTable, gunFireRateTable)
};

struct GameSettingReq {
  int32_t matchNum = -1, passKey = -1;
  FIELDS(matchNum, passKey)
};

struct GameSettingPacket {
  int32_t roomId = 0, numOfPlayer = 0;
  int8_t localPlayerId = 0;
  std::vector<fish::LevelInfo> levelInfos;
  std::vector<fish::PlayerInfo> playerInfos;
  FIELDS(roomId, numOfPlayer, localPlayerId, levelInfos, playerInfos)
};

enum class EventType : uint32_t {
  MainGame,
  EggEvent,
  XmasFishEvent,
  GodFishEvent,
  PartyTukTukEvent,
  DragonBoatEvent,
  JPEvent
};

// Four of them bring a fish.
constexpr EventType EventOf(FishType fish) {
  return EventType(int32_t(fish) - int32_t(FishType::CHRISTMAS_FISH) + int32_t(EventType::XmasFishEvent));
}

struct EventSettingPacket {
  uint32_t m_uEventType = 0, m_uEventID = 0;
  int8_t m_cOpen = 0;
  FIELDS(m_uEventType, m_uEventID, m_cOpen)

  EventType type() const { return EventType(m_uEventType); }
  bool isOpen() const { return m_cOpen == 1; }
};

// A win that everybody is told of.
struct Brocaster {
  int32_t priority = 0;  // the least is the most important
  std::string playerLabel, awardLabel;
  int32_t odds = 0, win = 0;
  int32_t frequency = 0, duration = 0;  // times; milliseconds each
  FIELDS(priority, narrow(playerLabel), narrow(awardLabel), odds, win, frequency, duration)
  fish::Amounts amounts() { return fish::Amounts::of(win); }
};

struct ErrorMsg {
  std::string msg;
  FIELDS(narrow(msg))
};

struct DebugCheayKeyReq {
  int8_t code = 0;
  int32_t value = 0;
  FIELDS(code, value)
};

// --- fish that the server sends into a running level; a path's name says its script and its own

struct GroupFishData {
  std::string sScriptName, sGroupName;
  std::vector<fish::SupplyPathFishInfo> vecLine;
  FIELDS(narrow(sScriptName), narrow(sGroupName), vecLine)
  fish::Amounts amounts() { return {}; }
};

struct OddsFishData : fish::SupplyPathFishInfo {
  int32_t odds = 0, fishLevel = 0;
  FIELDS_ON(fish::SupplyPathFishInfo, odds, fishLevel)
};

struct SyncOddsFishData {
  int32_t fishUniqueId = 0, odds = 0, fishLevel = 0;
  FIELDS(fishUniqueId, odds, fishLevel)
  fish::Amounts amounts() { return {}; }
};

// --- shots and hits

struct ShootReq {
  int32_t shootCode = 0, bet = 0;
  NetVector syncVec;   // where it was fired; none for one that is locked on a fish
  int16_t syncId = 0;  // that fish
  FIELDS(shootCode, bet, syncVec, syncId)
};
struct ShootResult : ShootReq {};  // another player's

struct BlastReq {
  int32_t shootCode = 0;
  std::vector<int16_t> fishdUniqueIds;
  NetVector syncVec;
  int32_t bet = 0;
  std::vector<int16_t> fishes;  // their types
  FIELDS(shootCode, fishdUniqueIds, syncVec, bet, fishes)
};

enum class EventDropType : uint32_t { NormalEgg, RareEgg, LegendEgg, FreezeSkill };

struct DropItemInfo {
  uint32_t m_uDropType = 0, m_uItemSID = 0, m_uItemType = 0, m_uItemValue = 0;
  FIELDS(m_uDropType, m_uItemSID, m_uItemType, m_uItemValue)
};

struct DropItemResult {
  int16_t m_sFishSerialID = 0;
  std::vector<DropItemInfo> m_vecItemInfo;
  FIELDS(m_sFishSerialID, m_vecItemInfo)
};

struct BlastResult {
  int32_t code = 0, bet = 0;
  int8_t type = 0;     // the award that begins, or goes on
  int32_t value1 = 0;  // these two mean what that award says
  int16_t value2 = 0;
  std::vector<fish::DieResult> fishResults;
  std::vector<DropItemResult> dropItemResult;
  NetVector syncVec;
  FIELDS(code, bet, type, value1, value2, fishResults, dropItemResult, syncVec)

  // As the shooters' common parts know it, who look for each fish. The greatest power-ups pay wins without one, too:
  // their results have a count in its place.
  fish::BlastResultInfo common() const {
    fish::BlastResultInfo all{code, bet, type, value1, value2, fishResults, {syncVec.x, syncVec.y}};
    const bool onlyCounts = type == Award::Powerup_PhoenixExplod;
    std::erase_if(all.m_DieResultList, [&](const fish::DieResult& each) { return onlyCounts || each.m_FishSID < 0; });
    return all;
  }
};

struct ChargeFailed {
  int32_t reason = 0, bet = 0, credit = 0;
  FIELDS(reason, bet, credit)
};

// --- the prize wheel

struct BlastWheelStartReq {
  int32_t shootCode = 0, bet = 0;
  int16_t hit = 0;  // the crab
  FIELDS(shootCode, bet, hit)
};

struct CrabWheelInfo {
  std::vector<int32_t> m_vecWheelA, m_vecWheelB, m_vecWheelC;  // the outermost first
  std::vector<int32_t> m_vecWheelIndex;                        // where each stops
  int32_t m_iOdds = 0;
  FIELDS(m_vecWheelA, m_vecWheelB, m_vecWheelC, m_vecWheelIndex, m_iOdds)
};

struct BlastWheelStartAck {
  int32_t bet = 0;
  int16_t uniqueId = 0;
  int32_t code = 0;
  CrabWheelInfo wheel;
  FIELDS(bet, uniqueId, code, wheel)
  fish::Amounts amounts() { return fish::Amounts::of(bet); }
};

}  // namespace Brindor4::Network
