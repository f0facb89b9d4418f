#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/crelix/rules/records.h"

// Crelix without a session: every spin is the same big win, and leads through the fire feature and the wild feature to
// the game's own wheel. It checks nothing.
class Crelix777_LocalServer : public LocalServer {
 public:
  Crelix777_LocalServer();
  void join() override;

 private:
  template <class... A>
  void answer(CommandType type, int32_t counter, const A&... content) {
    reply(type, Crelix777_AckPackageHeader{Crelix777_Protocol::ENUM_PACKAGE_RESULT_SUCCESS, counter}, content...);
  }
  void sendReelInfo();
  void spinMain(int32_t counter, int32_t lineBet);
  void spinFeature(int32_t counter);
  void settleFeature(int32_t counter);

  int32_t m_intBet = Crelix777_Protocol::kLines;  // in all, of the last spin
  int32_t m_iFeatureAckCtr = 0;                   // 0: fire is next, 1: wild
};
