#pragma once

#include <string_view>

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// What Pashwin's and Wellibar's servers say alike, with fields in wire order.
namespace splash {

// The numbers of the answers that differ between the games. A request's number is its answer's and 100; a spin's
// settling follows the spin.
struct Commands {
  uint8_t join = 0, spin = 0, freeSpin = 0, cheat = 0;
};
constexpr uint8_t kRequest = 100;
enum Jackpot : uint8_t { JPGAME_START = 140, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP };

enum PlayerState : int32_t { PLAYER_STATE_MAIN = 0, PLAYER_STATE_FREE = 1, PLAYER_STATE_JPGAME = 4 };

enum Result : int32_t {
  ERR_NUM_NULL = 0,
  ERR_NUM_PLAYER_STATE = -1,
  ERR_NUM_PLAYER_STATE2 = -2,
  ERR_NUM_PLAYER_BET_OUT_OF_RANGE = -3,
  ERR_NUM_PLAYER_BET_VALUE_WRONG = -4,
  ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET = -5,
  ERR_NUM_PLAYER_BANKRUPTCY = -6,
  ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE = -7
};
constexpr std::string_view textOf(int32_t result) {
  constexpr std::string_view kTexts[] = {"Player Error State 1.",        "Player Error State 2.",
                                         "Player Bet Out Of Range.",     "Player Bet Value Wrong.",
                                         "Player Bet Value Not Enough.", "Player Money Not Enough.",
                                         "Player Money Out Of Range."};
  return result < 0 && result >= ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE ? kTexts[-1 - result] : std::string_view();
}

struct ThemeSetting {
  int32_t m_uwRatio = 1, m_iMaxGate = 0, m_iMinGate = 0, m_iMaxLineBet = 0, m_iMinLineBet = 0;
  std::vector<int32_t> m_vecBetLevel;
  FIELDS(m_uwRatio, m_iMaxGate, m_iMinGate, m_iMaxLineBet, m_iMinLineBet, m_vecBetLevel)
};

struct MainSymbolOdds {
  std::vector<uint32_t> m_vecOdds;  // as the pages show them
  FIELDS(m_vecOdds)
};

struct JPSetting {
  int32_t m_bJpMode = 0;
  std::vector<pX_PJPLevel> m_vecPJPLevel;
  std::vector<int32_t> m_vecJPBroadcastValue;
  FIELDS(m_bJpMode, m_vecPJPLevel, m_vecJPBroadcastValue)
};

}  // namespace splash
