#pragma once

#include "framework/game/core/bet_results.h"
#include "net/wire/serializer.h"

// What the servers of all timed tables say in the same way.
namespace table {

using EM_BET_RESULT_TYPE = bet_result::Tables::Code;
using enum bet_result::Tables::Code;

struct RankingList {
  std::string m_strUserName;
  int8_t m_cPorperty = 0;  // 1: the player's own row
  int32_t m_iRank = 0, m_iTotalWin = 0;
  FIELDS(wide(m_strUserName), m_cPorperty, m_iRank, m_iTotalWin)
};

struct LeaderBoard {
  RankingList m_stMyRanking;
  std::vector<RankingList> m_vecTopRanking;
  FIELDS(m_stMyRanking, m_vecTopRanking)
};

}  // namespace table
