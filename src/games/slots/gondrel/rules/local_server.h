#pragma once

#include "games/slots/common/rules/line_slot_server.h"

// Gondrel without a session: the faces that the cheat keys name, and a script of free spins.
class Gondrel_LocalServer : public line_slots::ScriptedServer {
 public:
  Gondrel_LocalServer();
  void join() override;

 protected:
  const line_slots::ScriptedSpin* mainSpin(int32_t cheatKey) const override;
  line_slots::ScriptedSpin freeSpin(int index, int32_t cheatKey) const override;
  void sendMainSpin(int32_t counter, const Spin&) override;
  void sendFreeSpin(int32_t counter, const Spin&) override;
};
