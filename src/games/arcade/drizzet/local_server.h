#pragma once

#include "framework/game/core/local_server.h"
#include "games/arcade/common/climb/rules/fake_server.h"
#include "games/arcade/drizzet/rules/protocol.h"

namespace drizzet {

// Plays the timed rounds when there is no session, for one player. A tester's keys choose the next race: I anything, U
// no king or eagle, Y the eagle, T a bonus, R and E one and two free monkeys, W and Q both; A, S and D leave 1, 3 and 5
// seconds to bet.
class LocalServer : public ::LocalServer {
 public:
  explicit LocalServer(climb::fakeServer&);
  void join() override;
  void update(float secs) override;

 private:
  enum class Phase : uint8_t { None, Waiting, Betting, Closed, Racing };

  void begin(Phase, float secs);
  void openBetting();
  void onBet(uint32_t roundNo, int32_t total, const DzBetInfo&, int32_t state);
  void onRaceSeen(uint32_t roundNo);
  void takeTestKeys();

  climb::fakeServer& m_fake;
  Phase m_phase = Phase::None;
  float m_left = 0;  // of a phase that ends by itself
  uint32_t m_roundNo = 0;
  climb::Numbers m_odds = climb::fakeServer::fakeBetData(), m_bets;
  climb::Draw m_draw;
  DzGameHistory m_last;
};

}  // namespace drizzet
