#pragma once

#include "framework/game/core/local_server.h"
#include "games/fish/brindor4/rules/records.h"

namespace Brindor4::Network {

// Lets the game run without a server: one table with four players, one level, and every hit kills all that it names.
class LocalGameServer : public ::LocalServer {
 public:
  int32_t gameRate = 100;  // in percent, how many of the fish that are hit die

  LocalGameServer();
  void join() override;
  void update(float secs) override;

 private:
  void onThemeSetting();
  void onGameSetting();
  void onBlast(const BlastReq&);

  std::vector<fish::LevelInfo> m_level;
  float m_time = 0, m_sinceTold = 0;
};

}  // namespace Brindor4::Network
