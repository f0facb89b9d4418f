#pragma once

#include "framework/game/round/time_out_chk.h"
#include "games/table/common/roulette_table/betting.h"
#include "games/table/roulette/countdown.h"
#include "games/table/roulette/join.h"

// The roulette for many: enters the room and follows the server's rounds through betting, play and result, each under
// the watchdog. A round that began while the last was still being shown is sat out.
class RL_MainGame : public Component {
 public:
  Ref<pX07_Join> join;
  Ref<RL_UIMgr> UIMgr;
  Ref<RL_Betting> bets;
  Ref<RL_Countdown> m_cdHnd;
  Ref<betting::TimeOutChk> TimeOutChk;
  Ref<Object> m_goNumOfPlayerRoot;
  Ref<Label> m_uilNumOfPlayer;
  FIELDS(join, UIMgr, bets, m_cdHnd, TimeOutChk, m_goNumOfPlayerRoot, m_uilNumOfPlayer)

 protected:
  void onStart() override;

 private:
  RL_GameData& data() const { return join->data; }
  void onJoinLobbyComplete(const roulette_table::Numbers& lastBalls);
  void stop();
  void breakOff();
  void enter(pX07_Protocol::EM_GAME_STATE);

  Routine playRounds();
  Routine stateWait();
  Routine stateBetting();
  Routine noMoreBets();
  Routine statePlay();
  Routine stateResult();

  void _send_BET_REQ();
  void onRecvBetAck(bool bSucess);
  void onRecvDrawing();

  int64_t m_iSendTotalBet = 0;
};
