#pragma once

#include "framework/game/core/local_server.h"

// Kolvastine without a session: every spin has the same face, and wins nothing.
class Kolvast_LocalSever : public LocalServer {
 public:
  Kolvast_LocalSever();
  void join() override;
};
