/*
 * Describes what passes between Ombrisk and its server: command numbers, symbol codes, the course
 * of the lines, and the records of requests and replies. A record names its members in FIELDS, and
 * the order of that list is the order of the bytes. Records nest, so a reply about a spin carries
 * a list of line records inside it. The rules and the views take symbols, window and lines from
 * here too, so a changed value reaches both the wire and what the player sees.
 */
#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/window.h"

// Ombrisk's commands, symbols, lines and records, with fields in wire order. Its replies have no head.
struct Ombrisk_Protocol {
  // These are values on the wire, so the gaps between them must stay: a new command takes a free
  // number and moves no other.
  enum Command : uint8_t {  // a request and its reply have one number
    JOIN_LOBBY_COMPLETE = 0,
    MAIN_SPIN = 1,
    MAIN_SETTLE = 2,
    FREE_SPIN = 3,
    FREE_SETTLE = 4,
    JPGAME_START = 8,
    JPGAME_SPIN = 9,
    JPGAME_SETTLE = 10,
    DEBUG_CHEAT = 50,
    BROADCAST_JP = 52
  };
  enum ChargeResult : int32_t {
    ERROR_CODE_NOTHING = 0,
    BASE_SERVER_CHARGE_FAILED = 1,
    MONEY_NOT_ENOUGH_BET = 2,
    MONEY_OVER_MAX_GATE = 4,
    MONEY_UNDER_MIN_GAME = 5,
    BET_VALUE_ERROR = 6
  };
  // The order matters beyond the wire. The five high symbols stand together from panda to orange,
  // so the views test them with a single comparison and use the distance from SYMBOL_PANDA as an
  // index into their clips. Wild is 12 and scatter 13, behind all symbols that have a value of
  // their own.
  enum Symbol : uint8_t {
    SYMBOL_BEGIN,  // no symbol
    SYMBOL_PANDA,
    SYMBOL_JADE,
    SYMBOL_DRUM,
    SYMBOL_RED_POCKET,
    SYMBOL_ORANGE,
    SYMBOL_A,
    SYMBOL_K,
    SYMBOL_Q,
    SYMBOL_J,
    SYMBOL_10,
    SYMBOL_9,
    SYMBOL_WILD,
    SYMBOL_SCATER
  };
  enum PrizeType : int32_t { PRIZE_NOWIN, PRIZE_WIN, PRIZE_FREE_GAME, PRIZE_JP };
  // Counts on from -1, so the main game is 0, the free game 1 and the jackpot 2. A
  // PX31_RecoverData left at its defaults therefore says main game, not finish.
  enum RecoverState : int32_t { RECOVER_FINISH = -1, RECOVER_MAIN_GAME, RECOVER_FREE_GAME, RECOVER_JP };
  enum Cheat : int32_t {
    CHEAT_NONE = -1,
    CHEAT_MAIN_HIT_FREE = 2,
    CHEAT_FREE_HIT_FREE = 3,
    CHEAT_MAIN_WIN_x20 = 8,
    CHEAT_MAIN_WIN_x40 = 10,
    CHEAT_MAIN_WIN_x50 = 11,
    CHEAT_JP_LOCAL = 17,
    // The test panel's own: a scene, and a win that fits it.
    CHEAT_FLAG_FAIL = 18,
    CHEAT_STEP_ON_BALL_FAIL = 19,
    CHEAT_FLAG_SUCCESS = 20,
    CHEAT_STEP_ON_BALL_SUCCESS = 21
  };

  // The stake is the line bet times 25, not times the 50 lines: a line bet of 300 costs 7500.
  static constexpr int32_t kGameID = 3208, kPaidLines = 25, kFreeTimes = 10, kMoreTimes = 5;  // 50 lines cost 25 bets
  static constexpr const char* kGameName = "PX_Ombrisk";
  static constexpr slot::Window kWindow{4, true};  // faces are sent from the top row down

  // The rows that the lines run through, reel by reel; 0 is the top row.
  static constexpr int kLines = 50;
  static constexpr const char* kLineRows[kLines] = {
      "00000", "00100", "01110", "01210", "01010", "00010", "11111", "11211", "11011", "12221",
      "10001", "12121", "22222", "22322", "22122", "23332", "21112", "23232", "21312", "33333",
      "33233", "32223", "32123", "32323", "33323", "01000", "00110", "01100", "00200", "00210",
      "01200", "10101", "11121", "11101", "12111", "10111", "12021", "10201", "21212", "22232",
      "22212", "23222", "21222", "23132", "32333", "33223", "32233", "33133", "33123", "32133"};

  // The free games' strips; each free spin adds a wild to the last four.
  static const std::vector<slot::Strip>& freeStrips();
};

