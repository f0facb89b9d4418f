#pragma once

#include "net/wire/serializer.h"

// What the servers of all timed tables say in the same way.
namespace table {

enum EM_BET_RESULT_TYPE : int32_t {
  BET_RESULT_NONE,
  BET_RESULT_SUCCESS,
  BET_RESULT_LACK_MONEY,
  BET_RESULT_TOTAL_BET_LIMIT,
  BET_RESULT_SINGLE_BET_LIMIT,
  BET_RESULT_GATE_LIMIT,
  BET_RESULT_NEGATIVE_BET,
  BET_RESULT_ERROR_TIMING,
  BET_RESULT_CLIENT_ERROR,
  BET_RESULT_CHARGE_DELAY
};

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
