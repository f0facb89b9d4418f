#pragma once

#include "framework/game/core/local_server.h"

// Answers without a session: it takes every bet, draws by chance, and always pays the same.
class RouletteSP_LocalSever : public LocalServer {
 public:
  RouletteSP_LocalSever();
  void join() override;

 private:
  void _Send_DrawAck(int32_t bet);
  void _Send_GameSettleReq();
};
