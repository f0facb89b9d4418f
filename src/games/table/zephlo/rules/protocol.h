#pragma once

#include "games/table/common/rules/card_records.h"
#include "games/table/common/rules/round_records.h"
#include "games/table/common/rules/sic_bo.h"

// The numbers and records of the newer sic bo.
// Amounts are in the session's money, times in milliseconds.
struct ZephloProtocol : table::RoomProtocol {
  static constexpr int32_t kGameID = 3838, kPaths = 51, kLimitClasses = 15, BET_ID_SMALL = 0, BET_ID_BIG = 8;
  static constexpr const char* kGameName = "PX_Zephlo";

  static table::SicBoSpots spots() {  // by their ids
    using enum table::SicBoSpot::Kind;
    return table::spotsOf({{Small},
                           {Triple, 1, 3},
                           {AnyTriple},
                           {Triple, 4, 6},
                           {Big},
                           {Sum, 4, 17},
                           {Match, 1, 6},
                           {Double, 1, 6},
                           {Single, 1, 6}});
  }

  // The place of an area's limits in the theme's lists, whose last seven are for the sums from the middle outwards.
  static int limitClassOf(int area) {
    const table::SicBoSpot spot = spots().at(size_t(area));
    return std::array{0, 0, 1, 4, 18 - std::min(spot.a, 21 - spot.a), 5, 6, 7}[spot.kind];
  }
};

struct Zephlo_ThemeInfo {
  int32_t m_iBetTime = 0, m_iMoneyRatio = 0, m_iMinGate = 0, m_iMaxGate = 0, m_iMinTotalBet = 0, m_iMaxTotalBet = 0,
          m_iIdleRound = 0;
  std::vector<int32_t> m_vecMinBet, m_vecMaxBet, m_vec_iBetLevel;
  int32_t m_iHallMode = 0, m_iModel = 0;
  FIELDS(m_iBetTime, m_iMoneyRatio, m_iMinGate, m_iMaxGate, m_iMinTotalBet, m_iMaxTotalBet, m_iIdleRound, m_vecMinBet,
         m_vecMaxBet, m_vec_iBetLevel, m_iHallMode, m_iModel)
};

using Zephlo_RoomInfo = table::RoomInfo;
using Zephlo_RecordInfo = std::vector<int16_t>;  // the oldest throw first

struct Zephlo_JoinRoomAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iRoomID = 0, m_iWaitTime = 0, m_ijoinRoomResult = 0, m_iPlayerCount = 0;
  Zephlo_RecordInfo m_roomRecordInfo;
  std::vector<int32_t> m_vecOdds;
  FIELDS(m_uiRoundNo, m_iRoomID, m_iWaitTime, m_ijoinRoomResult, m_iPlayerCount, m_roomRecordInfo, m_vecOdds)
};

struct Zephlo_DrawingInfo {
  uint32_t m_uiPathID = 0, m_uiDiceOpenType = 0;  // not 0: the cup is lifted slowly
  int16_t m_iDice = 0;
  std::vector<int8_t> m_vecLuckyPos;  // by area
  FIELDS(m_uiPathID, m_uiDiceOpenType, m_iDice, m_vecLuckyPos)

  std::vector<size_t> luckyAreas() const {
    std::vector<size_t> ids;
    for (size_t id = 0; id < std::min(m_vecLuckyPos.size(), ZephloProtocol::spots().size()); ++id)
      if (m_vecLuckyPos[id]) ids.push_back(id);
    return ids;
  }
};
