#pragma once

#include "platform_slots/core/slot_game_ex.h"

namespace VyrnSlotGame {

// The offline servers' table of bets, and a place in it.
class BetInfo {
 public:
  struct BetData {
    int32_t BetID = 0;
    double LineBet = 0, TotalBet = 0;
  };
  explicit BetInfo(const Json& startData);  // throws when it has no bets

  const BetData& GetCurrentBet() const { return betData[curBetIndex]; }
  void AddBet() { curBetIndex += curBetIndex < maxBetIndex; }
  void DecBet() { curBetIndex -= curBetIndex > minBetIndex; }
  void AddToMaxBet() { curBetIndex = maxBetIndex; }

  int32_t CurCost = 0;

 private:
  std::vector<BetData> betData;
  size_t curBetIndex = 0, maxBetIndex = 0, minBetIndex = 0;
};

}  // namespace VyrnSlotGame
