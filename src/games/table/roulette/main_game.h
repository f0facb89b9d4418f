#pragma once

#include "framework/game/round/round_game.h"
#include "games/table/common/roulette_table/betting.h"
#include "games/table/roulette/countdown.h"
#include "games/table/roulette/join.h"

// The roulette for many: follows the server's rounds through betting, play and result. A round that began while the
// last was still being shown is sat out.
class RL_MainGame : public betting::RoundGame {
 public:
  Ref<pX07_Join> join;
  Ref<RL_UIMgr> UIMgr;
  Ref<RL_Betting> bets;
  Ref<RL_Countdown> m_cdHnd;
  Ref<Object> m_goNumOfPlayerRoot;
  Ref<Label> m_uilNumOfPlayer;
  FIELDS_ON(RoundGame, join, UIMgr, bets, m_cdHnd, m_goNumOfPlayerRoot, m_uilNumOfPlayer)

 protected:
  void onStart() override;
  Routine setUp() override;
  void onInfoClick() override { UIMgr->onInfoClick(); }
  void clear() override;
  Routine playRounds() override;

 private:
  Routine stateWait();
  Routine stateBetting();
  Routine noMoreBets();
  Routine statePlay();
  Routine stateResult();

  void _send_BET_REQ();
  void onAnswer(betting::BetSeat::Answer);
};
