/*
 * Declares the state machine of this game and the bundle of systems that its states work on beyond
 * the shared ones.
 */
#pragma once

#include "games/fish/brindor3/net/network_manager.h"
#include "games/fish/brindor3/sea/fish_system.h"
#include "games/fish/brindor3/ui/warning_panel.h"
#include "games/fish/common/flow/fsm.h"

namespace Brindor3::GSM {

using namespace fish;

// What this game's states drive besides the shooters' common systems.
struct OwnSystems {
  Ref<GameData> data;
  Ref<Network::NetworkManager> network;
  Ref<Fish::FishSystem> fishes;
  Ref<MapSystem> maps;
  Ref<UI::WarningPanel> warning;
  FIELDS(data, network, fishes, maps, warning)
};

class GameStateMachine : public BD2Plus_FSM {
 public:
  // The states keep a reference to this bundle and no copy, so it must stay in place as long as
  // they live.
  OwnSystems own;

  void Initialize() override;

  FIELDS_ON(BD2Plus_FSM, own)

 protected:
  std::unique_ptr<StateBase> makeState(ENUM_GAME_STATE) override;

 private:
  void joinOrLeave(const JoinInfo&);
};

}  // namespace Brindor3::GSM
