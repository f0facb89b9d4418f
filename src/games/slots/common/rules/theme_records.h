#pragma once

#include "framework/game/jackpot/pjp_level.h"

// What several older servers say alike of the room and of the pays, in wire order.
namespace slot {

struct ThemeInfo {
  int32_t m_iRatio = 1, m_iMaxBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0, m_iMaxGate = 0, m_iMinGate = 0;
  int32_t m_iDoubleMaxBet = 0;
  std::vector<int32_t> m_vecLineBet;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinLineBet, m_iMaxLineBet, m_iMaxGate, m_iMinGate, m_iDoubleMaxBet, m_vecLineBet,
         m_pjpLevel)
};

struct GameOdds {  // of a symbol, in the order of the wire and of the pages of rules
  int32_t m_iOdds5Symbol = 0, m_iOdds4Symbol = 0, m_iOdds3Symbol = 0, m_iOdds2Symbol = 0;
  FIELDS(m_iOdds5Symbol, m_iOdds4Symbol, m_iOdds3Symbol, m_iOdds2Symbol)
};
inline std::vector<std::vector<int32_t>> pagesOf(const std::vector<GameOdds>& bySymbol) {
  std::vector<std::vector<int32_t>> pages;
  for (const GameOdds& odds : bySymbol)
    pages.push_back({odds.m_iOdds5Symbol, odds.m_iOdds4Symbol, odds.m_iOdds3Symbol});
  return pages;
}

}  // namespace slot
