#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/round/banners.h"
#include "games/arcade/common/lamp_ring/state_betting.h"
#include "games/arcade/common/lamp_ring/state_result.h"

namespace lamp_ring {

// Joins the room, sets the table up by its limits, and then runs one state of the round after the other. A game
// derives its own, which names its traits and its local server.
class MainGame : public TableUser {
 public:
  Ref<StateWait> m_stateWait;
  Ref<StateBetting> m_stateBetting;
  Ref<StatePlay> m_statePlay;
  Ref<StateResult> m_stateResult;
  Ref<InfoPages> InfoHnd;
  Ref<CheatKeys> cheatKeys;
  Ref<Label> m_txtRoundNo;
  Ref<betting::RoundMessage> caption;  // of what is spoken

  FIELDS_ON(TableUser, m_stateWait, m_stateBetting, m_statePlay, m_stateResult, InfoHnd, cheatKeys, m_txtRoundNo,
            caption)

 protected:
  void onStart() override;
  virtual void open() = 0;  // the join, with the game's traits
  virtual void showRoom();  // and lets the loading screen go
  virtual void onInfoClick();

 private:
  void listen();
  Routine enterRoom();
  Routine playRounds();
  void leaveState();
  void breakOff();
  void stop(Protocol::EM_GAME_STATE);
  void showRoundNo();
  void showWords(const std::string&);

  Ref<State> m_state;
};

}  // namespace lamp_ring
