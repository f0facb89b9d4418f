#pragma once

#include "framework/game/core/local_server.h"

// Tiravel without a session: the player may look around, and nobody answers a roll.
class Tiravel_LocalServer : public LocalServer {
 public:
  void join() override;
};
