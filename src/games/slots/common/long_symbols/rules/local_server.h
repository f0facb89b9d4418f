#pragma once

#include "framework/game/core/local_server.h"

namespace long_symbols {

// Answers the slot's requests while it runs without a session. It deals random faces with a few chosen symbols and
// fixed wins; the free game and the egg game follow a demonstration that begins anew with each of them.
class LongLocalServer : public LocalServer {
 public:
  // What it deals: the scene sets these, tests as they like.
  int32_t m_iTotalWin = 100;                                     // of a main spin
  int32_t m_iFreeTotalTimes = 10;                                // free spins at the start
  bool m_bisFreeGame = false;                                    // every main spin wins a free game
  bool m_bisJP = false;                                          // every main spin wins the egg game
  bool m_bisBonus = false;                                       // that one brings three ingots, too
  int32_t m_iBinusWin = 0;                                       // a bonus that needs no ingots
  std::vector<int32_t> m_vecFirstPots{10000, 5000, 2000, 1000};  // until the first broadcast
  int32_t m_iBowlLv = 0;                                         // the bowl's level

  LongLocalServer();
  void join() override;
  void update(float secs) override;

 private:
  void JoinLocalServer();
  void _send_ReelInfomationAck();
  void _send_FreeReelInfomationAck();
  void _send_GVJPBrocast();
  void sendStrips(uint8_t type, std::vector<int8_t> strip);
  void spin();
  void settle();
  void startFree(int32_t counter, int32_t mode);
  void spinFree();
  void settleFree();
  void pickEgg();
  void settleEgg();
  void startJackpot();

  float m_fSinceBroadcast = 0;
  int32_t m_iMode = 0, m_iFreeSpinTimes = 0, m_iFreeSpinsInAll = 0, m_iFreeAccumulateWin = 0;
  bool m_bJackpotDue = false;             // after this free spin
  std::array<int32_t, 5> m_vecJpCount{};  // eggs still closed: Grand, Major, Minor, Mini, ingots
  size_t m_iPick = 0;                     // of this jackpot game
};

}  // namespace long_symbols
