#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// What a slot's server has said of the room.
struct SlotRoom {
  int32_t m_iRatio = 1, m_iMinBalance = 0, m_iMaxBalance = 0;
  std::vector<int32_t> m_vecBetLevel;  // line bets
  int32_t m_iJPMode = 0;
  std::vector<pX_PJPLevel> m_pjpLevel;
  std::vector<int32_t> m_vecJPBroadcastValue;
};

// What it has last said of the play, and the bet that this belongs to. Faces are in the order of the reels.
struct SlotPlay {
  int32_t m_iState = 0;                              // what comes next, in the game's own numbers
  int32_t m_iBet = 0, m_iTotalBet = 0;               // for a line, and in all
  int32_t m_iRecoveredBet = 0;                       // the line bet that the join has named; 0: none
  int32_t m_iTotalWin = 0;                           // of the spin; in free games of all since the spin that won them
  slot::Face m_vecReelMatrix, m_vecCopyForMainFace;  // the last one; the main game's, to come back to
  std::vector<Slot_LineInfo> m_vecLineInfo;

  int32_t m_iFreeWin = 0;  // of the last free spin
  int32_t m_iFreeGameRunCnt = 0, m_iFreeGameTotalCnt = 0;
  int32_t m_iFreeGameTotalTimes = 0;  // as the player knows it: more of them are announced after their spin
  int32_t m_iFreeHitAgainTimes = 0;   // that the last free spin has added
};
