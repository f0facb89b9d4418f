/*
 * Connects the network's events to the game's systems and to whichever state is active, and
 * switches between the states. Initialize builds the states once and subscribes everything; after
 * that, commands come in through route and frames through Update. SetState releases the old state
 * at once but leaves StateInitialize of the new one to the next Update, so a state can receive
 * commands before it has been initialized.
 */
#include "games/fish/common/flow/fsm.h"

#include "games/fish/common/flow/level_states.h"
#include "games/fish/common/stage/debug.h"
#include "net/transport/line.h"

REGISTER_COMPONENT(fish::BD2Plus_FSM)

namespace fish {

// Any id without a line of its own, NONE included, gets a LeaveState.
std::unique_ptr<StateBase> BD2Plus_FSM::makeState(ENUM_GAME_STATE id) {
  if (id == ENUM_GAME_STATE::JOIN) return std::make_unique<JoinState>(*this);
  if (id == ENUM_GAME_STATE::GAMEPLAY) return std::make_unique<GameplayState>(*this);
  if (id == ENUM_GAME_STATE::NEXTLEVEL) return std::make_unique<NextLevelState>(*this);
  return std::make_unique<LeaveState>(*this);
}

template <class Record>
void BD2Plus_FSM::route(Event<const Record&>& command, void (StateBase::*handler)(const Record&)) {
  // The active state is looked up when the event fires, not when it is subscribed, so one
  // subscription serves every state. With no active state the record is dropped.
  command.add({this, [this, handler](const Record& record) {
    if (m_ActiveState) (m_ActiveState->*handler)(record);
  }});
}

void BD2Plus_FSM::Initialize() {
  using enum ENUM_GAME_STATE;
  for (const ENUM_GAME_STATE id : {JOIN, GAMEPLAY, NEXTLEVEL, LEAVEROOM}) m_StateList[id] = makeState(id);

  BD2Plus_FortSystem& forts = *systems.forts;
  forts.onHit.add({systems.fishes.get(), &BD2Plus_FishSystem::HitFish});
  forts.onJoin.add({systems.ui.get(), &BD2Plus_UISystem::ActiveUIPlayer});
  forts.onLeave.add({systems.ui.get(), &BD2Plus_UISystem::InactiveUIPlayer});
  systems.fishes->pullbackPosition = {&forts,
                                      [&forts](int32_t seat) { return forts.GetFort(seat).GetPullbackPosition(); }};

  BD2Plus_Network& network = *systems.network;
  // Added before the routed Cmd_join_game below: with handlers called in the order they were
  // added, JOIN is already active when the settings arrive, and they are not lost.
  network.onJoinLobby.add({this, [this] { SetState(JOIN); }});
  network.onLeftRoom.add({this, [this] {
    Debug::Log("leave game room", Debug::LOG_3);
    SetState(LEAVEROOM);
  }});
  network.onChargeFailed.add({&forts, &BD2Plus_FortSystem::onChargeFailed});
  network.onHitLost.add({&forts, &BD2Plus_FortSystem::onHitLost});
  network.onStatusChanged.add({systems.ui.get(), &BD2Plus_UISystem::SetNetworkIcon});
  route(network.onJoinLobby, &StateBase::Cmd_join_game);
  route(network.onRoomList, &StateBase::Cmd_room_list);
  route(network.onGameInfo, &StateBase::Cmd_create_game);
  route(network.onPlayers, &StateBase::Cmd_broadcast_players);
  route(network.onScripts, &StateBase::Cmd_broadcast_script);
  route(network.onBullets, &StateBase::Cmd_broadcast_bullets);
  route(network.onBlasts, &StateBase::Cmd_broadcast_blasts);
  route(network.onSupplyFish, &StateBase::Cmd_supply_fish);
  route(network.onBlast, &StateBase::Cmd_blast);
}

void BD2Plus_FSM::SetState(ENUM_GAME_STATE id) {
  // The pointer is cleared before StateRelease runs, so a command raised during the release
  // reaches no state. An id missing from m_StateList then makes at() throw, with no state active.
  if (m_ActiveState) std::exchange(m_ActiveState, nullptr)->StateRelease();
  m_ActiveState = m_StateList.at(id).get();
  m_CurStateID = id;
  m_InitState = true;
  Debug::Log({"FSM - transit to " + std::string(enumName(id))});
}

void BD2Plus_FSM::Update(float deltaTime) {
  constexpr double kSilence = 8;  // at a table the server speaks in every second
  if (!m_ActiveState) return;
  const bool isAtTable = m_CurStateID == ENUM_GAME_STATE::GAMEPLAY || m_CurStateID == ENUM_GAME_STATE::NEXTLEVEL;
  if (isAtTable && Line::isSilent(kSilence)) Line::miss();
  // The flag is cleared as it is read, so each SetState leads to one StateInitialize. A switch
  // made in StateUpdate below is initialized in the next frame.
  if (std::exchange(m_InitState, false)) m_ActiveState->StateInitialize();
  m_ActiveState->StateUpdate(deltaTime);
}

}  // namespace fish
