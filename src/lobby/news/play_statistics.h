#pragma once

#include "engine/engine.h"

// What the player bets and wins is summed up for the operator, in one row for each kind of play. A row is sent once it
// has rested for a while, or has lasted three minutes. Games report each bet and each win; game 0 stands for the one
// that is joined.
//
//   FishBetWinStatistics::AddFishBetWin(0, 0, iBetType, iBet, 0, sSceneID, iTurretID, isAuto);   // a shot
//   FishBetWinStatistics::AddFishBetWin(0, 0, iBetType, 0, iWin, sSceneID, iTurretID, isAuto);   // what it caught
struct FishBetWinStatistics {
  static void AddFishBetWin(int32_t iGameID, int32_t iThemeID, int32_t iBetType, int32_t iBet, int32_t iWin,
                            const std::string& sSceneID, int32_t iTurretID, bool bAutoPlay);
};

// The bars of a slot report by themselves. Balances of -1 are taken from the player's credits.
struct SlotBetWinStatistics {
  static void AddSlotBetWin(int32_t iGameID, int32_t iThemeID, int32_t iBetType, int32_t iBet, int32_t iWin,
                            bool bSpeedUp, int32_t iStartBalance = -1, int32_t iEndBalance = -1);

  // For the game that is joined. What its spins have won is what the player has beyond the credit that he would have
  // without a win: so each win counts once, also one that was paid while the line was lost.
  static void bet(int32_t level, int32_t total, bool isTurbo);
  static void refused(int32_t level, int32_t total, bool isTurbo);  // that bet: nothing is charged
  static void settled(int32_t level, bool isTurbo);
  static void countApart(int64_t paid);  // no win of a spin; below 0: charged
};

// Sends the rows that are due; on the entry object for the whole run.
class StatisticsManager : public Component {
 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  void scan();
};
