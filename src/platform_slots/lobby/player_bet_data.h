#pragma once

#include "platform_slots/core/slot_game_ex.h"

namespace VyrnSlotGame {

// The bets of one visit, from the start data. A bet's id is its line bet.
struct PlexaPlayerBetData {
  static PlexaPlayerBetData from(const Json& startData);  // throws when there is nothing to bet
  int64_t totalBet() const;                               // with the extra bet, while that is on

  int32_t m_iMaxLinesOrCosts = 0, m_iNowLinesOrCosts = 0, m_iNowBetVal = 0;
  bool m_bIsLinesGame = true, m_IsUseExtraBet = false;
  std::vector<int32_t> m_iBetRangeList, vecExtraBet;  // the second: the extra stake at each of the first
};

// The results that testers can force, by game id: each one's text and its "dev_mode".
struct PX_VyrnSlotCheatKeyData {
  static constexpr int32_t kNoWin = 103;
  static std::vector<std::pair<std::string, int32_t>> GetCheatKeyListByGameId(std::string_view gameId);
};

}  // namespace VyrnSlotGame