struct PX31_MainSpinReq {
  uint8_t m_selectLine = 0;
  uint16_t m_lineBet = 0;
  // A line bet of two bytes goes out with its low byte first: 300 becomes 44, 1.
  FIELDS(m_selectLine, m_lineBet)
};

struct PX31_LineInfo {
  // Such a record takes six bytes: one for the number, four for the win, one for the length.
  uint8_t m_lineNo = 0;  // from 1
  int32_t m_lineWin = 0;
  uint8_t m_lineLen = 0;
  FIELDS(m_lineNo, m_lineWin, m_lineLen)
};

struct PX31_MainSpinAck {
  int32_t m_chargeResult = 0, m_prizeType = 0, m_totalWin = 0;
  // A list is preceded by its length in two bytes, so an empty one still takes up two.
  std::vector<PX31_LineInfo> m_lineInfo;
  std::vector<uint8_t> m_mainReelFace;
  std::vector<uint16_t> m_reelStopIndex;
  int32_t m_freeGameTimes = 0, m_scattorWin = 0;
  FIELDS(m_chargeResult, m_prizeType, m_totalWin, m_lineInfo, m_mainReelFace, m_reelStopIndex, m_freeGameTimes,
         m_scattorWin)
};

struct PX31_FreeSpinAck {
  int32_t m_prizeType = 0;
  std::vector<uint8_t> m_freeReelFace;
  uint8_t m_extraFreeTimes = 0;
  int32_t m_totalWin = 0;  // of the whole free game
  std::vector<PX31_LineInfo> m_lineInfo;
  int32_t m_remainderFreeCounts = 0, m_scattorWin = 0, m_thisTurnWin = 0;
  std::vector<uint16_t> m_reelStopIndex;
  FIELDS(m_prizeType, m_freeReelFace, m_extraFreeTimes, m_totalWin, m_lineInfo, m_remainderFreeCounts, m_scattorWin,
         m_thisTurnWin, m_reelStopIndex)
};

struct PX31_ThemeInfo {
  uint16_t m_ratio = 1;
  std::vector<uint16_t> m_betLevel;
  int32_t m_maxGate = 0, m_minGate = 0, m_doubleMaxGate = 0, m_chanceLinerKind = 0;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_ratio, m_betLevel, m_maxGate, m_minGate, m_doubleMaxGate, m_chanceLinerKind, m_pjpLevel)
};

// By number of matching cells, from 1 to 5.
using PX31_Odds = std::vector<uint16_t>;
struct PX31_GameSetting {
  // Eleven lists, as many as there are symbols from SYMBOL_PANDA to SYMBOL_9, and a separate one
  // for the scatter.
  PX31_Odds m_odds1Line, m_odds2Line, m_odds3Line, m_odds4Line, m_odds5Line, m_odds6Line, m_odds7Line, m_odds8Line,
      m_odds9Line, m_odds10Line, m_odds11Line, m_oddsScattor;
  FIELDS(m_odds1Line, m_odds2Line, m_odds3Line, m_odds4Line, m_odds5Line, m_odds6Line, m_odds7Line, m_odds8Line,
         m_odds9Line, m_odds10Line, m_odds11Line, m_oddsScattor)
};

struct PX31_RecoverData {
  std::vector<uint8_t> m_mainReelFace;
  int32_t m_curTotalWin = 0, m_curSelectLines = 0, m_curLineBet = 0, m_recoverState = 0;
  std::vector<uint16_t> m_reelStopIndex;
  uint16_t m_remainderFreeTimes = 0, m_freePlayedCount = 0;
  std::vector<uint8_t> m_freeReelFace;
  FIELDS(m_mainReelFace, m_curTotalWin, m_curSelectLines, m_curLineBet, m_recoverState, m_reelStopIndex,
         m_remainderFreeTimes, m_freePlayedCount, m_freeReelFace)
};

struct PX31_JoinLobbyComplete {  // behind it comes the jackpot mode
  PX31_ThemeInfo m_themeInfo;
  PX31_GameSetting m_gameSetting;
  PX31_RecoverData m_recoverData;
  int32_t m_protocolVersion = 0;
  // Five members and not a list of strips, so no count of reels goes before them; each strip
  // brings just its own length.
  slot::Strip m_reelBet1, m_reelBet2, m_reelBet3, m_reelBet4, m_reelBet5;
  std::vector<int32_t> m_curJPBoardValues;
  FIELDS(m_themeInfo, m_gameSetting, m_recoverData, m_protocolVersion, m_reelBet1, m_reelBet2, m_reelBet3, m_reelBet4,
         m_reelBet5, m_curJPBoardValues)
};
