#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/dunmoss/rules/records.h"

namespace Dunmoss {

// Dunmoss without a session: each spin wins 50 credits on the middle line. It knows no doubling, and checks nothing.
class JQ_LocalServer : public LocalServer {
 public:
  enum States : uint8_t { NO_WIN, NORMAL_WIN, YOU_WIN, BIG_WIN, MEGA_WIN, FEATURE_WIN, FREE_GAME };
  States m_nowStates = NORMAL_WIN;  // what the spins win

  JQ_LocalServer();
  void join() override;

 private:
  MainSpinAck mainSpin() const;
};

}  // namespace Dunmoss
