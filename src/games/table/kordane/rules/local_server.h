#pragma once

#include "engine/core/clock.h"
#include "framework/game/core/local_server.h"
#include "games/table/kordane/rules/protocol.h"

// Notes what it is asked and answers nothing: without a session the table stays shut.
class Kordane_LocalSever : public LocalServer {
 public:
  void join() override {}
  void receive(Command& request) override {
    if (request.type() == table::BET) eng::log::write(eng::log::Warning, "◆ recv KORDANE_U2G_ROLL_REQ");
    if (request.type() == table::JOIN_ROOM) eng::log::write(eng::log::Warning, "◆ recv KORDANE_U2G_JOIN_ROOM_REQ");
  }
};
