#pragma once

#include <cstdint>
#include <vector>

#include "framework/game/jackpot/pjp_level.h"

// What a bowl slot's server has said, whichever its protocol: BowlClient writes it, the round reads it.
namespace bowl {

using Face = std::vector<int32_t>;  // reel by reel, each from its top
using Strips = std::vector<std::vector<int8_t>>;

enum class Next : uint8_t { MainGame, FreeGameWon, FreeGame, PickJackpot, SharedJackpot };

struct Room {
  int32_t m_iRatio = 1, m_iMinGate = 0, m_iMaxGate = 0;
  std::vector<int32_t> m_vecBaseBetRange{}, m_vecLineBetRange{};
  std::vector<std::vector<int32_t>> odds{};  // by symbol: five, four and three of a kind
  Strips mainStrips{}, freeStrips{};
  std::vector<int32_t> pots{};  // of its own jackpot: Grand, Major, Minor, Mini

  int32_t m_iJPMode = 0;  // of the shared jackpot
  std::vector<pX_PJPLevel> m_pjpLevel{};
  std::vector<int32_t> m_vecJPBoardValues{};
};

struct Recovery {  // where the player stands at the join
  Next next = Next::MainGame;
  Face face{};
  int32_t m_iCurBaseBet = 0, m_iCurLineBet = 0, m_iCurTotalBet = 0;  // 0: none yet
  int32_t m_iFreeTimes = 0, m_iFreeTotalTimes = 0, m_iFreeAccumulateWin = 0;
  int32_t m_iBowlLv = 0;
};

struct Spin {
  bool m_bChargeFailed = false;  // then there is nothing but, perhaps, a face to stop on
  Face face{};
  int32_t m_iTotalWin = 0, m_iScatterWin = 0;
  std::vector<int32_t> m_vecWinSymbol{};  // above 0: the cell wins
  Face grownFace{};                       // where reels grow: five cells of each, in the free game; wins go by these
  bool hasGrown = false;
  int32_t m_iReason = 0;  // why it could not be charged
};

struct Play {
  Next next = Next::MainGame;
  Spin spin{};
  int32_t m_iBowlLv = 0;
  int32_t m_iFreeTimes = 0, m_iFreeTotalTimes = 0, m_iAddFreeTimes = 0, m_iFreeAccumulateWin = 0;
};

}  // namespace bowl
