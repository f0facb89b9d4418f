#pragma once

#include "framework/game/core/local_server.h"
#include "games/arcade/wobblin/rules/draw.h"

namespace wobblin {

// Plays a room of the game's server for one player, while the scene runs without a session.
class Wobblin_LocalServer : public LocalServer {
 public:
  Wobblin_LocalServer();
  void join() override;
  void update(float secs) override;

 private:
  enum class Phase { None, Betting, Closing, Playing, Settling };

  void joinRoom();
  void openRound();
  void takeFinalBet(const Wobblin_CmdBetReq&);
  void play();
  void finishPlay(int32_t stamp);
  void finishSettle(int32_t stamp);

  Phase m_phase = Phase::None;
  float m_pause = 0, m_localCountDownTime = 0, m_nextUpdate = 0;  // seconds
  int32_t m_localStamp = 0;
  Numbers m_bets, m_thisTurnOdds;
  HistoryList m_historys;
  Wobblin_CmdRoomStatePlay m_playResult;
  int32_t m_cheatKey = Wobblin_Define::RESULT_ANIMAL1_NONE;
  bool m_beNeedRecover = true;
};

}  // namespace wobblin
