#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/wellibar/rules/records.h"

// Answers without a session: faces by chance, each of which wins the same.
class WL_LocalServer : public LocalServer {
 public:
  WL_LocalServer();
  void join() override;
};
