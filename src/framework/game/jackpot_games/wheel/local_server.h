#pragma once

#include "framework/game/jackpot_games/wheel/join.h"

// Plays the wheel's server for a slot that runs without a session: each prize is as likely as any other, and the pools
// grow every ten seconds. Its replies go straight to JP_Join.
class JP_LocalServer : public pX_Singleton<JP_LocalServer> {
 public:
  int32_t G2U_JPGAME_SPIN_ACK = 122, G2U_JPGAME_SETTLE_ACK = 123, G2U_BROADCAST_JP_ACK = 124;
  std::vector<int32_t> m_vecJPReel{0,    0,    0,    0,   1000000, 500000, 100000, 50000, 10000,
                                   5000, 2000, 1000, 500, 200,     100,    50,     20,    10};
  std::vector<int32_t> m_vecJPValue{1234, 12345, 123456, 1234567};
  int32_t m_iFinalWinJpType = 0;

  void OnRecvClientCommand(Va2::Common::Command&);

 private:
  friend pX_Singleton;
  void OnInit() override;
  void _Send_JpSpinAck();
  void _Send_JpSettleAck();
  void _loopCallSendBroadCast();
  void _SendCommand(void (JP_Join::*receive)(Va2::Common::Command&), const Va2::Common::Command&);
};
