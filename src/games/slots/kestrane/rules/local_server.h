#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/kestrane/rules/protocol.h"

namespace Kestrane {

// Plays scripts of canned spins, which Ksn_LocalPanel chooses. The credit never changes.
class Ksn_LocalServer : public LocalServer {
 public:
  struct Step {
    int main, free, mask;  // numbers of canned faces
    int32_t money = 0, added = 0;
  };

  Ksn_LocalServer();
  void join() override;

  void MainGameStatus();
  void MainGameNoWinStatus();
  void FreeGameStatus();
  void FreeToFreeGameStatus();
  void SetWinRate();                                            // the next main spin wins a hundred million
  void SetFreeWinRate(int32_t RateNum) { FreeRate = RateNum; }  // the free spins' multiplier; 0: it counts them

 private:
  void load(std::vector<Step>, bool isFree);
  void spin(int32_t count, int32_t lineBet);
  void freeSpin(int32_t count, int32_t number);
  void freeSettle(int32_t count);

  std::vector<Step> m_listLocalData;
  size_t frequency = 0;  // the main game's step
  int32_t m_iNextStatus = PLAYER_STATE_MAINGAME;
  int32_t FreeRate = 0;
  Ksn_FreeCounts m_free;
};

}  // namespace Kestrane
