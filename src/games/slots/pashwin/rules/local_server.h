#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/pashwin/rules/records.h"

// Answers without a session: faces by chance, each of which wins the same.
class PW_LocalServer : public LocalServer {
 public:
  PW_LocalServer();
  void join() override;

 private:
  static std::vector<uint8_t> LocalResult();
};
