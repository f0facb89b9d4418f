#include "games/fish/brindor2/fsm.h"

#include "games/fish/brindor2/states.h"

REGISTER_COMPONENT(BD2::BD2_FSM)

namespace BD2 {

void BD2_FSM::Initialize() {
  BD2Plus_FSM::Initialize();
  own.network->hitInfo = {own.fishes.get(), &BD2_AllFishMgr::hitInfo};
  own.network->onChargeFailed.add({systems.user.get(), [user = systems.user](int32_t) { user->SyncUserCredit(); }});
  own.network->onWounded.add({own.fishes.get(), &BD2_AllFishMgr::onWounded});
}

std::unique_ptr<StateBase> BD2_FSM::makeState(ENUM_GAME_STATE id) {
  if (id == ENUM_GAME_STATE::JOIN) return std::make_unique<JoinState>(*this);
  if (id == ENUM_GAME_STATE::GAMEPLAY) return std::make_unique<GameplayState>(*this);
  if (id == ENUM_GAME_STATE::NEXTLEVEL) return std::make_unique<NextLevelState>(*this);
  return BD2Plus_FSM::makeState(id);
}

}  // namespace BD2
