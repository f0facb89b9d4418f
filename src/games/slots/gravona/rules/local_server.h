#pragma once

#include "framework/game/core/singleton.h"

namespace Va2::Common {
class Command;
}

// Answers the slot's requests while it runs without a session. It deals random faces with a few chosen symbols and
// fixed wins; the free game and the tree jackpot game follow a demonstration that begins anew with each of them.
class GV_LocalServer : public pX_Singleton<GV_LocalServer> {
 public:
  // What it deals: GV_LocalData sets these from the scene, tests as they like.
  int32_t m_iTotalWin = 100;        // of a main spin
  int32_t m_iFreeTotalTimes = 10;   // free spins at the start
  bool m_bisFreeGame = false;       // every main spin wins a free game
  bool m_bisJP = false;             // every main spin wins the tree jackpot game
  bool m_bisBonus = false;          // that one brings three ingots, too
  int32_t m_iBowlLv = 0;            // the tree's level
  int32_t m_iLocalMoney = 500'000;  // no spin changes it

  void OnRecvClientCommand(Va2::Common::Command& cmd);
  void JoinLocalServer();
  void _send_ReelInfomationAck();
  void _send_FreeReelInfomationAck();
  void _send_GVJPBrocast();

 private:
  void send(const Va2::Common::Command&);
  void sendStrips(uint8_t type, std::vector<int8_t> strip);
  void spin();
  void settle();
  void startFree();
  void spinFree();
  void settleFree();
  void pickEgg();
  void settleEgg();
  void startJackpot();

  int32_t m_iFreeSpinTimes = 0, m_iFreeSpinsInAll = 0, m_iFreeAccumulateWin = 0;
  bool m_bJackpotDue = false;             // after this free spin
  std::array<int32_t, 5> m_vecJpCount{};  // eggs still closed: Grand, Major, Minor, Mini, ingots
  size_t m_iPick = 0;                     // of this jackpot game
};
