#pragma once

#include "games/table/common/rules/round_records.h"
#include "games/table/common/rules/sic_bo.h"

// The numbers and records of the older sic bo. Amounts are in the session's money, times in seconds.
struct DrovikProtocol {
  static constexpr int32_t kGameID = 3818, kPaths = 16;
  static constexpr const char* kGameName = "PX_DrovikMulti";

  enum Command : uint8_t {
    SICBO_G2U_JOIN_LOBBY_COMPLETE = 0,
    SICBO_G2U_JOIN_ROOM_ACK = 5,
    SICBO_G2U_GAME_BETTING = 10,
    SICBO_G2U_GAME_STOP_BETTING = 20,
    SICBO_G2U_GAME_ROLL_DICE = 30,
    SICBO_G2U_GAME_DRAWING = 40,
    SICBO_G2U_GAME_RESULTING = 50,
    SICBO_G2U_UPDATE_BET_STATE = 60,
    SICBO_G2U_BET_ACK = 70,

    SICBO_U2G_JOIN_ROOM_REQ = 5,
    SICBO_U2G_ROLL_DICE_REQ = 30,
    SICBO_U2G_GAME_DRAWING_ACK = 40,
    SICBO_U2G_GAME_RESULTING_ACK = 50,
    SICBO_U2G_BET_REQ = 60,
    SICBO_U2G_CLIENT_LOG = 200
  };
  enum ROLL_POWER : int32_t { ROLL_POWER_NONE, ROLL_POWER_WEAK, ROLL_POWER_NORMAL, ROLL_POWER_POWER };

  // Their names are part of what the player reads.
  ENUM(EM_JOIN_LOBBY, int32_t, JOIN_LOBBY_NONE, JOIN_LOBBY_SUCCESS, JOIN_LOBBY_FAIL)
  ENUM(EM_PLAYER_JOINROOM_ERROR, int32_t, PLAYER_JOINROOM_NONE, PLAYER_JOINROOM_SUCCESS, PLAYER_JOINROOM_KIOSKID_REEOR,
       PLAYER_JOINROOM_ROOM_FULL, PLAYER_JOINROOM_ALREADY_IN_ROOM, PLAYER_JOINROOM_ALL_ROOM_FULL,
       PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD, PLAYER_JOINROOM_SERVER_REEOR)

  static table::SicBoSpots spots() {  // by their ids
    using enum table::SicBoSpot::Kind;
    return table::spotsOf(
        {{Big}, {Small}, {Single, 1, 6}, {Match, 1, 6}, {Sum, 4, 17}, {Double, 1, 6}, {Triple, 1, 6}, {AnyTriple}});
  }
};

struct pX24_ThemeInfo {
  int32_t m_iBetTime = 0, m_iMoneyRatio = 0, m_iMinGate = 0, m_iMaxGate = 0, m_iMinTotalBet = 0, m_iMaxTotalBet = 0;
  int32_t m_iIdleRound = 0, m_iRollDiceTime = 0;
  std::vector<int32_t> m_vecMinBet, m_vecMaxBet, m_vec_iBetLevel;
  FIELDS(m_iBetTime, m_iMoneyRatio, m_iMinGate, m_iMaxGate, m_iMinTotalBet, m_iMaxTotalBet, m_iIdleRound,
         m_iRollDiceTime, m_vecMinBet, m_vecMaxBet, m_vec_iBetLevel)
};

struct pX24_RecordInfo {
  std::vector<int32_t> m_vecLastDice;                                    // the newest first
  std::vector<int32_t> m_vecHotNumber, m_vecColdNumber, m_vecRollCount;  // as SicBoStatistics has them
  FIELDS(m_vecLastDice, m_vecHotNumber, m_vecColdNumber, m_vecRollCount)
};

struct pX24_JoinRoomAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_uiRoomID = 0, m_iWaitTime = 0, m_ijoinRoomResult = 0;
  pX24_RecordInfo m_roomRecordInfo;
  std::vector<int32_t> m_vecOdds;  // with the stake
  FIELDS(m_uiRoundNo, m_uiRoomID, m_iWaitTime, m_ijoinRoomResult, m_roomRecordInfo, m_vecOdds)
};

struct pX24_GameBetting {
  uint32_t m_uiRoundNo = 0;
  pX24_RecordInfo m_roomRecordInfo;
  int32_t m_iBettingTime = 0;
  std::vector<int32_t> m_vecActionID, m_vecActionTime;
  FIELDS(m_uiRoundNo, m_roomRecordInfo, m_iBettingTime, m_vecActionID, m_vecActionTime)
};

struct pX24_RollDice {
  uint32_t m_uiRoundNo = 0;
  bool m_bIsRollPlayer = false;
  std::string m_wsRollPlayerName;
  FIELDS(m_uiRoundNo, m_bIsRollPlayer, wide(m_wsRollPlayerName))
};

struct pX24_Drawing {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iDice = 0, m_iPathID = 0, m_iRollPower = 0;
  FIELDS(m_uiRoundNo, m_iDice, m_iPathID, m_iRollPower)
};

struct pX24_Bets {  // of the areas that hold something
  uint32_t m_uiRoundNo = 0;
  int32_t m_iTotalBet = 0;
  std::vector<int32_t> m_vecBetID, m_vecBetAmount;
  FIELDS(m_uiRoundNo, m_iTotalBet, m_vecBetID, m_vecBetAmount)

  static pX24_Bets of(uint32_t roundNo, const std::vector<int64_t>& byArea) {
    pX24_Bets bets{roundNo, 0, {}, {}};
    for (size_t id = 0; id < byArea.size(); ++id) {
      if (byArea[id] <= 0) continue;
      bets.m_vecBetID.push_back(int32_t(id));
      bets.m_iTotalBet += bets.m_vecBetAmount.emplace_back(int32_t(byArea[id]));
    }
    return bets;
  }
  std::vector<int32_t> byArea() const {
    std::vector<int32_t> all(DrovikProtocol::spots().size());
    for (size_t i = 0; i < std::min(m_vecBetID.size(), m_vecBetAmount.size()); ++i)
      if (size_t(m_vecBetID[i]) < all.size()) all[size_t(m_vecBetID[i])] = m_vecBetAmount[i];
    return all;
  }
};

struct pX24_ClientLog {
  std::string text;
  FIELDS(utf8(text))
};
