#include "games/fish/brindor4/game_state_machine.h"

#include "engine/core/world.h"
#include "games/fish/brindor4/game_states.h"

REGISTER_COMPONENT(Brindor4::GameStateMachine)

namespace Brindor4 {

void GameStateMachine::Initialize() {
  BD2Plus_FSM::Initialize();
  Network::NetworkManager& network = *own.network;
  network.typeOf = [this](int32_t fish) {
    return own.fishes->GetFish(fish) ? own.fishes->GetFish(fish)->Info().Kind : Kind::NONE;
  };
  network.onJoinOrLeave.add({this, &GameStateMachine::joinOrLeave});
  network.onChargeRefused.add({systems.user.get(), &BD2Plus_LocalUser::SyncUserCredit});
  const auto supplies = [this]<class Record>(Event<const std::vector<Record>&>& event,
                                             void (FishSystem::*take)(const Record&)) {
    event.add({this, [this, take](const std::vector<Record>& fishes) { supply(fishes, take); }});
  };
  supplies(network.onSpecificFishes, &FishSystem::supplySpecificFish);
  supplies(network.onPathFishes, &FishSystem::supplyPathFish);
  supplies(network.onGroupFishes, &FishSystem::supplyGroupFish);
  supplies(network.onOddsFishes, &FishSystem::supplyOddsFish);
  supplies(network.onSyncOddsFishes, &FishSystem::syncOddsFish);
}

std::unique_ptr<StateBase> GameStateMachine::makeState(ENUM_GAME_STATE id) {
  if (id == ENUM_GAME_STATE::JOIN) return std::make_unique<EntryState>(*this);
  if (id == ENUM_GAME_STATE::GAMEPLAY) return std::make_unique<PlayState>(*this);
  if (id == ENUM_GAME_STATE::NEXTLEVEL) return std::make_unique<CutsceneState>(*this);
  return BD2Plus_FSM::makeState(id);
}

template <class Record>
void GameStateMachine::supply(const std::vector<Record>& fishes, void (FishSystem::*take)(const Record&)) {
  const auto deliver = [this, fishes, take] {
    for (const Record& fish : fishes) try {
        (own.fishes.get()->*take)(fish);
      } catch (const std::exception& failure) {  // the server has to know
        eng::logError(own.fishes.get(), "supply", failure.what());
        own.network->Send_Error_Msg(failure.what());
      }
  };
  if (isIn(ENUM_GAME_STATE::GAMEPLAY)) return deliver();
  m_supplies.push_back({this, deliver});
}

void GameStateMachine::beginPlay() {
  for (const Callback<void()>& deliver : std::exchange(m_supplies, {})) deliver();
}

void GameStateMachine::dropSupplies() { m_supplies.clear(); }

void GameStateMachine::joinOrLeave(const JoinInfo& player) {
  if (!IsSeat(player.playerID)) throw Error(text::format("there is no seat {0}", {player.playerID}));
  if (!isIn(ENUM_GAME_STATE::GAMEPLAY) && !isIn(ENUM_GAME_STATE::NEXTLEVEL)) return;
  if (own.data->IsLocal(player.playerID)) return;
  systems.forts->Seat(player.playerID, player.hasJoined());
  if (player.hasJoined())
    systems.ui->showPlayer({.m_PlayerID = player.playerID, .m_UserName = player.userName, .m_Credit = player.credit});
}

}  // namespace Brindor4
