#pragma once

#include "net/wire/serializer.h"

struct JackpotWin {  // somebody has won one
  int32_t iServiceID = 0, iJPindex = 0;
  std::string sMaskUserName;
  int32_t iWinPoint = 0, iGameID = 0, iThemeID = 0;
  std::string sTime;
  FIELDS(iServiceID, iJPindex, narrow(sMaskUserName), iWinPoint, iGameID, iThemeID, narrow(sTime))
};

namespace plexaslib {

struct S2U_BROADCAST_GAME_TICKER {  // a promotion's line for the tickers
  int32_t m_iGameTickerFolderID = 0, m_iGameID = 0, m_iThemeID = 0, m_iGameTickerID = 0;
  std::string m_sGameTickerText;
  FIELDS(m_iGameTickerFolderID, m_iGameID, m_iThemeID, m_iGameTickerID, wide(m_sGameTickerText))
};

}  // namespace plexaslib
