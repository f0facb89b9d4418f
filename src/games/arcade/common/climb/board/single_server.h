#pragma once

#include "framework/game/core/local_server.h"
#include "games/arcade/common/climb/rules/fake_server.h"

namespace climb {

// Plays the races for one player when there is no session.
class SingleServer : public ::LocalServer {
 public:
  explicit SingleServer(const fakeServer&);
  void join() override;

 private:
  void onBet(uint32_t roundNo, int32_t total, const BetInfo&);
  void onSettle(uint32_t roundNo);

  const fakeServer& m_fake;
  Numbers m_odds = fakeServer::fakeBetData(), m_bets;
  Draw m_draw;
};

}  // namespace climb
