#pragma once

#include "games/slots/common/fever/rules/records.h"
#include "games/slots/common/rules/theme_records.h"

// Veltora's protocol, with the records in wire order. An answer has its request's number and begins with a result.
// Faces count reel by reel, from the top.
struct Veltora_Protocol {
  enum Command : uint8_t {
    VELTORA_G2U_JOIN_LOBBY_COMPLETE = 0,
    VELTORA_G2U_SPIN_ACK = 10,
    VELTORA_G2U_CHARGE_FAILED = 11,    // four numbers that say nothing
    VELTORA_G2U_SPIN_SETTLE_ACK = 13,  // the status, as after the other settlements
    VELTORA_G2U_LISTENGAME_START_ACK = 20,
    VELTORA_G2U_LISTENGAME_SPIN_ACK = 21,
    VELTORA_G2U_LISTENGAME_SETTLE_ACK = 22,
    VELTORA_G2U_ALLSAMEGAME_START_ACK = 30,
    VELTORA_G2U_ALLSAMEGAME_SPIN_ACK = 31,
    VELTORA_G2U_ALLSAMEGAME_SETTLE_ACK = 32,

    VELTORA_U2G_SPIN_REQ = 10,  // the line bet and the number of lines; all others but the test key are empty
    VELTORA_U2G_SPIN_SETTLE_REQ = 13,
    VELTORA_U2G_LISTENGAME_START_REQ = 20,
    VELTORA_U2G_LISTENGAME_SPIN_REQ = 21,
    VELTORA_U2G_LISTENGAME_SETTLE_REQ = 22,
    VELTORA_U2G_ALLSAMEGAME_START_REQ = 30,
    VELTORA_U2G_ALLSAMEGAME_SPIN_REQ = 31,
    VELTORA_U2G_ALLSAMEGAME_SETTLE_REQ = 32,
    VELTORA_U2G_CHEAT_REQ = 100
  };
  enum GameStatus : int32_t { GAME_STU_MAINGAME, GAME_STU_LISTENGAME, GAME_STU_ALLSAMEGAME };
  static constexpr int32_t kElement = 9, kWild = 10;  // in a face of the server's

  static constexpr int32_t kGameID = 3209;
  static constexpr const char* kGameName = "PX_Veltora";
};

using pX05_ThemeSetting = slot::ThemeInfo;
using pX05_GameOdds = pX01_GameOdds;
using pX05_WinLine = pX01_WinLine;

struct pX05_GameSetting {
  std::vector<pX05_GameOdds> m_vecMainSymbolOdds;  // from the dog, times the line bet, as the next
  std::vector<int32_t> m_vecAllSameSymbolOdds;
  std::vector<int32_t> m_vecListen1Odds, m_vecListen2Odds, m_vecListen3Odds, m_vecListen4Odds,
      m_vecListen5Odds;  // by combination, times the total bet
  std::vector<int32_t> m_vecDoubleSymbolOdds;
  const std::vector<int32_t>& listenOdds(int element) const {
    const std::vector<int32_t>* const all[] = {&m_vecListen1Odds, &m_vecListen2Odds, &m_vecListen3Odds,
                                               &m_vecListen4Odds, &m_vecListen5Odds};
    return *all[element];
  }
  FIELDS(m_vecMainSymbolOdds, m_vecAllSameSymbolOdds, m_vecListen1Odds, m_vecListen2Odds, m_vecListen3Odds,
         m_vecListen4Odds, m_vecListen5Odds, m_vecDoubleSymbolOdds)
};

struct pX05_ReelAllSameIcon {
  std::vector<int32_t> m_vecAllSameSymbol;  // gods that the reel's element has won
  FIELDS(m_vecAllSameSymbol)
};

struct pX05_RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecMainReelFace, m_vecListenReelFace;
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iNowWin = 0;
  uint8_t m_cIsFirstAllSameFlag = 0;  // 1: its cells have not turned yet
  int32_t m_iListenReelNO = 0, m_iRemainingListenNum = 0;
  int32_t m_iAllSameReelNO = 0, m_iAllSameSymbol = 0, m_iAllSameIndex = 0;
  std::vector<int32_t> m_iListenNum;
  std::vector<pX05_ReelAllSameIcon> m_vecReelAllSameInfo;
  FIELDS(m_iStatus, m_vecMainReelFace, m_vecListenReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet, m_iNowWin,
         m_cIsFirstAllSameFlag, m_iListenReelNO, m_iRemainingListenNum, m_iAllSameReelNO, m_iAllSameSymbol,
         m_iAllSameIndex, m_iListenNum, m_vecReelAllSameInfo)
};

struct pX05_PKG_SpinAck {
  int32_t m_iNextStatus = 0, m_iThisWin = 0;
  std::vector<int32_t> m_vecMainReelFace;
  std::vector<pX05_WinLine> m_vecWinLines;
  std::vector<int32_t> m_iListenNum;
  int32_t m_iTotalWin = 0;  // of the whole play, its special games included
  FIELDS(m_iNextStatus, m_iThisWin, m_vecMainReelFace, m_vecWinLines, m_iListenNum, m_iTotalWin)
};

struct pX05_PKG_ListenStartAck {
  int32_t m_iNextStatus = 0, m_iListenReelNO = 0, m_iRemainingListenNum = 0;  // how many come after this one
  std::vector<int32_t> m_iListenNum;
  std::vector<pX05_ReelAllSameIcon> m_vecReelAllSameInfo;
  FIELDS(m_iNextStatus, m_iListenReelNO, m_iRemainingListenNum, m_iListenNum, m_vecReelAllSameInfo)
};

struct pX05_PKG_ListenSpinAck {
  int32_t m_iNextStatus = 0, m_iThisWin = 0;
  std::vector<int32_t> m_vecListenReelFace, m_vecListenReelBefore;  // after elements have changed; as it stops
  int32_t m_iOddsIndex = 0;                                         // the combination; -1: none
  uint8_t m_cIsReListen = 0;
  int32_t m_iAllSameReelNO = 0, m_iAllSameSymbol = 0, m_iAllSameIndex = 0;
  FIELDS(m_iNextStatus, m_iThisWin, m_vecListenReelFace, m_vecListenReelBefore, m_iOddsIndex, m_cIsReListen,
         m_iAllSameReelNO, m_iAllSameSymbol, m_iAllSameIndex)
};

struct pX05_PKG_AllSameStartAck {
  int32_t m_iNextStatus = 0, m_iAllSameReelNO = 0, m_iAllSameSymbol = 0, m_iAllSameIndex = 0;
  std::vector<pX05_ReelAllSameIcon> m_vecReelAllSameInfo;
  FIELDS(m_iNextStatus, m_iAllSameReelNO, m_iAllSameSymbol, m_iAllSameIndex, m_vecReelAllSameInfo)
};

struct pX05_PKG_AllSameSpinAck {
  int32_t m_iNextStatus = 0, m_iThisWin = 0;
  std::vector<int32_t> m_vecMainReelFace;
  std::vector<pX05_WinLine> m_vecWinLines;
  uint8_t m_cIsAllSame = 0, m_cIsEnd = 0;
  FIELDS(m_iNextStatus, m_iThisWin, m_vecMainReelFace, m_vecWinLines, m_cIsAllSame, m_cIsEnd)
};
