#pragma once

#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/brindor4/sea/fish_system.h"
#include "games/fish/brindor4/ui/cutscene_panel.h"
#include "games/fish/common/flow/fsm.h"

namespace Brindor4 {

// What this game's states drive besides the shooters' common systems.
struct OwnSystems {
  Ref<GameData> data;
  Ref<Network::NetworkManager> network;
  Ref<FishSystem> fishes;
  Ref<MapSystem> maps;
  Ref<UI::CutscenePanel> curtain;
  FIELDS(data, network, fishes, maps, curtain)
};

class GameStateMachine : public BD2Plus_FSM {
 public:
  OwnSystems own;

  void Initialize() override;
  void beginPlay();     // the fish that the server has sent meanwhile come now
  void dropSupplies();  // a level is over

  FIELDS_ON(BD2Plus_FSM, own)

 protected:
  std::unique_ptr<StateBase> makeState(ENUM_GAME_STATE) override;

 private:
  bool isIn(ENUM_GAME_STATE state) const { return CurrentStateID() == state; }
  template <class Record>
  void supply(const std::vector<Record>&, void (FishSystem::*)(const Record&));
  void joinOrLeave(const JoinInfo&);

  std::vector<Callback<void()>> m_supplies;  // that wait for the level to run
};

}  // namespace Brindor4
