#pragma once

#include "engine/core/clock.h"
#include "framework/game/core/local_server.h"

// The local server of a game that can't be played alone: it answers nothing, and notes those requests that have a name.
class SilentServer : public LocalServer {
 public:
  explicit SilentServer(std::map<uint8_t, std::string> noted) : m_noted(std::move(noted)) {}
  void join() override {}
  void receive(Command& request) override {
    if (m_noted.contains(request.type())) eng::log::write(eng::log::Warning, "◆ recv " + m_noted[request.type()]);
  }

 private:
  std::map<uint8_t, std::string> m_noted;
};
