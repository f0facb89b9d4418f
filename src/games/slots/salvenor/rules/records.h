/*
 * Defines the numbers and records that pass between the server and the game. A join brings the
 * settings and a RecoverData, each spin a SpinAck with its WinLines, and each pick in the hunt a
 * BonusSpinAck. FIELDS names the members to be sent, so a new member has to be added there as
 * well.
 */
#pragma once

#include "games/slots/common/uncounted/rules/protocol.h"

// Salvenor's symbols, lines and records, with fields in wire order. Faces and winning cells are sent row by row from
// the top.
struct Salvenor_Protocol : uncounted::Protocol {
  // The bomb is 12 and the bonus 13. The order matters, as the win show compares symbols by number
  // to find the dearest.
  enum Symbol : uint8_t { SYMBOL_WILD = 11, SYMBOL_BOMB, SYMBOL_BONUS };
  enum BONUS_GIFT_ITEM : int32_t { GIFT_NONE = -1, DIAMOND, RUBY, GOLD };
  // Counting starts at -1, so ALLWINX3 is 0 and WINODDS4 is 5.
  enum BONUS_GIFT_WIN_TYPE : int32_t { WIN_NONE = -1, ALLWINX3, ALLWINX4, WINODDS1, WINODDS2, WINODDS3, WINODDS4 };

  static constexpr int32_t kGameID = 3211, kLines = 20;
  static constexpr const char* kGameName = "PX_Salvenor";

  // The rows that the lines run through, reel by reel; 0 is the top row.
  static constexpr const char* kLineRows[kLines] = {"11111", "00000", "22222", "01210", "21012", "10001", "12221",
                                                    "00122", "22100", "10121", "12101", "01110", "21112", "01010",
                                                    "21212", "11011", "11211", "00200", "22022", "02220"};
};

struct Salvenor_GameSettings {
  std::vector<slot::GameOdds> m_vecMainSymbolOdds;
  std::vector<int32_t> m_vecBonusSymbolOdds, m_vecDoubleSymbolOdds;
  FIELDS(m_vecMainSymbolOdds, m_vecBonusSymbolOdds, m_vecDoubleSymbolOdds)
};

// If m_iStatus is the hunt's, the whole record is kept to resume it; otherwise the join takes just
// the line bet and the main face.
struct Salvenor_RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecFirstReelFace, m_vecMainReelFace;  // before the bomb went off, and after
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iTotalWin = 0;
  int32_t m_iBonusWin = 0, m_iBonusCurStage = 0, m_iBonusSelfLives = 0, m_iBonusEnemyLives = 0;
  uncounted::JackpotRecovery jackpot;
  FIELDS(m_iStatus, m_vecFirstReelFace, m_vecMainReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet, m_iTotalWin,
         m_iBonusWin, m_iBonusCurStage, m_iBonusSelfLives, m_iBonusEnemyLives, jackpot)
};

// m_iLineIndex counts from 0, while the lines on the screen count from 1; winsOf adds the one.
struct Salvenor_WinLine {
  int32_t m_iLineIndex = 0, m_iWinSymbol = 0, m_iLineWinValue = 0;
  std::vector<uint8_t> m_vecSymbolWin;  // cells; or slot::kNoCell
  FIELDS(m_iLineIndex, m_iWinSymbol, m_iLineWinValue, m_vecSymbolWin)
};

// Equal faces mean that no bomb went off. m_iNextStatus decides whether the hunt follows.
struct Salvenor_SpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecFirstReelFace, m_vecMainReelFace;
  std::vector<Salvenor_WinLine> m_vecWinLines;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecFirstReelFace, m_vecMainReelFace, m_vecWinLines)
};

// m_iAccumulateBonusWin already includes m_iThisWin: 90 so far and 30 now arrive as 120. The lives
// are those left after the turn.
struct Salvenor_BonusSpinAck {  // amounts in credits
  int32_t m_iNextStatus = 0, m_iThisWin = 0, m_iAccumulateBonusWin = 0, m_iBonusSelIndex = 0;
  int32_t m_iBonusCurStage = 0, m_iBonusSelfLives = 0, m_iBonusEnemyLives = 0;
  std::vector<int32_t> m_vecBonusCreditList;  // by place
  // None has to be -1 here, since 0 is already a real gift and a real win type.
  int32_t m_iBonusLv4GiftWinType = Salvenor_Protocol::WIN_NONE, m_iBonusLv4GiftID = Salvenor_Protocol::GIFT_NONE;
  int32_t m_iBonusLv4GiftWins = 0;
  FIELDS(m_iNextStatus, m_iThisWin, m_iAccumulateBonusWin, m_iBonusSelIndex, m_iBonusCurStage, m_iBonusSelfLives,
         m_iBonusEnemyLives, m_vecBonusCreditList, m_iBonusLv4GiftWinType, m_iBonusLv4GiftID, m_iBonusLv4GiftWins)
};
