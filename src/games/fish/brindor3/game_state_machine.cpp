/*
 * Supplies this game's own states for joining, playing and changing level, and leaves the others
 * to the shared machine. It also keeps the seats in step with players who come and go.
 */
#include "games/fish/brindor3/game_state_machine.h"

#include "games/fish/brindor3/game_states.h"

REGISTER_COMPONENT(Brindor3::GSM::GameStateMachine)

namespace Brindor3::GSM {

void GameStateMachine::Initialize() {
  BD2Plus_FSM::Initialize();
  own.network->onPlayerJoinLeave.add({this, &GameStateMachine::joinOrLeave});
}

std::unique_ptr<StateBase> GameStateMachine::makeState(ENUM_GAME_STATE id) {
  if (id == ENUM_GAME_STATE::JOIN) return std::make_unique<JoinState>(*this);
  if (id == ENUM_GAME_STATE::GAMEPLAY) return std::make_unique<GameplayState>(*this);
  if (id == ENUM_GAME_STATE::NEXTLEVEL) return std::make_unique<ChangingState>(*this);
  return BD2Plus_FSM::makeState(id);
}

void GameStateMachine::joinOrLeave(const JoinInfo& player) {
  const bool isPlaying =
      CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY || CurrentStateID() == ENUM_GAME_STATE::NEXTLEVEL;
  // Outside play and the change of level the notice is dropped, and one about the player's own
  // seat is dropped in any state.
  if (!isPlaying || own.data->IsLocal(player.playerID)) return;
  systems.forts->Seat(player.playerID, player.hasJoined());
  // One who leaves only gives up the seat; there is no record to show.
  if (player.hasJoined())
    systems.ui->showPlayer({.m_PlayerID = player.playerID, .m_UserName = player.userName, .m_Credit = player.credit});
}

}  // namespace Brindor3::GSM
