#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/zindle2/rules/records.h"

// Zindle 2 without a session: each spin is one of 27 results, by chance. None of them wins free games.
class ZDL2_LocalServer : public LocalServer {
 public:
  ZDL2_LocalServer();
  void join() override;

  std::vector<ZDL2_Spin> m_vecMainSpinAck;

 private:
  void _send_MainGameSpinAck(uint16_t lineBet, int32_t counter);
};
