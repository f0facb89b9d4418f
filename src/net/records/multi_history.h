#pragma once

#include "net/wire/serializer.h"

// The history of several game sets at once: what the base server sends first for each theme.
struct MultiHistoryInit {
  int32_t m_iThemeID = 0;
  std::vector<std::string> m_vecLogHistroy;
  int32_t m_iGameSetRemainingTime = 0, m_iSN = 0;
  std::string m_sBetLimits;
  int32_t m_iLogHistoryMaxSize = 0, m_iMaxGameNum = 0, m_iMultiGameRecordType = 0, m_iMaxGameSetTime = 0;
  FIELDS(m_iThemeID, narrow(m_vecLogHistroy), m_iGameSetRemainingTime, m_iSN, narrow(m_sBetLimits),
         m_iLogHistoryMaxSize, m_iMaxGameNum, m_iMultiGameRecordType, m_iMaxGameSetTime)
};

struct MultiGameHistoryData {  // the same with the latest round
  MultiHistoryInit InitData;
  int32_t m_iRoundNo = 0, m_iPlayerNumber = 0;
  std::string m_sLastestLog;
};
