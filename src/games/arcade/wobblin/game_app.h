#pragma once

#include <optional>

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/game/round/time_out_chk.h"
#include "games/arcade/wobblin/rules/history.h"

namespace wobblin {

class Wobblin_BetState;
class Wobblin_PlayState;
class Wobblin_SettleState;
class Wobblin_WaitForNextTurnState;

// The game's entry: joins a room, and plays its rounds through the states. The server runs them by its clock. What it
// says is kept in `arrived` until the state that shows it has come; a state that is late goes straight on.
class Wobblin_GameApp : public Component {
 public:
  struct Arrived {  // of the server's newest round
    std::optional<Wobblin_CmdRoomStateBet> bet;
    bool beStoped = false, beSettled = true;  // before the first round there is nothing to wait for
    std::optional<Wobblin_CmdRoomStatePlay> play;
  };
  Arrived arrived;
  Wobblin_CmdJoinLobbyCompleted m_cmdJoinLobbyCompleted;
  Wobblin_CmdJoinRoomAck m_cmdJoinedRoomAck;
  Wobblin_CmdRoomStateBet m_cmdStateBet;  // of the round on show, like those below
  Wobblin_CmdRoomStatePlay m_cmdStatePlay;
  Numbers m_winOdds;  // with the prize's multipliers
  PrizeHistory history;

  Event<int32_t /*milliseconds*/> countDown;
  Event<int32_t> finalBetResult;
  int32_t inMoney(int32_t units) const { return units * m_cmdJoinLobbyCompleted.m_moneyRatio; }

  Routine expect(Callback<bool()>, std::string what);  // of the server; the game ends when it stays silent
  void sendFinalBet(Numbers units);
  void sendFinish(Wobblin_Protocol phase) { link->send(phase, m_stamp); }

  Ref<GameLink> link;
  FIELDS(link, m_watch, m_cheatPanel, m_stateWaitNextTurn, m_stateBet, m_statePlay, m_stateSettle)

 protected:
  void onStart() override;
  void onDestroy() override { Clock::targetFps = m_originalFrameRate; }

 private:
  Routine run();
  Routine login();
  Routine keepAlive();
  void recvBet(Wobblin_CmdRoomStateBet);
  void recvPlay(const Wobblin_CmdRoomStatePlay&);
  void recvSettle(const Wobblin_CmdRoomStateSettle&);
  void applyRates();

  Ref<betting::TimeOutChk> m_watch;
  Ref<CheatKeys> m_cheatPanel;
  Ref<Wobblin_WaitForNextTurnState> m_stateWaitNextTurn;
  Ref<Wobblin_BetState> m_stateBet;
  Ref<Wobblin_PlayState> m_statePlay;
  Ref<Wobblin_SettleState> m_stateSettle;
  int m_originalFrameRate = Clock::targetFps;
  int32_t m_stamp = 0;    // of the server's last word on the round
  int32_t m_winAway = 0;  // of a bet from before a lost line, in units
  bool m_beJoinedLobby = false, m_beJoinedRoom = false, m_beWaitForNextTurn = false;
};

}  // namespace wobblin
