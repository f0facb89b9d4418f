#pragma once

#include <set>

#include "framework/game/core/local_server.h"
#include "games/slots/gondrel2/rules/animals.h"

// Gondrel 2 without a session. A main spin wins or collects only what a cheat key names; in the free games each animal
// has its script. All bets collect into one field.
class Gondrel2_LocalServer : public LocalServer {
 public:
  enum CheatKey : int32_t { NoKey, TenTimes, FiftyTimes = 4, Crane, Lion = 9, FeatureWild, NoWin, MAX };

  Gondrel2_LocalServer();
  void join() override;

 private:
  std::vector<CollectedField> fields() const;
  void prepareMainSpin();
  bool collect(const std::vector<uint8_t>& animals);  // false: the field is full
  void onMainSpin(int32_t counter, int32_t lineBet);
  void onMainSettle(int32_t counter);
  void onFreeSpin(int32_t counter);
  void onFreeSettle(int32_t counter);

  int32_t bet = 1, m_iState = line_slots::GAME_STU_MAINGAME, m_iCheatKey = NoKey, m_iTotalWin = 0;
  std::set<int32_t> m_playedBets;
  std::vector<uint8_t> m_vecAnimalReel;  // collected, and not yet played
  int m_iFreeFeatureRun = 0;             // animals played in these free games
  int m_iFreeSpinTimes = 0;              // spins of the present one
  Gondrel2_MainSpinAck m_mainSpin;
};
