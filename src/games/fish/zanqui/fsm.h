/*
 * Gathers this game's systems in one struct, which the state machine holds as own, so that its
 * states reach them all through a single member.
 */
#pragma once

#include "games/fish/common/flow/fsm.h"
#include "games/fish/zanqui/forts/cannon_bonus_controllers.h"
#include "games/fish/zanqui/forts/zanqui_feature.h"
#include "games/fish/zanqui/hero_feature.h"
#include "games/fish/zanqui/sea/fish_system.h"

namespace BD2PlusZQ {

// What this game's states drive besides the shooters' common systems.
struct OwnSystems {
  Ref<BD2Plus_GameData> data;
  Ref<BD2Plus_Network> network;
  Ref<BD2Plus_FishSystem> fishes;
  Ref<BD2Plus_UISystem> ui;
  Ref<BD2Plus_LaserBonusController> laser;
  Ref<HeroFeature> hero;
  Ref<ZanquiFeature> zanqui;
  // GameplayState opens the left one for seats divisible by three, such as 0 and 3, and the right
  // one for the others.
  Ref<SummonPortal> portalLeft, portalRight;
  FIELDS(data, network, fishes, ui, laser, hero, zanqui, portalLeft, portalRight)
};

class BD2Plus_FSM : public fish::BD2Plus_FSM {
 public:
  OwnSystems own;

  void Initialize() override;

  FIELDS_ON(fish::BD2Plus_FSM, own)

 protected:
  // The caller owns the state it gets. Each state is built with a reference to this machine, which
  // therefore has to outlive it.
  std::unique_ptr<StateBase> makeState(ENUM_GAME_STATE) override;
};

}  // namespace BD2PlusZQ
