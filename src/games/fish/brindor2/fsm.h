#pragma once

#include "games/fish/brindor2/grounds/bg_ctrl_mgr.h"
#include "games/fish/brindor2/net/network.h"
#include "games/fish/brindor2/sea/all_fish_mgr.h"
#include "games/fish/brindor2/sea/path_mgr.h"
#include "games/fish/brindor2/ui/announce.h"
#include "games/fish/brindor2/ui/targeted_list.h"
#include "games/fish/common/flow/fsm.h"

namespace BD2 {

// What this game's states drive besides the shooters' common systems.
struct OwnSystems {
  Ref<BD2_GameData> data;
  Ref<BD2_Network> network;
  Ref<BD2_AllFishMgr> fishes;
  Ref<BD2_PathMgr> paths;
  Ref<BD2_bgCtrlMgr> ground;
  Ref<BD2_ChgStgMgr> curtain;
  Ref<BD2_kingWarning> warning;
  Ref<BD2_TargetedListCtrl> targets;
  Ref<BD2_AnnounceCtrl> announcement;
  FIELDS(data, network, fishes, paths, ground, curtain, warning, targets, announcement)
};

class BD2_FSM : public fish::BD2Plus_FSM {
 public:
  OwnSystems own;
  void Initialize() override;
  FIELDS_ON(fish::BD2Plus_FSM, own)

 protected:
  std::unique_ptr<fish::StateBase> makeState(fish::ENUM_GAME_STATE) override;
};

}  // namespace BD2
