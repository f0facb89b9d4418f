#pragma once

#include "framework/game/core/local_server.h"

// Obrenth without a session: the player may look around, and nobody answers a spin.
class Obrenth_LocalServer : public LocalServer {
 public:
  void join() override;
};
