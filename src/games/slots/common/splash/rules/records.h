#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"
#include "games/slots/common/rules/refusals.h"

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

using enum slot::refusal::Code;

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
