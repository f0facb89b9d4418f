#pragma once

#include "games/table/common/panels/ranking_window.h"
#include "games/table/kordane/chat_window.h"
#include "games/table/kordane/state_betting.h"

// Dragon-tiger: enters the room, sets the table up once the dealer is there, and then runs the states of the rounds
// one after the other until the player leaves.
class Kordane_MainGame : public Kordane_Table {
 public:
  Ref<Kordane_State> m_stateWait, m_statePlay, m_stateResult;
  Ref<Kordane_StateBetting> m_stateBetting;
  Ref<Label> m_txtMinMaxTotalBet;
  Ref<table::RankingWindow> RankingWindow;
  Ref<Kordane::ChatWindow> chatWindow;

  FIELDS_ON(Kordane_Table, m_stateWait, m_statePlay, m_stateResult, m_stateBetting, m_txtMinMaxTotalBet, RankingWindow,
            chatWindow)

 protected:
  void onStart() override;

 private:
  void listen();
  void onJoinRoom();
  Routine SetModel();
  Routine playRounds();
  void leaveState();
  void breakOff();
  void stop(KordaneProtocol::EM_GAME_STATE);

  Ref<Kordane_State> m_state;  // the one that runs
};
