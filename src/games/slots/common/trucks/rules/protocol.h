#pragma once

#include "engine/core/fields.h"
#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/refusals.h"

// What the servers of the slots with trucks say and are told. The records are in wire order; between them each game has
// fields of its own. All replies begin with one of the refusals in two bytes, or 0. Cells are counted row by row from
// the top.
namespace trucks {

enum Command : uint8_t {
  G2U_JOIN_LOBBY_COMPLETE = 11,
  G2U_MUSTHITBY_JP_SETTING_ACK = 21,
  G2U_MAINGAME_SPIN_ACK = 101,
  G2U_MUSTHITBY_JPGAME_SPIN_ACK = 103,  // the PlayerState that follows, and the win
  G2U_MAINGAME_SETTLE_ACK = 111,
  G2U_MUSTHITBY_JPGAME_SETTLE_ACK = 113,
  G2U_JPGAME_START_ACK = 121,
  G2U_JPGAME_SPIN_ACK = 122,
  G2U_JPGAME_SETTLE_ACK = 123,
  G2U_BROADCAST_JP_ACK = 124,
  BROADCAST_MUSTHITBY_JP_ACK = 200,
  U2G_MAINGAME_SPIN_REQ = 201,  // the line bet in two bytes
  BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK = 201,
  U2G_MUSTHITBY_JPGAME_SPIN_REQ = 203,
  U2G_MAINGAME_SETTLE_REQ = 211,
  U2G_MUSTHITBY_JPGAME_SETTLE_REQ = 213,
  U2G_JPGAME_START_REQ = 221,
  U2G_JPGAME_SPIN_REQ = 222,
  U2G_JPGAME_SETTLE_REQ = 223,
  U2G_CHEATKEY_REQ = 251
};

enum PlayerState : uint8_t { PLAYER_STATE_MAINGAME = 0, PLAYER_STATE_JPGAME = 4, GAME_STU_MUSTJPGAME = 5 };

using enum slot::refusal::Code;
enum MustHitError : int16_t {
  ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_PLAYER = -20,
  ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS = -21
};

// The symbols that all of them have; the trucks are 1 to 3, and what else lies on the reels 4 to 10.
enum SymbolNum : uint8_t { Wild = 0, FirstTruck = 1, LastTruck = 3, SteeringWheel = 10, Scatter = 11 };

constexpr int kLines = 9;

struct LineInfo {  // entry i is line i + 1 from the left, entry 9 + i the same line from the right
  std::vector<uint8_t> m_vecLineSpace;
  uint8_t m_ubLineSymbol = 0;
  uint32_t m_uiLineOdds = 0;
  uint8_t m_ubLineNum = 0;  // how many cells have won
  uint32_t m_uiLineWin = 0;
  FIELDS(m_vecLineSpace, m_ubLineSymbol, m_uiLineOdds, m_ubLineNum, m_uiLineWin)
};

struct SpinWins {
  std::vector<LineInfo> m_vecLineInfo;
  std::vector<uint32_t> m_vecScatterOdds;  // times the total bet; the first that is not 0 tells what they have won
  uint32_t m_uiWin = 0;                    // in all
  FIELDS(m_vecLineInfo, m_vecScatterOdds, m_uiWin)
};

struct SeatInfo {  // where the player stands at the join
  uint8_t m_ubState = PLAYER_STATE_MAINGAME;
  uint16_t m_uwMainGameBet = 0;  // the line bet that was played last; 0: none
  std::vector<uint8_t> m_vecFirstReelFace;
  FIELDS(m_ubState, m_uwMainGameBet, m_vecFirstReelFace)
};

struct SpinData {
  uint8_t m_ubState = PLAYER_STATE_MAINGAME;
  std::vector<uint8_t> m_vecFirstReelFace, m_vecMainReelFace;
  SpinWins m_wins;
  FIELDS(m_ubState, m_vecFirstReelFace, m_vecMainReelFace, m_wins)
};

struct LastSpin {  // at the join
  std::vector<uint32_t> m_vecScatterOdds;
  uint32_t m_uiWin = 0;
  std::vector<LineInfo> m_vecLineInfo;
  std::vector<uint8_t> m_vecMainReelFace;
  FIELDS(m_vecScatterOdds, m_uiWin, m_vecLineInfo, m_vecMainReelFace)
};

struct ThemeInfo {
  uint16_t m_uwRatio = 1;
  std::vector<uint16_t> m_vecBetLevel;
  int32_t m_iMaxGate = 0, m_iMinGate = 0;
  FIELDS(m_uwRatio, m_vecBetLevel, m_iMaxGate, m_iMinGate)
};

struct CountInfo {
  uint32_t m_InitCommandCnt = 0, ResetCommandCnt = 0;
  FIELDS(m_InitCommandCnt, ResetCommandCnt)
};

struct MainSymbolOdds {
  std::vector<uint32_t> m_vecOdds;  // for five in a row, four, and so on
  FIELDS(m_vecOdds)
};

struct GameInfo {                                   // the pay table
  std::vector<MainSymbolOdds> m_vecMainSymbolOdds;  // of the symbols 1 to 10
  std::vector<uint32_t> m_vecScatterOdds;
  FIELDS(m_vecMainSymbolOdds, m_vecScatterOdds)
};

struct JackpotInfo {
  std::vector<int32_t> m_curJPBoardValues;
  std::vector<pX_PJPLevel> m_vecPJPLevel;
  int32_t m_iJpMode = 0;
  FIELDS(m_curJPBoardValues, m_vecPJPLevel, m_iJpMode)
};

}  // namespace trucks
