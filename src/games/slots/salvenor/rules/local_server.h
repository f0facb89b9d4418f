#pragma once

#include "framework/game/core/local_server.h"

// Salvenor without a session: a table to look at. Nobody answers a spin.
class Salvenor_LocalServer : public LocalServer {
 public:
  void join() override;
};
