#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"
#include "games/slots/yeskar/rules/protocol.h"

// What Yeskar's server says, in wire order.

struct pX44_ThemeSetting {
  int32_t iRatio = 1, iMaxBet = 0, iMinLineBet = 0, iMaxLineBet = 0, iMaxGate = 0, iMinGate = 0;
  std::vector<int32_t> iLineBetRange;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(iRatio, iMaxBet, iMinLineBet, iMaxLineBet, iMaxGate, iMinGate, iLineBetRange, m_pjpLevel)
};

struct pX44_MainOdds {
  int32_t m_iOdds5 = 0, m_iOdds4 = 0, m_iOdds3 = 0, m_iOdds2 = 0, m_iOdds1 = 0;
  FIELDS(m_iOdds5, m_iOdds4, m_iOdds3, m_iOdds2, m_iOdds1)
};

struct pX44_FreeOdds {
  int32_t m_iOdds3 = 0, m_iOdds2 = 0;
  FIELDS(m_iOdds3, m_iOdds2)
};

struct pX44_GameSetting {
  std::vector<pX44_MainOdds> m_vecMainSymbolOdds;   // from the wild on
  std::vector<pX44_FreeOdds> m_vecFree2SymbolOdds;  // of a second kind of free game, which nobody plays
  FIELDS(m_vecMainSymbolOdds, m_vecFree2SymbolOdds)
};

struct pX44_RecoverData {
  int32_t iStatus = 0;
  std::vector<int32_t> iMainReelFace, iFree1ReelFace;
  std::vector<int32_t> iFree2ReelFace, iFree2SymbolLevel;  // of that second kind
  int32_t iCurLineBet = 0, iTotalMainWin = 0, iTotalFreeWin = 0, iRemainingFreeTimes = 0;
  FIELDS(iStatus, iMainReelFace, iFree1ReelFace, iFree2ReelFace, iFree2SymbolLevel, iCurLineBet, iTotalMainWin,
         iTotalFreeWin, iRemainingFreeTimes)
};

struct pX44_WinLine {
  int32_t iLineIndex = 0;  // 0 to 8 from the left; the same lines from the right are 9 to 17
  int32_t iLineWinValue = 0;
  std::vector<int32_t> iLineSymbolSpace;  // entries of the face that have won
  FIELDS(iLineIndex, iLineWinValue, iLineSymbolSpace)
};

struct pX44_SpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0, m_iBombNum = 0;
  std::vector<int32_t> m_iFirstReelFace, m_iSecondReelFace;  // as the reels stop, and after the bombs
  std::vector<int32_t> m_iBomb1Seq, m_iBomb2Seq;             // entries, in the order in which they go off
  std::vector<pX44_WinLine> m_WinLine;
  FIELDS(m_iNextStatus, m_iTotalWin, m_iBombNum, m_iFirstReelFace, m_iSecondReelFace, m_iBomb1Seq, m_iBomb2Seq,
         m_WinLine)
};

struct pX44_FreeSpinAck {
  int32_t m_iNextStatus = 0, m_iRemainingFreeTimes = 0;
  int32_t m_iThisFreeWin = 0, m_iTotalFreeWin = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_iFree1ReelFace;
  std::vector<pX44_WinLine> m_WinLine;
  FIELDS(m_iNextStatus, m_iRemainingFreeTimes, m_iThisFreeWin, m_iTotalFreeWin, m_iTotalWin, m_iFree1ReelFace,
         m_WinLine)
};
