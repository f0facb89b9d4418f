#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/common/fever/rules/records.h"

// The answers without a session: one fixed result, which wins nothing in all and leads nowhere.
class FeverLocalServer : public LocalServer {
 public:
  explicit FeverLocalServer(pX01_GameSetting);
  void join() override;

 private:
  pX01_GameSetting m_setting;
};
