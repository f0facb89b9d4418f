#pragma once

#include <array>

#include "games/slots/common/rules/line_slot_protocol.h"

// The protocol of the slots with a Remblo pool. A request and its answer have the same number. Requests begin with the
// count, answers with a result and that count; records.h has their content.
namespace remblo {

enum Command : uint8_t {
  JOIN_LOBBY_COMPLETE = 0,  // JoinAck; its count is not looked at
  REEL_INFO = 1,            // answer: ReelInfo
  MUSTHITBY_JP_SETTING = 2,
  MAINGAME_SPIN = 10,  // request: base, line bet, and the extra bet if there is one; answer: an ErrorCode, MainSpinAck
  MAINGAME_SETTLE = 11,  // answer: the GameState
  FREEGAME_START = 20,   // request: the FreeType; answer: spins, the red values' sum, the GameState
  FREEGAME_SPIN = 21,    // request: which spin, from 1; answer: FreeSpinAck
  FREEGAME_SETTLE = 22,  // answer: the GameState
  JPGAME_START = 30,
  JPGAME_SPIN = 31,
  JPGAME_SETTLE = 32,
  MUSTHITBY_JPGAME_SPIN = 40,    // answer: the win
  MUSTHITBY_JPGAME_SETTLE = 41,  // answer: the GameState
  CHEAT = 100,                   // a key without a count
  BROADCAST_REMBLO_JP = 200,     // the pool's board value
  BROADCAST_JP = 201,
  BROADCAST_MUSTHITBY_JP = 202,
  BROADCAST_MUSTHITBY_JP_WINNER_LIST = 203
};

enum GameState : int32_t {
  GAME_STU_MAINGAME,
  GAME_STU_FREEGAME_SELECT,
  GAME_STU_FREEGAME,
  GAME_STU_JPGAME,
  GAME_STU_MUSTJPGAME
};

ENUM_CLASS(ErrorCode, int32_t, ERROR_NONE, CHEAT_NOT_ENABLE, CHEATKEY_OUT_OF_RANGE, CHARGE_BET_ILLEGAL,
           CHARGE_LACK_MONEY, CHARGE_TIMEOUT, CHARGE_UNKOWN_FAIL, ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_PLAYER = -20,
           ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS = -21)

enum FreeType : int32_t { NormalFree, StepByStep, NoFreeType };

// Each base above the first turns one more of the symbols 3 to 6 into its golden form, 8 to 11.
constexpr std::array<int32_t, 5> kBases{48, 68, 88, 108, 128};
constexpr int kTopLevel = 4;
constexpr uint8_t kFirstPlain = 3, kFirstGolden = 8, Scatter_Red = 12;

// The symbols from 13 on, which each game numbers for itself.
struct Symbols {
  uint8_t Extra_Scatter;  // the red one of the extra bet; without one, Scatter_Red
  uint8_t Scatter_Green, Scatter_Golden, Scatter_Green_Add, Scatter_Add;
  uint8_t Wild, FeatureWild;  // the second is a green scatter too

  bool isRed(uint8_t symbol) const { return symbol == Scatter_Red || symbol == Extra_Scatter; }
  bool isGreen(uint8_t symbol) const {
    return symbol == Scatter_Green || symbol == Scatter_Green_Add || symbol == FeatureWild;
  }
};

struct Traits {
  int32_t id;
  const char* name;
  Symbols symbols;
  bool hasExtraBet;  // its server speaks the records that end in Ex
};

}  // namespace remblo
