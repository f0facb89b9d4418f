#pragma once

#include "games/slots/common/uncounted/rules/protocol.h"

// Tiravel's commands, symbols, lines and records, with fields in wire order. Faces and all that is told of their cells
// go row by row from the top.
struct Tiravel_Protocol : uncounted::Protocol {
  enum OwnCommand : uint8_t {
    G2U_BROADCAST_JP = 1,
    G2U_FREEGAME_ROLL_ACK = 20,
    G2U_FREEGAME_RESULT_ACK = 21,
    U2G_FREEGAME_ROLL_REQ = 20,
    U2G_FREEGAME_RESULT_REQ = 21  // settles it
  };
  enum Symbol : uint8_t {
    SYMBOL_WILD = 1,  // doubles its line
    SYMBOL_TIRAVEL,
    SYMBOL_DARKY,
    SYMBOL_CAR,
    SYMBOL_CLOCK,
    SYMBOL_WHIP,
    SYMBOL_A,
    SYMBOL_9 = 12,
    SYMBOL_FREE,
    SYMBOL_JACKPOT,  // the pictures once more: a line of them wins the jackpot
    SYMBOL_END = SYMBOL_JACKPOT + 5
  };

  static constexpr int32_t kGameID = 3201, kLines = 15, kFreeTimes = 15, kFreeCount = 3;
  static constexpr const char* kGameName = "PX_Tiravel";

  // The rows that the lines run through, reel by reel; 0 is the top row.
  static constexpr const char* kLineRows[kLines] = {"11111", "00000", "22222", "01210", "21012",
                                                    "10001", "12221", "00122", "22100", "12101",
                                                    "10121", "01110", "21112", "01010", "21212"};
};

struct pX11_ThemeSetting {
  int32_t m_Ratio = 1, m_maxBet = 0, m_minLineBet = 0, m_maxLineBet = 0, m_maxGate = 0, m_minGate = 0;
  int32_t m_doubleMaxBet = 0;
  std::vector<pX_PJPLevel> m_pjpLevel;  // from which total bet on how much of the jackpot is played for
  FIELDS(m_Ratio, m_maxBet, m_minLineBet, m_maxLineBet, m_maxGate, m_minGate, m_doubleMaxBet, m_pjpLevel)
};

struct pX11_GameOdds {
  int32_t m_odds2Line = 0, m_odds3Line = 0, m_odds4Line = 0, m_odds5Line = 0;
  FIELDS(m_odds2Line, m_odds3Line, m_odds4Line, m_odds5Line)
};

struct pX11_ReelBet {
  std::vector<int8_t> m_reel1, m_reel2, m_reel3, m_reel4, m_reel5;
  FIELDS(m_reel1, m_reel2, m_reel3, m_reel4, m_reel5)
};

struct pX11_GameSetting {
  int32_t m_freeGameTimes = 0;
  std::vector<pX11_GameOdds> m_mainGameOddsTable, m_freeGameOddsTable;  // by symbol
  int32_t m_freeGameMultiplier = 1;
  pX11_ReelBet m_mainReelBet, m_freeReelBet;
  std::vector<uint16_t> m_betLevel;
  FIELDS(m_freeGameTimes, m_mainGameOddsTable, m_freeGameOddsTable, m_freeGameMultiplier, m_mainReelBet, m_freeReelBet,
         m_betLevel)
};

struct pX11_RecoverData {
  int32_t m_status = 0;
  std::vector<int8_t> m_mainReelFace;
  int32_t m_curFreeTimes = 0;  // still to be played
  int32_t m_curFreeTotalWin = 0, m_curFreeBet = 0, m_curMainGameWin = 0, m_curSelectLine = 0;
  std::vector<int8_t> m_freeReelFace;
  FIELDS(m_status, m_mainReelFace, m_curFreeTimes, m_curFreeTotalWin, m_curFreeBet, m_curMainGameWin, m_curSelectLine,
         m_freeReelFace)
};

struct pX11_ScriptInfo {
  int32_t m_iScriptNo = 0, m_iScriptWildNum = 0;
  std::vector<int8_t> m_cWildIs;
  FIELDS(m_iScriptNo, m_iScriptWildNum, m_cWildIs)
};

struct pX11_LineInfo {
  int32_t m_iLWinIs = 0;             // what the line wins
  std::vector<int8_t> m_cLSymWinIs;  // by reel
  FIELDS(m_iLWinIs, m_cLSymWinIs)
};

struct pX11_WinInfo {
  int32_t m_iWildNum = 0;
  std::vector<int8_t> m_iSymPreWild, m_iSymFinalWild;  // before the dinosaur has come, and after
  std::vector<int8_t> m_cSymWinIs;
  pX11_ScriptInfo m_iFirstScript, m_iSecondScript;
  std::vector<pX11_LineInfo> m_sLineInfo;  // of each line
  int32_t m_iFreeScattorOdds = 0;          // what the eggs win
  std::vector<int8_t> m_cFreeScattorIs;
  FIELDS(m_iWildNum, m_iSymPreWild, m_iSymFinalWild, m_cSymWinIs, m_iFirstScript, m_iSecondScript, m_sLineInfo,
         m_iFreeScattorOdds, m_cFreeScattorIs)
};

struct pX11_RollAck {
  int32_t m_winType = 0, m_totalWin = 0, m_freeWinTimes = 0;
  pX11_WinInfo m_sMWinInfo;
  int32_t m_curJPBoardValue = 0, m_winJPValue = 0;
  FIELDS(m_winType, m_totalWin, m_freeWinTimes, m_sMWinInfo, m_curJPBoardValue, m_winJPValue)
};

struct pX11_FreeRollAck {
  int32_t m_winType = 0, m_bonusFreeTimes = 0, m_freeWinCredit = 0, m_totalFreeWinCredit = 0;
  pX11_WinInfo m_sMWinInfo;
  int32_t m_remainderFreeCounts = 0;
  FIELDS(m_winType, m_bonusFreeTimes, m_freeWinCredit, m_totalFreeWinCredit, m_sMWinInfo, m_remainderFreeCounts)
};
