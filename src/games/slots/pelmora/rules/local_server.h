#pragma once

#include "framework/game/core/local_server.h"

// Lets the scene join without a session. It answers nothing else.
class Pelmora_LocalServer : public LocalServer {
 public:
  void join() override;
};
