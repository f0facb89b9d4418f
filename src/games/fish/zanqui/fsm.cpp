/*
 * Creates this game's own states for the shared state machine and, at initialization, connects the
 * network's news of the player's own slot to the UI.
 */
#include "games/fish/zanqui/fsm.h"

#include "games/fish/zanqui/gameplay_state.h"
#include "games/fish/zanqui/states.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_FSM)

namespace BD2PlusZQ {

void BD2Plus_FSM::Initialize() {
  fish::BD2Plus_FSM::Initialize();
  own.network->onOwnSlot.add({own.ui.get(), &BD2Plus_UISystem::showOwnSlot});
}

std::unique_ptr<StateBase> BD2Plus_FSM::makeState(ENUM_GAME_STATE id) {
  if (id == ENUM_GAME_STATE::JOIN) return std::make_unique<JoinState>(*this);
  if (id == ENUM_GAME_STATE::GAMEPLAY) return std::make_unique<GameplayState>(*this);
  if (id == ENUM_GAME_STATE::NEXTLEVEL) return std::make_unique<NextLevelState>(*this);
  // Every id not named above ends here, so a new state needs its own line before this one.
  return std::make_unique<LeaveState>(*this);
}

}  // namespace BD2PlusZQ
