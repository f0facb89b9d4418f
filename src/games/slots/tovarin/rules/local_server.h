#pragma once

#include <array>

#include "framework/game/core/local_server.h"

// Tovarin without a session: it draws nothing. The test state, which a developer chooses by keys and which else walks
// through all kinds of result, says what the next spin brings; each state has up to five results in turn.
class Tovarin_LocalSever : public LocalServer {
 public:
  enum TestState : int32_t {
    NoWin,
    GoldArrow,
    FreeGame,
    TotalBet1,
    TotalBet10,
    TotalBet10To20,
    TotalBet20To30,
    TotalBet30To1000,
    FeatureFreeGame,
    LineFreeGame,  // and the jackpot game
    DEF_CHEAT_KEY_MAX
  };

  int32_t m_iShowWin = NoWin;

  Tovarin_LocalSever();
  void join() override;

 private:
  void spin();
  void settle();
  void freeSpin();
  void freeSettle();
  int32_t nextStatus() const;

  std::array<size_t, DEF_CHEAT_KEY_MAX> m_iCheatKey{};  // which of a state's results comes next
  int32_t _iFreeGameTimes = 0;                          // settled so far
};
